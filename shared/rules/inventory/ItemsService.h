#pragma once
#include "shared/data/Items.h"
#include "shared/data/Profile.h"
#include "shared/rules/loot/EquipmentGenerationService.h"

namespace Backend::Shared::Services::Inventory {

/// Creates all items, from a configured type or from generated equipment. It alone assigns item ids, sequentially, so
/// that client and server give an item the same id.
class ItemsService {
public:
  ItemsService(const SharedProfile& sharedProfile, ProfileItemsState& profileItemsState, const ItemsConfig& itemsConfig,
               LootGeneration::EquipmentGenerationService& equipmentGenerationService, ISharedLogger& sharedLogger);

  /// A new item. Throws for a count above 1 unless the item is stackable.
  ItemInstance CreateItemInstance(const Text& itemTypeId, int64_t count);
  ItemInstance CreateItemInstance(std::shared_ptr<GeneratedItemData> generatedItemData, int64_t count);

  /// One stack, or `count` single items if the type is not stackable.
  std::vector<ItemInstance> CreateItemsOfType(const Text& itemTypeId, int64_t count);

  /// An item that has its id already.
  ItemInstance CreateItemInstance(const Text& itemId, const Text& itemTypeId, int64_t count) const;
  ItemInstance CreateItemInstance(const Text& itemId, std::shared_ptr<GeneratedItemData> generatedItemData,
                                  int64_t count) const;

  /// A copy of a stored item, which has no place yet.
  ItemInstance CopyItemInstance(const ItemInstanceData& itemData) const;

  /// Wraps a stored record without copying it: changing the item changes the record.
  ItemInstance CreateItemInstance(std::shared_ptr<ItemInstanceData> itemData) const;

  /// Whether the item type is configured.
  bool HasType(const Text& itemTypeId) const;
  bool HasType(const ItemInstanceData& item) const { return item.GeneratedItemData || HasType(item.ItemTypeId); }
  /// Whether the item type is unknown, in which case it logs a warning that names the source.
  bool SkipUnknown(const Text& itemTypeId, std::string_view source) const;
  bool SkipUnknown(const ItemInstanceData& item, std::string_view source) const;

  bool IsStackable(const Text& itemTypeId) const;
  bool IsStackable(const GeneratedItemData& generatedItemData) const;

  /// The next id that no item of the player has. Letters bring ids of their own.
  Text TakeId();
  /// Whether an item of the hero, of a mercenary, on the ground or in the saved dungeon has this id.
  bool IsIdTaken(const Text& itemId) const;

private:
  const SharedProfile& _sharedProfile;
  ProfileItemsState& _profileItemsState;
  const ItemsConfig& _itemsConfig;
  LootGeneration::EquipmentGenerationService& _equipmentGenerationService;
  ISharedLogger& _sharedLogger;
};

}  // namespace Backend::Shared::Services::Inventory
