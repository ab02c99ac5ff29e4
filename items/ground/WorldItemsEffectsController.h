#pragma once
#include "core/pool/PoolExtensions.h"
#include "items/ground/DropController.h"
#include "items/ItemsService.h"
#include "units/sound/SoundService.h"

namespace Features::Items {

/// Makes items on the ground glow in the colour of their rarity, and sparkle when they are picked up.
class WorldItemsEffectsController {
public:
  WorldItemsEffectsController(const ItemsService& itemsService, ComponentsPoolService& componentsPoolService,
                              Controllers::DropController& dropController, Sounds::SoundService& soundService);

private:
  void OnItemAdded(const ItemInstance& item, const Handle<Views::ItemView>& view);
  void OnItemRemoved(const ItemInstance& item, const Handle<Views::ItemView>& view);
  EffectReferenceContainer& TakeEffect(const std::string& path, const ItemInstance& item, Views::ItemView& view);

  const ItemsService& _itemsService;
  ComponentsPoolService& _componentsPoolService;
  Sounds::SoundService& _soundService;
  std::unordered_map<Text, Handle<EffectReferenceContainer>> _glowEffects;  // by item id
  Subscriptions _subscriptions;
};

}  // namespace Features::Items
