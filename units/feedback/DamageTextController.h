#pragma once
#include "units/combat/AttackController.h"
#include "units/combat/HealController.h"
#include "units/feedback/ChangeStatTextController.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Player {

/// Decides which wounds and healings are shown in numbers, and in which colour: what the hero's blows do, and what
/// heals anybody. ChangeStatTextController lets them rise.
class DamageTextController {
public:
  DamageTextController(AttackController& attackController, const Units::UnitsService& unitsService,
                       ChangeStatTextController& changeStatTextController,
                       const HeroUnitSelectionService& heroUnitSelectionService, HealController& healController);

private:
  void OnUnitDamaged(const Wound& wound);
  void OnUnitHealed(const Healing& healing);
  /// Skills and blows beyond the hero's greatest are red, and a blow that is just his greatest is yellow.
  Color ChooseColor(const Wound& wound) const;

  const HeroUnitSelectionService& _heroUnitSelectionService;
  const Units::UnitsService& _unitsService;
  ChangeStatTextController& _changeStatTextController;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
