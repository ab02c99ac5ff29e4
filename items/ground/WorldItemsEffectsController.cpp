/*
 * Adds glow, pickup effect and sound to the items that DropController reports. A landed item that
 * is not a coin gets a glow, which _glowEffects keeps by item id until the item is removed.
 * TakeEffect fetches and colours both kinds of effect from the pool.
 */
#include "items/ground/WorldItemsEffectsController.h"

#include "core/container/Service.h"

namespace Features::Items {

namespace {

constexpr const char* PickupPath = "Prefabs/Effects/ItemPickup";

bool IsCoin(const ItemInstance& item) { return item.ItemTypeId() == "coin"; }

// Used both to take a glow and to give it back, so it must return the same path each time. It
// depends on the rarity alone.
std::string GlowPath(const ItemInstance& item) {
  bool isEpic = item.Rarity() == Rarity::Epic || item.Rarity() == Rarity::Legendary;
  return isEpic ? "Prefabs/Effects/ItemEpicGlow" : "Prefabs/Effects/ItemGlow";
}

}  // namespace

WorldItemsEffectsController::WorldItemsEffectsController(const ItemsService& itemsService,
                                                         ComponentsPoolService& componentsPoolService,
                                                         Controllers::DropController& dropController,
                                                         Sounds::SoundService& soundService)
    : _itemsService(itemsService), _componentsPoolService(componentsPoolService), _soundService(soundService) {
  dropController.ItemAddedToWorld.Subscribe(_subscriptions, this, &WorldItemsEffectsController::OnItemAdded);
  dropController.ItemRemovedFromWorld.Subscribe(_subscriptions, this, &WorldItemsEffectsController::OnItemRemoved);
}

void WorldItemsEffectsController::OnItemAdded(const ItemInstance& item, const Handle<Views::ItemView>& view) {
  if (!IsCoin(item)) _glowEffects[item.ItemId()] = TakeEffect(GlowPath(item), item, *view);
}

void WorldItemsEffectsController::OnItemRemoved(const ItemInstance& item, const Handle<Views::ItemView>& view) {
  // The view is destroyed right after this event, so its position has to be read now.
  PlayAndPushEffect(_componentsPoolService, PickupPath, TakeEffect(PickupPath, item, *view));
  _soundService.PlaySound(IsCoin(item) ? "Sounds/Coins" : "Sounds/PickUp", view->GetTransform().Position());
  auto glow = _glowEffects.extract(item.ItemId());
  // Coins and items taken in mid-air have no entry, hence the first test; the second skips a
  // stored reference that is empty.
  if (glow && glow.mapped()) _componentsPoolService.Push(GlowPath(item), *glow.mapped());
}

EffectReferenceContainer& WorldItemsEffectsController::TakeEffect(const std::string& path, const ItemInstance& item,
                                                                  Views::ItemView& view) {
  auto& effect =
      _componentsPoolService.Pop<EffectReferenceContainer>(path, view.GetVisualCenter() + Up * 0.15f, NoRotation);
  Color color = IsCoin(item) ? Color{1, 0.8f, 0.4f, 1} : _itemsService.GetRarityColors(item.Rarity()).Base;
  // Pooled effects are reused and may still have the colour of an earlier item, so it is set on
  // every take.
  for (ParticleSystem* particles : effect.ParticleSystems()) particles->StartColor = color;
  return effect;
}

}  // namespace Features::Items

template struct Core::Service<Features::Items::WorldItemsEffectsController>;
