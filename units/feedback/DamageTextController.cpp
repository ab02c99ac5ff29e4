/*
 * Turns damage and healing events into coloured numbers at the unit's hit point. Both handlers
 * look the unit up, round the amount and pass it on to ChangeStatTextController, which drops a 0.
 * Nothing is kept between events; the selected hero and his stats are read anew for each one.
 */
#include "units/feedback/DamageTextController.h"

#include "core/container/Service.h"

namespace Features::Player {

using Units::StatId;

DamageTextController::DamageTextController(AttackController& attackController, const Units::UnitsService& unitsService,
                                           ChangeStatTextController& changeStatTextController,
                                           const HeroUnitSelectionService& heroUnitSelectionService,
                                           HealController& healController)
    : _heroUnitSelectionService(heroUnitSelectionService),
      _unitsService(unitsService),
      _changeStatTextController(changeStatTextController) {
  attackController.UnitDamaged.Subscribe(_subscriptions, this, &DamageTextController::OnUnitDamaged);
  healController.UnitHealed.Subscribe(_subscriptions, this, &DamageTextController::OnUnitHealed);
}

void DamageTextController::OnUnitDamaged(const Wound& wound) {
  if (wound.Attacker != _heroUnitSelectionService.SelectedHeroId()) return;
  // A target that no longer exists has no place to show the number at, so the hit is passed over.
  if (auto target = _unitsService.TryGetUnit(wound.Target))
    _changeStatTextController.AddChangeStatText(Round(wound.Damage), ChooseColor(wound),
                                                target->View.HitEffectAttachPoint().Position());
}

Color DamageTextController::ChooseColor(const Wound& wound) const {
  constexpr Color Red{1, 0.2f, 0.13f, 1}, Yellow{1, 235 / 255.0f, 4 / 255.0f, 1}, White{1, 1, 1, 1};
  // The order of the checks matters: a skill is red whatever its damage, and a basic attack
  // without a hero to compare with is white.
  if (!wound.Skill.IsNoneOrEmpty()) return Red;
  auto hero = _heroUnitSelectionService.Hero();
  if (!hero) return White;
  // The larger of the two stats counts as the maximum. If that is 20, a basic attack of 25 is red,
  // one of 20 yellow and one of 15 white.
  float most = std::max(hero->Stats[StatId::DamageMax].Value(), hero->Stats[StatId::DamageRangeMax].Value());
  if (float(Round(most)) < wound.Damage) return Red;
  return wound.Damage == most ? Yellow : White;
}

// Unlike damage, healing is not filtered by the hero. Any stat other than Health gets the mana
// colour, so a new kind of healing would look like mana until it has its own.
void DamageTextController::OnUnitHealed(const Healing& healing) {
  constexpr Color Health{0, 1, 0, 1}, Mana{0.37f, 0.79f, 1, 1};
  if (auto unit = _unitsService.TryGetUnit(healing.Unit))
    _changeStatTextController.AddChangeStatText(Round(healing.Amount),
                                                healing.Stat == RuntimeStatId::Health ? Health : Mana,
                                                unit->View.HitEffectAttachPoint().Position());
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::DamageTextController>;
