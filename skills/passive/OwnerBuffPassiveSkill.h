#pragma once
#include "skills/casting/ISkillController.h"
#include "units/registry/TemporaryModificator.h"

namespace Features::Player::Skills::Passive {

using Units::StatId;

/// Raises stats of the skill's owner by one of the skill's own stats, and updates them when that stat changes.
class OwnerBuffPassiveSkill : public IPassiveSkillController {
public:
  void OnAdded(const UnitId& unitId, const SkillStats& skillStats) override;
  void OnRemoved() override;

protected:
  OwnerBuffPassiveSkill(const Units::UnitsService& unitsService, SkillStatId amount, std::vector<StatId> raised)
      : _unitsService(unitsService), _amount(amount), _raised(std::move(raised)) {}

  /// The units that should have the buff now.
  virtual std::vector<UnitId> Receivers() const { return {_ownerId}; }
  /// Removes the buff from all units, and applies it to the current Receivers.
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
