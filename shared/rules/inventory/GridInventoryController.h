#pragma once
#include "shared/data/Inventories.h"
#include "shared/rules/callbacks/OperationCallback.h"
#include "shared/rules/inventory/IInventoryController.h"
#include "shared/rules/inventory/StoredItems.h"

namespace Backend::Shared::Services::Inventory::Controllers {

/// A grid of cells in which every item takes a rectangle: the hero's backpack, or a page of a merchant's shop.
class GridInventoryController : public IInventorySharedController {
public:
  GridInventoryController(const ItemsService& itemsService, GridInventory& gridInventory,
                          OperationCallbacksQueue& operationCallbacksQueue, int32_t sizeX, int32_t sizeY);

  OperationCallback<ItemInstance, InventoryPosition> ItemAdded;
  OperationCallback<ItemInstance, InventoryPosition> ItemRemoved;
  OperationCallback<ItemInstance> ItemCountUpdated;

  int32_t SizeX() const { return _sizeX; }
  int32_t SizeY() const { return _sizeY; }

  const std::vector<ItemInstance>& Items() const override { return _items.All(); }
  bool Has(const InventoryPosition& position) const override { return position.As<CellInventoryPosition>(); }
  bool CheckOccupied(const InventoryPosition& position, const ItemInstance& item) const override;
  std::optional<ItemInstance> SwapAvailable(const InventoryPosition& position, const ItemInstance& item) const override;
  bool StackAvailable(const InventoryPosition& position, const ItemInstance& item) const override {
    return _items.StackAvailable(position, item);
  }
  void AddItem(const InventoryPosition& position, const ItemInstance& item) override;
  bool RemoveItem(const InventoryPosition& position, const ItemInstance& item) override;
  void ChangeCount(int64_t count, const ItemInstance& item) override;

  /// Whether a rectangle of cells leaves the grid or overlaps an item other than the excluded ones.
  bool CheckOccupied(Vector2IntNetwork position, Vector2IntNetwork size,
                     std::span<const ItemInstance> excludedItems) const;

  /// The first free rectangle, searched column by column; none when there is no room.
  InventoryPosition FindFreeSpace(Vector2IntNetwork itemSize, std::span<const ItemInstance> excludedItems = {}) const;

  /// Adds the item to its stack or to the first free place. Returns false when there is no room.
  bool AddToFreeSpace(const ItemInstance& item);

  /// Reserves cells for the item until FreeAllAllocatedSpace. The cells of the excluded items count as free.
  bool TryAllocateFreeSpace(const ItemInstance& item, std::span<const ItemInstance> excludedItems = {});
  void AllocateSpace(const InventoryPosition& position, const ItemInstance& item) override;
  void FreeAllAllocatedSpace() override;

private:
  using Cells = std::vector<char>;

  void FindOccupiedCells(std::span<const ItemInstance> excludedItems) const;
  bool IsFree(Vector2IntNetwork position, Vector2IntNetwork size) const;
  void Mark(Cells& cells, Vector2IntNetwork position, Vector2IntNetwork size) const;

  int32_t _sizeX;
  int32_t _sizeY;
  StoredItems _items;
  mutable Cells _occupiedCells;  // scratch buffer, refilled by each query
  Cells _allocatedCells;
};

}  // namespace Backend::Shared::Services::Inventory::Controllers
