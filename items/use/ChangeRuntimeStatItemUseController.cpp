/*
 * Restores a stat of the hero when a suitable item is used, then plays the effect and the sound.
 * All checks come before the heal, so a refused item changes nothing.
 */
#include "items/use/ChangeRuntimeStatItemUseController.h"

#include "core/container/Service.h"

namespace Features::Items::Use {

using Network::Shared::Configs::Items::AttachPoint;
using Network::Shared::Configs::Items::Components::ChangeRuntimeStatComponent;
using Network::Shared::Configs::Stats::ModificationType;

ChangeRuntimeStatItemUseController::ChangeRuntimeStatItemUseController(
    const Player::HeroUnitSelectionService& heroUnitSelectionService, Player::HealController& healController,
    ComponentsPoolService& componentsPoolService, Sounds::SoundService& soundService,
    ItemsUseController& itemsUseController)
    : _heroUnitSelectionService(heroUnitSelectionService),
      _healController(healController),
      _componentsPoolService(componentsPoolService),
      _soundService(soundService) {
  itemsUseController.RegisterController(*this);
}

// Refuses an item without the component, a missing or dead hero, and a stat that is already full.
bool ChangeRuntimeStatItemUseController::TryUse(const ItemInstance& item) {
  const auto* potion = item.GetComponent<ChangeRuntimeStatComponent>(true);
  auto hero = _heroUnitSelectionService.Hero();
  if (!potion || !hero || !hero->IsAlive()) return false;
  const Units::RuntimeStat& stat = hero->RuntimeStats[potion->RuntimeStatId];
  if (stat.Value() == stat.MaxValue()) return false;

  // A percentage is a fraction of the maximum: with a maximum of 200, an Amount of 0.25 restores
  // 50. Otherwise the unit is 1, and an Amount of 50 restores 50.
  float unit = potion->ModificationType == ModificationType::Percentage ? stat.MaxValue() : 1;
  _healController.HealUnit({hero->Id, unit * potion->Amount, potion->RuntimeStatId});
  const Transform* chest = hero->View.FindAttachPoint(AttachPoint::Chest);
  // A view without a chest point falls back to the hero's position. The effect is optional, but
  // the sound is played at this place either way.
  Vector3 place = chest ? chest->Position() : hero->Position();
  if (!potion->EffectPath.IsNoneOrEmpty())
    PlayAndPushEffect(_componentsPoolService, potion->EffectPath, place, NoRotation);
  _soundService.PlaySound("Sounds/Drink", place);
  return true;
}

}  // namespace Features::Items::Use

template struct Core::Service<Features::Items::Use::ChangeRuntimeStatItemUseController>;
