/*
 * Declares the team version of the owner buff and three concrete skills that each choose one skill
 * stat and one unit stat. The team class replaces the list of receivers and adds a second trigger,
 * the spawning of a unit, next to the base class's own trigger, the change of the amount.
 */
#pragma once
#include "skills/passive/OwnerBuffPassiveSkill.h"
#include "units/hero/Party.h"

namespace Features::Player::Skills::Passive {

/// Raises a stat of the owner and of every mercenary in the player's team, including those who join or respawn later.
class TeamBuffPassiveSkill : public OwnerBuffPassiveSkill {
public:
  void OnAdded(const UnitId& unitId, const SkillStats& skillStats) override;
  void OnRemoved() override;

protected:
  // The service comes in non-const because _spawned needs a mutable reference to its event; the
  // base keeps a const one.
  TeamBuffPassiveSkill(Units::UnitsService& unitsService, const Party& party, SkillStatId amount, StatId raised)
      : OwnerBuffPassiveSkill(unitsService, amount, {raised}), _spawned(unitsService.OnUnitSpawned), _party(party) {}

private:
  // Called by the base class on each Refresh, so the team is read anew every time.
  std::vector<UnitId> Receivers() const override;
  void OnUnitSpawned(const UnitId& unitId);

  Subscribable<UnitId>& _spawned;
  const Party& _party;
  // Separate from the base class's private subscription, so that OnRemoved can end it on its own.
  Subscriptions _arrivals;
};

struct TeamBlockPassiveSkill : TeamBuffPassiveSkill {
  TeamBlockPassiveSkill(Units::UnitsService& unitsService, const Party& party)
      : TeamBuffPassiveSkill(unitsService, party, SkillStatId::BlockChance, StatId::BlockChance) {}
};

struct TeamHealthRegenerationPassiveSkill : TeamBuffPassiveSkill {
  TeamHealthRegenerationPassiveSkill(Units::UnitsService& unitsService, const Party& party)
      : TeamBuffPassiveSkill(unitsService, party, SkillStatId::HealthRegeneration, StatId::HealthRegeneration) {}
};

struct TeamManaRegenerationUpPassiveSkill : TeamBuffPassiveSkill {
  TeamManaRegenerationUpPassiveSkill(Units::UnitsService& unitsService, const Party& party)
      : TeamBuffPassiveSkill(unitsService, party, SkillStatId::ManaRegenerationUp, StatId::ManaRegeneration) {}
};

}  // namespace Features::Player::Skills::Passive
