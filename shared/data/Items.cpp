/*
 * Builds the runtime view of a stored item by finding the data of its type and collecting its
 * components, and describes the item records. Generated data wins over the configuration, and an
 * unconfigured type falls back to one shared empty record.
 */
#include "shared/data/Items.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "shared/data/KnownValues.h"

namespace Network::Shared::Configs::Items {

namespace {

const IItemData& FindItemData(const ItemsConfig& config, const ItemInstanceData& instanceData) {
  if (instanceData.GeneratedItemData) return *instanceData.GeneratedItemData;
  auto found = std::ranges::find(config.Data, instanceData.ItemTypeId, &ItemData::ItemTypeId);
  if (found != config.Data.end()) return *found;
  Log::WarnOnce("item type " + instanceData.ItemTypeId.Value(), "The item type \"{}\" is not configured",
                instanceData.ItemTypeId);
  static const IItemData unknown;
  return unknown;
}

}  // namespace

// Needs a non-null record. Data is declared before _itemData, so it is already set when
// FindItemData reads it. _itemData doesn't own what it points to: the configuration, or the
// record's GeneratedItemData, has to stay in place as long as the instance.
ItemInstance::ItemInstance(const ItemsConfig& config, std::shared_ptr<ItemInstanceData> instanceData,
                           std::span<const std::shared_ptr<IItemComponent>> templateComponents)
    : Data(std::move(instanceData)), _itemData(&FindItemData(config, *Data)) {
  std::vector<std::shared_ptr<IItemComponent>> components(_itemData->Components.begin(), _itemData->Components.end());
  components.insert(components.end(), templateComponents.begin(), templateComponents.end());
  // Stat buffs with unknown values are dropped from this copy only; the stored record keeps them.
  std::erase_if(components, [](const auto& component) {
    auto* buff = dynamic_cast<const Components::StatBuffComponent*>(component.get());
    return buff && !(IsKnown(buff->StatId) && IsKnown(buff->ModificationType));
  });
  _components = std::make_shared<const std::vector<std::shared_ptr<IItemComponent>>>(std::move(components));
}

DESCRIBE(ItemData)
DESCRIBE(ItemsConfig)
DESCRIBE(GeneratedItemData)
DESCRIBE(ItemInstanceData)
DESCRIBE(RandomEquipmentData)

}  // namespace Network::Shared::Configs::Items
