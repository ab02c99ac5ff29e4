/*
 * Keeps items as rectangles on a grid of cells and answers where an item fits, may be swapped or
 * can be added. Placement queries first rebuild the occupied cells from the stored items, minus
 * the excluded ones, and then test rectangles against these and against the reserved cells, which
 * persist until they are freed. Changes to the items are reported through queued callbacks.
 * AddItem and AllocateSpace do not look for room, so a caller has to query first.
 */
#include "shared/rules/inventory/GridInventoryController.h"

#include "shared/rules/inventory/InventoryPositions.h"

namespace Backend::Shared::Services::Inventory::Controllers {

// Negative sizes become 0, which gives a grid without cells. The buffers take their length from
// _sizeX and _sizeY, so those members must stay declared before them.
GridInventoryController::GridInventoryController(const ItemsService& itemsService, GridInventory& gridInventory,
                                                 OperationCallbacksQueue& operationCallbacksQueue, int32_t sizeX,
                                                 int32_t sizeY)
    : ItemAdded(operationCallbacksQueue),
      ItemRemoved(operationCallbacksQueue),
      ItemCountUpdated(operationCallbacksQueue),
      _sizeX(std::max(sizeX, 0)),
      _sizeY(std::max(sizeY, 0)),
      _items(itemsService, gridInventory.Items),
      _occupiedCells(size_t(_sizeX) * size_t(_sizeY)),
      _allocatedCells(_occupiedCells.size()) {}

bool GridInventoryController::CheckOccupied(const InventoryPosition& position, const ItemInstance& item) const {
  // The item itself is excluded, so a 2 by 2 item at (0, 0) can move to (1, 0), over cells that it
  // covers now.
  return CheckOccupied(AsCellPosition(position), CountCells(item), {&item, 1});
}

bool GridInventoryController::CheckOccupied(Vector2IntNetwork position, Vector2IntNetwork size,
                                            std::span<const ItemInstance> excludedItems) const {
  // IsFree reads the scratch buffer, so this has to run before it.
  FindOccupiedCells(excludedItems);
  return !IsFree(position, size);
}

std::optional<ItemInstance> GridInventoryController::SwapAvailable(const InventoryPosition& position,
                                                                   const ItemInstance& item) const {
  // Called only for its exception when the position is not a cell; the result is not needed.
  AsCellPosition(position);
  std::optional<ItemInstance> there = _items.FindAt(position);
  // The sizes must be equal, not just similar: a 1 by 2 item does not swap with a 2 by 1 item.
  return there && CountCells(*there) == CountCells(item) ? there : std::nullopt;
}

InventoryPosition GridInventoryController::FindFreeSpace(Vector2IntNetwork itemSize,
                                                         std::span<const ItemInstance> excludedItems) const {
  FindOccupiedCells(excludedItems);
  for (int32_t x = 0; x < _sizeX; x++)
    for (int32_t y = 0; y < _sizeY; y++)
      if (IsFree({x, y}, itemSize)) return CellInventoryPosition({x, y});
  return {};
}

bool GridInventoryController::AddToFreeSpace(const ItemInstance& item) {
  InventoryPosition position;
  // With a stack present the position stays empty. That works because AddItem merges before it
  // reads the position, which would throw.
  if (!_items.FindStack(item)) {
    position = FindFreeSpace(CountCells(item));
    if (position.IsNone()) return false;
  }
  AddItem(position, item);
  return true;
}

void GridInventoryController::AddItem(const InventoryPosition& position, const ItemInstance& item) {
  // A merged item ignores the position and raises ItemCountUpdated instead of ItemAdded.
  if (std::optional<ItemInstance> stack = _items.Merge(item)) {
    ItemCountUpdated.Enqueue(*stack);
    return;
  }
  CellInventoryPosition cell{AsCellPosition(position)};
  _items.Add(item, cell);
  ItemAdded.Enqueue(item, cell);
}

bool GridInventoryController::RemoveItem(const InventoryPosition& position, const ItemInstance& item) {
  // The item is found by itself; the position is only passed on to the callback.
  if (!_items.Remove(item)) return false;
  ItemRemoved.Enqueue(item, position);
  return true;
}

void GridInventoryController::ChangeCount(int64_t count, const ItemInstance& item) {
  item.Data->Count = count;
  ItemCountUpdated.Enqueue(item);
}

bool GridInventoryController::TryAllocateFreeSpace(const ItemInstance& item,
                                                   std::span<const ItemInstance> excludedItems) {
  InventoryPosition position = FindFreeSpace(CountCells(item), excludedItems);
  if (position.IsNone()) return false;
  // Reserving at once makes the next search go elsewhere: two 1 by 1 items in an empty grid get
  // (0, 0) and then (0, 1), if there are two rows.
  AllocateSpace(position, item);
  return true;
}

void GridInventoryController::AllocateSpace(const InventoryPosition& position, const ItemInstance& item) {
  Mark(_allocatedCells, AsCellPosition(position), CountCells(item));
}

void GridInventoryController::FreeAllAllocatedSpace() { std::ranges::fill(_allocatedCells, false); }

void GridInventoryController::FindOccupiedCells(std::span<const ItemInstance> excludedItems) const {
  // The buffer still holds the cells of the previous query.
  std::ranges::fill(_occupiedCells, false);
  for (const ItemInstance& item : _items.All()) {
    auto* cell = item.Position().As<CellInventoryPosition>();
    if (cell && !Contains(excludedItems, item)) Mark(_occupiedCells, cell->Coordinates, CountCells(item));
  }
}

bool GridInventoryController::IsFree(Vector2IntNetwork position, Vector2IntNetwork size) const {
  if (size.x < 1 || size.y < 1) return true;
  if (position.x < 0 || position.y < 0)
    throw std::out_of_range(fmt::format("cell ({}, {}) lies before the grid", position.x, position.y));
  // The sum is 64-bit so that it cannot overflow. In a grid 10 wide, an item 2 wide at x = 9 gives
  // 11 and is refused; whatever passes indexes only existing cells below.
  if (int64_t(position.x) + size.x > _sizeX || int64_t(position.y) + size.y > _sizeY) return false;
  // Cells are stored column by column, as in Mark: with _sizeY = 4, cell (2, 1) has index 2 * 4 +
  // 1 = 9.
  for (int32_t x = position.x; x < position.x + size.x; x++)
    for (int32_t y = position.y; y < position.y + size.y; y++)
      if (size_t cell = size_t(x) * _sizeY + y; _occupiedCells[cell] || _allocatedCells[cell]) return false;
  return true;
}

void GridInventoryController::Mark(Cells& cells, Vector2IntNetwork position, Vector2IntNetwork size) const {
  // An item may stick out of a grid that was larger when it was put there.
  int64_t endX = std::min<int64_t>(int64_t(position.x) + size.x, _sizeX);
  int64_t endY = std::min<int64_t>(int64_t(position.y) + size.y, _sizeY);
  // Cells outside the grid are left out: with _sizeX = 10, an item 3 wide at x = 8 marks only
  // columns 8 and 9.
  for (int64_t x = std::max(position.x, 0); x < endX; x++)
    for (int64_t y = std::max(position.y, 0); y < endY; y++) cells[x * _sizeY + y] = true;
}

}  // namespace Backend::Shared::Services::Inventory::Controllers
