/*
 * Widens the owner buff to the team: the base class applies the amount to whatever Receivers
 * returns, and a spawn among those units triggers a new Refresh.
 */
#include "skills/passive/TeamBuffPassiveSkills.h"

#include "core/container/Service.h"

namespace Features::Player::Skills::Passive {

void TeamBuffPassiveSkill::OnAdded(const UnitId& unitId, const SkillStats& skillStats) {
  // The base call comes first because it stores the owner and the skill stats that OnUnitSpawned
  // needs for its Refresh.
  OwnerBuffPassiveSkill::OnAdded(unitId, skillStats);
  _spawned.Subscribe(_arrivals, this, &TeamBuffPassiveSkill::OnUnitSpawned);
}

void TeamBuffPassiveSkill::OnRemoved() {
  // Ended first, so that no spawn can bring the buff back after the base class has cleared it.
  _arrivals.End();
  OwnerBuffPassiveSkill::OnRemoved();
}

std::vector<UnitId> TeamBuffPassiveSkill::Receivers() const {
  std::vector<UnitId> receivers{_ownerId};
  for (const Party::Member& member : _party.Mercenaries())
    if (member.Id != _ownerId) receivers.push_back(member.Id);  // an owner who serves in the team gets it once
  return receivers;
}

void TeamBuffPassiveSkill::OnUnitSpawned(const UnitId& unitId) {
  if (std::ranges::count(Receivers(), unitId) > 0) Refresh();
}

}  // namespace Features::Player::Skills::Passive

template struct Core::Service<Features::Player::Skills::Passive::TeamBlockPassiveSkill>;
template struct Core::Service<Features::Player::Skills::Passive::TeamHealthRegenerationPassiveSkill>;
template struct Core::Service<Features::Player::Skills::Passive::TeamManaRegenerationUpPassiveSkill>;
