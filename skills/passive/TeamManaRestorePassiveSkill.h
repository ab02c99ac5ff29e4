#pragma once
#include "skills/casting/SkillsService.h"
#include "units/hero/Party.h"

namespace Features::Player::Skills::Passive {

/// Gives the hero and his mercenaries a chance to get back half the mana cost of each skill that they use.
class TeamManaRestorePassiveSkill : public IPassiveSkillController {
public:
  TeamManaRestorePassiveSkill(const Units::UnitsService& unitsService, const Party& party, SkillsService& skillsService)
      : _unitsService(unitsService), _party(party), _skillsService(skillsService) {}

  void OnAdded(const UnitId& unitId, const SkillStats& skillStats) override;
  void OnRemoved() override { _subscriptions.End(); }

private:
  void OnSkillUsed(const UsedSkill& used);

  const Units::UnitsService& _unitsService;
  const Party& _party;
  SkillsService& _skillsService;
  const SkillStats* _skillStats = nullptr;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player::Skills::Passive
