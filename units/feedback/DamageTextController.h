#pragma once
#include "units/combat/AttackController.h"
#include "units/combat/HealController.h"
#include "units/feedback/ChangeStatTextController.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Player {

/// Shows in numbers what the hero's blows do, and what heals anybody.
class DamageTextController {
public:
  DamageTextController(AttackController& attackController, const Units::UnitsService& unitsService,
                       ChangeStatTextController& changeStatTextController,
                       const HeroUnitSelectionService& heroUnitSelectionService, HealController& healController);

private:
  void OnUnitDamaged(const UnitId& attackerId, const UnitId& targetId, float damage, const Text& skillId,
                     DamageType type);
  void OnUnitHealed(const UnitId& unitId, float value, RuntimeStatId statId);
  /// Skills and blows beyond the hero's greatest are red, and a blow that is just his greatest is yellow.
  Color ChooseColor(float damage, const Text& skillId) const;

  const UnitId _heroId;
  const Units::UnitsService& _unitsService;
  ChangeStatTextController& _changeStatTextController;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
