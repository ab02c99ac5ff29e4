/*
 * Reacts to each used skill: if the user is found, belongs to the party and wins a random roll,
 * half of the skill's mana cost is added to his mana.
 */
#include "skills/passive/TeamManaRestorePassiveSkill.h"

#include "core/container/Service.h"
#include "engine/base/Random.h"

namespace Features::Player::Skills::Passive {

void TeamManaRestorePassiveSkill::OnAdded(const UnitId&, const SkillStats& skillStats) {
  _skillStats = &skillStats;
  _skillsService.SkillUsed.Subscribe(_subscriptions, this, &TeamManaRestorePassiveSkill::OnSkillUsed);
}

void TeamManaRestorePassiveSkill::OnSkillUsed(const UsedSkill& used) {
  constexpr float RestoredShare = 0.5f;
  auto unit = _unitsService.TryGetUnit(used.UnitId);
  if (!unit || !_party.IsMember(used.UnitId)) return;
  // The chance is a fraction. At 0.25 the rolls below 0.25 pass, about a quarter of the uses; at 0
  // none do, because an equal roll returns too.
  if ((*_skillStats)[SkillStatId::ManaRestoreChance].Value() <= Random::Range(0.0f, 1.0f)) return;
  const SkillConfig* skill = _skillsService.GetSkillConfig(used.SkillId);
  Units::RuntimeStat& mana = unit->RuntimeStats[Units::RuntimeStatId::Mana];
  // A skill that costs 25 gives back 12.5.
  mana.Set(mana.Value() + float(skill->ManaCost) * RestoredShare);
}

}  // namespace Features::Player::Skills::Passive

template struct Core::Service<Features::Player::Skills::Passive::TeamManaRestorePassiveSkill>;
