#pragma once
#include "skills/casting/ISkillController.h"
#include "units/registry/TemporaryModificator.h"

namespace Features::Player::Skills::Passive {

using Units::StatId;

/// Raises stats of the unit that has the skill by one of the skill's own values, and follows that value.
class OwnerBuffPassiveSkill : public IPassiveSkillController {
public:
  void OnAdded(const UnitId& unitId, const SkillStats& skillStats) override;
  void OnRemoved() override;

protected:
  OwnerBuffPassiveSkill(const Units::UnitsService& unitsService, SkillStatId amount, std::vector<StatId> raised)
      : _unitsService(unitsService), _amount(amount), _raised(std::move(raised)) {}

  /// Who gets the buff now.
  virtual std::vector<UnitId> Receivers() const { return {_ownerId}; }
  /// Takes the buff from everybody, and gives it to those who get it now.
  void Refresh();

  const Units::UnitsService& _unitsService;
  UnitId _ownerId;

private:
  const SkillStatId _amount;
  const std::vector<StatId> _raised;
  const SkillStats* _skillStats = nullptr;
  std::vector<Units::TemporaryModificator> _modificators;
  Subscriptions _skillChanges;
};

}  // namespace Features::Player::Skills::Passive
