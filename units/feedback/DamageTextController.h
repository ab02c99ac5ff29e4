#pragma once
#include "units/combat/AttackController.h"
#include "units/combat/HealController.h"
#include "units/feedback/ChangeStatTextController.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Player {

/// Decides which damage and healing is shown as floating numbers, and in which colour: the damage that the hero deals,
/// and anybody's healing. ChangeStatTextController shows them.
class DamageTextController {
public:
  DamageTextController(AttackController& attackController, const Units::UnitsService& unitsService,
                       ChangeStatTextController& changeStatTextController,
                       const HeroUnitSelectionService& heroUnitSelectionService, HealController& healController);

private:
  void OnUnitDamaged(const Wound& wound);
  void OnUnitHealed(const Healing& healing);
  /// Red for skills and for hits above the hero's maximum damage, yellow for exactly his maximum.
  Color ChooseColor(const Wound& wound) const;

  const HeroUnitSelectionService& _heroUnitSelectionService;
  const Units::UnitsService& _unitsService;
  ChangeStatTextController& _changeStatTextController;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
