/*
 * Creates item instances from a configured type or from generated data, and hands out their ids.
 * The overloads for new items take an id and pass it to those that accept one; these build a
 * record, and the overload that wraps a record finishes the work. Ids come from a counter in the
 * profile, checked against the items stored there. On construction the stored items are walked
 * once to log unknown values.
 */
#include "shared/rules/inventory/ItemsService.h"

#include "core/container/Service.h"
#include "shared/data/KnownValues.h"
#include "shared/data/ProfileExtensions.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/Numbers.h"
#include "shared/rules/UnknownContent.h"

namespace Backend::Shared::Services::Inventory {

namespace {

// Compares the exact type, so a class derived from StackableComponent would not count. Null
// components are passed over.
bool HasStackable(const List<std::shared_ptr<IItemComponent>>& components) {
  return std::ranges::any_of(
      components, [](auto& component) { return component && typeid(*component) == typeid(StackableComponent); });
}

void CheckCount(int64_t count, bool stackable) {
  if (count > 1 && !stackable)
    throw std::invalid_argument(fmt::format("trying to create not stackable item of count {}", count));
}

/// Calls visit for each item of the hero, of a mercenary, on the ground and in the saved dungeon until it returns true.
template <class F>
bool VisitItems(const SharedProfile& profile, F visit) {
  // Null items are skipped, and the walk ends at the first item for which visit returns true.
  auto isIn = [&](const auto& items) {
    return std::ranges::any_of(items, [&](const auto& item) { return item && visit(*item); });
  };
  auto holds = [&](const auto& inventory) { return inventory && isIn(inventory->Items); };
  // The results are dereferenced directly, so these four states have to be in the profile already.
  // The inventories inside them may be null and then count as empty.
  auto& hero = *ProfileExtensions::GetFeatureState<ProfilePlayerInventoryState>(profile);
  auto& ground = *ProfileExtensions::GetFeatureState<ProfileWorldItemsState>(profile);
  auto& leftDungeon = *ProfileExtensions::GetFeatureState<ProfileTownPortalState>(profile);
  auto& mercenaries = *ProfileExtensions::GetFeatureState<ProfileMercenariesState>(profile);
  return holds(hero.Grid) || holds(hero.Equipment) || holds(hero.Belt) || holds(ground.WorldInventory) ||
         isIn(leftDungeon.Items) || std::ranges::any_of(mercenaries.Mercenaries, [&](const MercenaryState& mercenary) {
           return mercenary.Inventory && holds(mercenary.Inventory->EquipmentInventory);
         });
}

/// Logs what the game passes over in a stored item.
void WarnOfUnknown(const ItemInstanceData& item, ISharedLogger& logger) {
  if (!IsKnown(item.Position)) WarnOfSkipped(logger, "position of the item", item.ItemId, "the profile");
  if (!item.GeneratedItemData) return;
  auto warn = [&](std::string_view kind, auto value) {
    if (!IsKnown(value)) WarnOfSkipped(logger, kind, std::to_string(int(value)), fmt::format("item {}", item.ItemId));
  };
  // The cast yields null for a null component as well as for another kind, so both are passed
  // over.
  for (const auto& component : item.GeneratedItemData->Components)
    if (auto* buff = dynamic_cast<const StatBuffComponent*>(component.get())) {
      warn("stat", buff->StatId);
      warn("modification", buff->ModificationType);
    }
}

}  // namespace

ItemsService::ItemsService(const SharedProfile& sharedProfile, ProfileItemsState& profileItemsState,
                           const ItemsConfig& itemsConfig,
                           LootGeneration::EquipmentGenerationService& equipmentGenerationService,
                           ISharedLogger& sharedLogger)
    : _sharedProfile(sharedProfile),
      _profileItemsState(profileItemsState),
      _itemsConfig(itemsConfig),
      _equipmentGenerationService(equipmentGenerationService),
      _sharedLogger(sharedLogger) {
  // Returning false keeps the walk going through all items.
  VisitItems(sharedProfile, [&](const ItemInstanceData& item) {
    WarnOfUnknown(item, sharedLogger);
    return false;
  });
}

ItemInstance ItemsService::CreateItemInstance(const Text& itemTypeId, int64_t count) {
  // Checked before TakeId, although the next overload checks again, so that a refused count uses
  // up no id.
  CheckCount(count, IsStackable(itemTypeId));
  return CreateItemInstance(TakeId(), itemTypeId, count);
}

ItemInstance ItemsService::CreateItemInstance(std::shared_ptr<GeneratedItemData> generatedItemData, int64_t count) {
  CheckCount(count, IsStackable(*generatedItemData));
  // The generated data is shared, not cloned: a caller that keeps its pointer sees the same object
  // as the item.
  return CreateItemInstance(TakeId(), std::move(generatedItemData), count);
}

std::vector<ItemInstance> ItemsService::CreateItemsOfType(const Text& itemTypeId, int64_t count) {
  // A count of 3 gives one stack of 3 here, but three items with separate ids below. A count of 0
  // gives a stack of 0 here and an empty list below.
  if (IsStackable(itemTypeId)) return {CreateItemInstance(itemTypeId, count)};
  std::vector<ItemInstance> items;
  for (int64_t i = 0; i < count; i++) items.push_back(CreateItemInstance(itemTypeId, 1));
  return items;
}

ItemInstance ItemsService::CreateItemInstance(const Text& itemId, const Text& itemTypeId, int64_t count) const {
  CheckCount(count, IsStackable(itemTypeId));
  // The position is empty until an inventory takes the item.
  return CreateItemInstance(std::make_shared<ItemInstanceData>(itemId, itemTypeId, InventoryPosition(), count));
}

ItemInstance ItemsService::CreateItemInstance(const Text& itemId, std::shared_ptr<GeneratedItemData> generatedItemData,
                                              int64_t count) const {
  CheckCount(count, IsStackable(*generatedItemData));
  return CreateItemInstance(
      std::make_shared<ItemInstanceData>(itemId, nullptr, InventoryPosition(), count, std::move(generatedItemData)));
}

ItemInstance ItemsService::CopyItemInstance(const ItemInstanceData& itemData) const {
  // The copy keeps the id and shares the generated data with the original; only the record itself
  // is new, without the position.
  return itemData.GeneratedItemData ? CreateItemInstance(itemData.ItemId, itemData.GeneratedItemData, itemData.Count)
                                    : CreateItemInstance(itemData.ItemId, itemData.ItemTypeId, itemData.Count);
}

ItemInstance ItemsService::CreateItemInstance(std::shared_ptr<ItemInstanceData> itemData) const {
  if (!itemData->GeneratedItemData) return ItemInstance(_itemsConfig, std::move(itemData), {});
  // Read before the call below, because arguments are evaluated in no fixed order and itemData may
  // already be moved from. The reference stays valid, since the record keeps the generated data
  // alive.
  const Text& templateId = itemData->GeneratedItemData->TemplateId;
  return ItemInstance(_itemsConfig, std::move(itemData), _equipmentGenerationService.GetDefaultComponents(templateId));
}

bool ItemsService::HasType(const Text& itemTypeId) const {
  return Find(_itemsConfig.Data, &ItemData::ItemTypeId, itemTypeId);
}

bool ItemsService::SkipUnknown(const Text& itemTypeId, std::string_view source) const {
  if (HasType(itemTypeId)) return false;
  WarnOfSkipped(_sharedLogger, "item type", itemTypeId, source);
  return true;
}

bool ItemsService::SkipUnknown(const ItemInstanceData& item, std::string_view source) const {
  // Generated items are never skipped here, as they have no item type to look up.
  return !item.GeneratedItemData && SkipUnknown(item.ItemTypeId, source);
}

bool ItemsService::IsStackable(const Text& itemTypeId) const {
  // The entry is used without a check, so callers with doubtful types should ask HasType or
  // SkipUnknown first.
  return HasStackable(Get(_itemsConfig.Data, &ItemData::ItemTypeId, itemTypeId).Components);
}

bool ItemsService::IsStackable(const GeneratedItemData& generatedItemData) const {
  // Either the template's default components or the item's own can make it stackable.
  return HasStackable(_equipmentGenerationService.GetDefaultComponents(generatedItemData.TemplateId)) ||
         HasStackable(generatedItemData.Components);
}

Text ItemsService::TakeId() {
  Text id;
  // If the counter gives 7 and a stored item has that id, the loop takes another number. A new
  // item that is not stored yet is invisible to IsIdTaken, so only the advancing counter keeps two
  // of them apart.
  do id = Text(std::to_string(TakeNumber(_profileItemsState.LastAllocatedItemId)));
  while (IsIdTaken(id));
  return id;
}

bool ItemsService::IsIdTaken(const Text& itemId) const {
  // A free id costs a walk through all the stored items, so TakeId makes at least one full walk.
  return VisitItems(_sharedProfile, [&](const ItemInstanceData& item) { return item.ItemId == itemId; });
}

}  // namespace Backend::Shared::Services::Inventory

// Instantiates the template here, where ItemsService is a complete type.
template struct Core::Service<Backend::Shared::Services::Inventory::ItemsService>;
