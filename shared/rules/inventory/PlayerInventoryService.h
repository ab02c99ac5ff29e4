#pragma once
#include "shared/data/configs/ShopsConfigs.h"
#include "shared/data/configs/UnitsConfigs.h"
#include "shared/rules/inventory/BeltInventoryController.h"
#include "shared/rules/inventory/EquipmentInventoryController.h"
#include "shared/rules/inventory/GridInventoryController.h"
#include "shared/rules/inventory/InventoriesService.h"
#include "shared/rules/inventory/WorldInventoryService.h"

namespace Backend::Shared::Services::Inventory {

/// Everything that the hero owns: his backpack, his equipment and his belt, which are always searched in this order.
/// All items that he gains or loses go through this service. Currencies are item types like all others.
class PlayerInventoryService : public Handles<TakeItemOperation, UseItemOperation> {
public:
  PlayerInventoryService(ItemsService& itemsService, ProfilePlayerInventoryState& inventoryState,
                         SharedContext& sharedContext, OperationCallbacksQueue& operationCallbacksQueue,
                         WorldInventoryService& worldInventoryService,
                         const PlayerInventoryConfig& playerInventoryConfig, InventoriesService& inventoriesService,
                         const PlayerConfig& playerConfig, const UnitsConfig& unitsConfig, ISharedLogger& sharedLogger);

  OperationCallback<ItemInstance> ItemTaken;
  OperationCallback<> ItemTakeFailed;           // no room for an operation's items; the inventory is unchanged
  OperationCallback<List<Text>> PaymentFailed;  // the item types that the hero has too few of; nothing was taken
  OperationCallback<Text, int64_t> ItemTypeAdded;
  OperationCallback<Text, int64_t> ItemTypeRemoved;
  OperationCallback<Text> ItemDropped;
  OperationCallback<Text> ItemTypeUsed;

  Controllers::GridInventoryController& GridController() { return *_gridController; }
  Controllers::EquipmentInventoryController& EquipmentController() { return *_equipmentController; }
  Controllers::BeltInventoryController& BeltController() { return *_beltController; }
  std::span<Controllers::IInventorySharedController* const> Inventories() const { return _inventories; }
  /// The inventory for this kind of position, or null.
  Controllers::IInventorySharedController* FindInventoryWith(const InventoryPosition& position) const;

  std::vector<ItemInstance> InventoryItems() const;
  std::optional<ItemInstance> GetInventoryItem(const Text& itemId) const;
  int64_t GetItemCount(const Text& itemType) const;

  /// Whether all of these items fit, each in a place of its own, even those that would join a stack.
  bool EnoughSpace(std::span<const ItemInstance> items);

  /// The item joins its stack, is equipped when a slot is free, or goes to the belt or the backpack. False when it fits
  /// nowhere, or when the hero has it already.
  bool AddItemToPlayer(const ItemInstance& itemInstance);

  /// The same for a number of new items of a type. What fits nowhere is lost, with a warning: ask an InventoryForecast
  /// first.
  void AddItemsOfTypeToPlayer(const Text& itemTypeId, int64_t count);

  /// The item joins its stack or goes to exactly this position, which must be free.
  bool AddItemToSlot(const ItemInstance& itemInstance, const InventoryPosition& position);

  /// Removes `countToRemove`, or all that the hero has if that is less.
  void RemoveItemTypesFromPlayer(const Text& itemTypeId, int64_t countToRemove);
  void RemoveItemFromPlayer(const Text& itemId, int64_t countToRemove);

  /// Whether the hero can pay the whole price, even when it lists a currency twice.
  bool Affords(std::span<const PriceItem> price) const { return FindShortage(price).empty(); }
  /// The same for an operation that charges the price: raises PaymentFailed when the hero can't pay.
  bool CheckPayment(std::span<const PriceItem> price) const;
  void Pay(std::span<const PriceItem> price);

  void Process(const TakeItemOperation& operation, DateTime utcTime) override;
  void Process(const UseItemOperation& operation, DateTime utcTime) override;

private:
  bool TryPlace(const ItemInstance& item);
  /// The item types of the price of which the hero has too few.
  List<Text> FindShortage(std::span<const PriceItem> price) const;
  Controllers::IInventorySharedController* FindInventoryWithStack(const ItemInstance& item) const;
  void RefillBelt(const Text& itemTypeId, const InventoryPosition& position);

  ItemsService& _itemsService;
  WorldInventoryService& _worldInventoryService;
  ISharedLogger& _sharedLogger;
  std::unique_ptr<Controllers::GridInventoryController> _gridController;
  std::unique_ptr<Controllers::EquipmentInventoryController> _equipmentController;
  std::unique_ptr<Controllers::BeltInventoryController> _beltController;
  std::vector<Controllers::IInventorySharedController*> _inventories;
};

}  // namespace Backend::Shared::Services::Inventory
