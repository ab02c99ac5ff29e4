#include "units/feedback/DamageTextController.h"

#include "core/container/Service.h"

namespace Features::Player {

using Units::StatId;

DamageTextController::DamageTextController(AttackController& attackController, const Units::UnitsService& unitsService,
                                           ChangeStatTextController& changeStatTextController,
                                           const HeroUnitSelectionService& heroUnitSelectionService,
                                           HealController& healController)
    : _heroId(heroUnitSelectionService.SelectedHeroId()),
      _unitsService(unitsService),
      _changeStatTextController(changeStatTextController) {
  attackController.UnitDamaged.Subscribe(_subscriptions, this, &DamageTextController::OnUnitDamaged);
  healController.UnitHealed.Subscribe(_subscriptions, this, &DamageTextController::OnUnitHealed);
}

void DamageTextController::OnUnitDamaged(const UnitId& attackerId, const UnitId& targetId, float damage,
                                         const Text& skillId, DamageType) {
  if (attackerId != _heroId) return;
  if (auto target = _unitsService.TryGetUnit(targetId))
    _changeStatTextController.AddChangeStatText(Round(damage), ChooseColor(damage, skillId),
                                                target->View.HitEffectAttachPoint().Position());
}

Color DamageTextController::ChooseColor(float damage, const Text& skillId) const {
  constexpr Color Red{1, 0.2f, 0.13f, 1}, Yellow{1, 235 / 255.0f, 4 / 255.0f, 1}, White{1, 1, 1, 1};
  if (!skillId.IsNoneOrEmpty()) return Red;
  auto hero = _unitsService.TryGetUnit(_heroId);
  if (!hero) return White;
  float most = std::max(hero->Stats[StatId::DamageMax].Value(), hero->Stats[StatId::DamageRangeMax].Value());
  if (float(Round(most)) < damage) return Red;
  return damage == most ? Yellow : White;
}

void DamageTextController::OnUnitHealed(const UnitId& unitId, float value, RuntimeStatId statId) {
  constexpr Color Health{0, 1, 0, 1}, Mana{0.37f, 0.79f, 1, 1};
  if (auto unit = _unitsService.TryGetUnit(unitId))
    _changeStatTextController.AddChangeStatText(Round(value), statId == RuntimeStatId::Health ? Health : Mana,
                                                unit->View.HitEffectAttachPoint().Position());
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::DamageTextController>;
