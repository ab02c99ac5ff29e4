#pragma once
#include "shared/data/Items.h"
#include "shared/data/Profile.h"
#include "shared/rules/loot/EquipmentGenerationService.h"

namespace Backend::Shared::Services::Inventory {

/// Makes every item of the game: from a configured type or from a generated piece of equipment. It alone gives out item
/// ids, one number after the other, so that client and server name the same items alike.
class ItemsService {
public:
  ItemsService(const SharedProfile& sharedProfile, ProfileItemsState& profileItemsState, const ItemsConfig& itemsConfig,
               LootGeneration::EquipmentGenerationService& equipmentGenerationService, ISharedLogger& sharedLogger);

  /// A new item. Only what is stackable may count more than 1.
  ItemInstance CreateItemInstance(const Text& itemTypeId, int64_t count);
  ItemInstance CreateItemInstance(std::shared_ptr<GeneratedItemData> generatedItemData, int64_t count);

  /// One stack, or as many single items.
  std::vector<ItemInstance> CreateItemsOfType(const Text& itemTypeId, int64_t count);

  /// An item that has its id already.
  ItemInstance CreateItemInstance(const Text& itemId, const Text& itemTypeId, int64_t count) const;
  ItemInstance CreateItemInstance(const Text& itemId, std::shared_ptr<GeneratedItemData> generatedItemData,
                                  int64_t count) const;

  /// A copy of a stored item, which has no place yet.
  ItemInstance CopyItemInstance(const ItemInstanceData& itemData) const;

  /// The item over a stored record, which stays the very same: changing the one changes the other.
  ItemInstance CreateItemInstance(std::shared_ptr<ItemInstanceData> itemData) const;

  /// Whether the game has such items.
  bool HasType(const Text& itemTypeId) const;
  bool HasType(const ItemInstanceData& item) const { return item.GeneratedItemData || HasType(item.ItemTypeId); }
  /// For whoever gives out items: true, with a warning that names the source, when the game has no such items.
  bool SkipUnknown(const Text& itemTypeId, std::string_view source) const;
  bool SkipUnknown(const ItemInstanceData& item, std::string_view source) const;

  bool IsStackable(const Text& itemTypeId) const;
  bool IsStackable(const GeneratedItemData& generatedItemData) const;

  /// The next id that no item of the player has. Letters bring ids of their own.
  Text TakeId();
  /// Whether anything has it that the player owns or has left lying somewhere.
  bool IsIdTaken(const Text& itemId) const;

private:
  const SharedProfile& _sharedProfile;
  ProfileItemsState& _profileItemsState;
  const ItemsConfig& _itemsConfig;
  LootGeneration::EquipmentGenerationService& _equipmentGenerationService;
  ISharedLogger& _sharedLogger;
};

}  // namespace Backend::Shared::Services::Inventory
