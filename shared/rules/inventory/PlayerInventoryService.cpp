/*
 * Holds the hero's items in three inventories, the grid, the equipment and the belt, and turns
 * gains, payments and uses into changes there plus queued callbacks. A gained item without a given
 * position is placed by TryPlace, which tries an existing stack first, then an equipment slot,
 * then the belt and the grid. Lookups and removals by type walk _inventories, so its order decides
 * which stack is emptied first. Payment takes two steps: CheckPayment reports what is lacking, and
 * Pay then takes the price without checking again.
 */
#include "shared/rules/inventory/PlayerInventoryService.h"

#include "core/container/Service.h"
#include "shared/rules/inventory/InventoryForecast.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/Numbers.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::Inventory {

using namespace Controllers;

namespace {
// Fills an empty pointer in the profile state itself, so the controller built on the record works
// on what the profile keeps, not on a temporary.
template <class TRecord>
TRecord& Ensure(std::shared_ptr<TRecord>& record) {
  if (!record) record = std::make_shared<TRecord>();
  return *record;
}
}  // namespace

PlayerInventoryService::PlayerInventoryService(ItemsService& itemsService, ProfilePlayerInventoryState& inventoryState,
                                               SharedContext& sharedContext,
                                               OperationCallbacksQueue& operationCallbacksQueue,
                                               WorldInventoryService& worldInventoryService,
                                               const PlayerInventoryConfig& playerInventoryConfig,
                                               InventoriesService& inventoriesService, const PlayerConfig& playerConfig,
                                               const UnitsConfig& unitsConfig, ISharedLogger& sharedLogger)
    : Handles(sharedContext),
      ItemTaken(operationCallbacksQueue),
      ItemTakeFailed(operationCallbacksQueue),
      PaymentFailed(operationCallbacksQueue),
      ItemTypeAdded(operationCallbacksQueue),
      ItemTypeRemoved(operationCallbacksQueue),
      ItemDropped(operationCallbacksQueue),
      ItemTypeUsed(operationCallbacksQueue),
      _itemsService(itemsService),
      _worldInventoryService(worldInventoryService),
      _sharedLogger(sharedLogger) {
  const UnitData& hero = Get(unitsConfig.Data, &UnitData::UnitType, playerConfig.UnitType);
  _gridController =
      std::make_unique<GridInventoryController>(itemsService, Ensure(inventoryState.Grid), operationCallbacksQueue,
                                                playerInventoryConfig.GridSize.x, playerInventoryConfig.GridSize.y);
  _equipmentController = std::make_unique<EquipmentInventoryController>(
      itemsService, Ensure(inventoryState.Equipment), operationCallbacksQueue,
      playerInventoryConfig.EquipmentSlotsCount, hero.Female);
  _beltController = std::make_unique<BeltInventoryController>(itemsService, Ensure(inventoryState.Belt),
                                                              operationCallbacksQueue, playerInventoryConfig);
  // These pointers don't own the controllers; the unique_ptr members do. The order is also the
  // order of removal by type: the grid is emptied before the equipment and the belt.
  _inventories = {_gridController.get(), _equipmentController.get(), _beltController.get()};

  // The belt may have had more slots when these items were put there.
  for (const ItemInstance& item : std::vector(_beltController->Items())) {
    auto* slot = item.Position().As<BeltInventoryPosition>();
    if (!slot || (slot->Position >= 0 && slot->Position < _beltController->Size())) continue;
    // Must come before TryPlace, which also searches the belt for a stack: an item still lying
    // there would be found as its own stack.
    _beltController->RemoveItem(*slot, item);
    if (!TryPlace(item)) inventoryState.Belt->Items.push_back(item.Data);  // kept for a later start, but out of sight
  }

  // ItemDropped is handed over here because this service never raises it itself.
  inventoriesService.RegisterWorldInventory(worldInventoryService.InventoryController(), ItemDropped);
  for (auto* inventory : _inventories) inventoriesService.RegisterUnitInventory(playerConfig.HeroId, *inventory);
}

IInventorySharedController* PlayerInventoryService::FindInventoryWith(const InventoryPosition& position) const {
  auto found = std::ranges::find_if(_inventories, [&](auto* inventory) { return inventory->Has(position); });
  return found == _inventories.end() ? nullptr : *found;
}

std::vector<ItemInstance> PlayerInventoryService::InventoryItems() const {
  std::vector<ItemInstance> items;
  for (auto* inventory : _inventories) items.insert(items.end(), inventory->Items().begin(), inventory->Items().end());
  return items;
}

std::optional<ItemInstance> PlayerInventoryService::GetInventoryItem(const Text& itemId) const {
  for (auto* inventory : _inventories)
    for (const ItemInstance& item : inventory->Items())
      if (item.ItemId() == itemId) return item;
  return {};
}

int64_t PlayerInventoryService::GetItemCount(const Text& itemType) const {
  int64_t count = 0;
  for (auto* inventory : _inventories)
    for (const ItemInstance& item : inventory->Items())
      if (item.ItemTypeId() == itemType) count = AddSaturated(count, item.Count());
  return count;
}

// Runs two forecasts, each on a fresh InventoryForecast, so that what the first one reserved
// doesn't count against the second. Both must accept every item; an empty list fits.
bool PlayerInventoryService::EnoughSpace(std::span<const ItemInstance> items) {
  auto allFit = [&](bool (InventoryForecast::*fits)(const ItemInstance&)) {
    InventoryForecast forecast(*this, _itemsService);
    return std::ranges::all_of(items, [&](const ItemInstance& item) { return (forecast.*fits)(item); });
  };
  // An item that joins a stack takes no place, so the others are laid out differently and the last may not fit.
  return allFit(&InventoryForecast::TryReserve) && allFit(&InventoryForecast::TryAdd);
}

bool PlayerInventoryService::AddItemToPlayer(const ItemInstance& itemInstance) {
  // The id is checked before anything is placed, so an item the hero already has can't be merged
  // into a stack a second time.
  if (GetInventoryItem(itemInstance.ItemId()) || !TryPlace(itemInstance)) return false;
  ItemTypeAdded.Enqueue(itemInstance.ItemTypeId(), itemInstance.Count());
  return true;
}

// Goes from the most specific place to the most general and stops at the first that accepts the
// item. It raises no ItemTypeAdded, so the constructor can move belt items without reporting them
// as gains.
bool PlayerInventoryService::TryPlace(const ItemInstance& item) {
  if (auto* inventory = FindInventoryWithStack(item)) {
    inventory->AddItem({}, item);
    return true;
  }
  if (InventoryPosition slot = _equipmentController->FindFreeSpace(item); !slot.IsNone()) {
    _equipmentController->AddItem(slot, item);
    return true;
  }
  // Only items with a BeltComponent try the belt, and the grid is asked only when the belt did not
  // take the item.
  return (item.GetComponent<BeltComponent>() && _beltController->AddToFreeSpace(item)) ||
         _gridController->AddToFreeSpace(item);
}

// Each created item is placed on its own, so a part can be added while the rest is lost. If 50 are
// created as 20, 20 and 10 and the last finds no room, 40 are added and the warning says 10 of 50.
void PlayerInventoryService::AddItemsOfTypeToPlayer(const Text& itemTypeId, int64_t count) {
  if (count <= 0) return;
  int64_t lost = 0;
  for (const ItemInstance& item : _itemsService.CreateItemsOfType(itemTypeId, count))
    if (!AddItemToPlayer(item)) lost += item.Count();
  if (lost > 0)
    _sharedLogger.WriteLogWarning(fmt::format("{} of {} \"{}\" had no room and are lost", lost, count, itemTypeId));
}

// A matching stack wins over the position, which is then ignored. False means only that the hero
// has the item already; a position that belongs to none of the inventories throws.
bool PlayerInventoryService::AddItemToSlot(const ItemInstance& itemInstance, const InventoryPosition& position) {
  if (GetInventoryItem(itemInstance.ItemId())) return false;
  if (auto* inventory = FindInventoryWithStack(itemInstance))
    inventory->AddItem({}, itemInstance);
  else if (auto* inventory = FindInventoryWith(position))
    inventory->AddItem(position, itemInstance);
  else
    throw std::invalid_argument("the hero has no inventory with such a position");
  ItemTypeAdded.Enqueue(itemInstance.ItemTypeId(), itemInstance.Count());
  return true;
}

// Takes from one stack after another until the count is reached. To remove 7 from stacks of 5 and
// 4, the first is used up, 2 are left to take, and the second keeps 2. ItemTypeRemoved is raised
// once, with the total really removed.
void PlayerInventoryService::RemoveItemTypesFromPlayer(const Text& itemTypeId, int64_t countToRemove) {
  if (itemTypeId.IsNoneOrEmpty()) throw std::invalid_argument("itemTypeId");
  int64_t removed = 0;
  for (auto* inventory : _inventories) {
    std::vector<ItemInstance> usedUp;
    for (const ItemInstance& item : std::vector(inventory->Items())) {
      int64_t left = countToRemove - removed;
      // Also keeps the clamp below valid, as its upper bound must not be less than 0.
      if (left <= 0) break;
      if (item.ItemTypeId() != itemTypeId) continue;
      removed += std::clamp<int64_t>(item.Count(), 0, left);
      if (left < item.Count())
        inventory->ChangeCount(item.Count() - left, item);
      else
        usedUp.push_back(item);
    }
    // Used-up items are removed after the loop over this inventory, each at the position it holds.
    for (const ItemInstance& item : usedUp) inventory->RemoveItem(item.Position(), item);
  }
  if (removed > 0) ItemTypeRemoved.Enqueue(itemTypeId, removed);
}

// Unlike removal by type, this takes from one item only and throws before any change when it holds
// too few. An id that the hero doesn't have is ignored.
void PlayerInventoryService::RemoveItemFromPlayer(const Text& itemId, int64_t countToRemove) {
  for (auto* inventory : _inventories) {
    auto found = std::ranges::find(inventory->Items(), itemId, &ItemInstance::ItemId);
    if (found == inventory->Items().end()) continue;
    // A copy, since removing the item can invalidate the iterator.
    ItemInstance item = *found;
    if (item.Count() < countToRemove) throw std::invalid_argument("Trying to remove more that exists! (countToRemove)");
    if (item.Count() == countToRemove)
      inventory->RemoveItem(item.Position(), item);
    else
      inventory->ChangeCount(item.Count() - countToRemove, item);
    return;
  }
}

List<Text> PlayerInventoryService::FindShortage(std::span<const PriceItem> price) const {
  List<Text> shortage;
  for (const PriceItem& entry : price) {
    // Adds up all entries of the same type, because each alone might be covered. With 100 in hand,
    // entries of 60 and 50 need 110, so the type is short; it is listed once although both entries
    // find it.
    int64_t needed = 0;
    for (const PriceItem& other : price)
      if (other.ItemType == entry.ItemType) needed += other.Count;
    if (GetItemCount(entry.ItemType) < needed && !std::ranges::count(shortage, entry.ItemType))
      shortage.push_back(entry.ItemType);
  }
  return shortage;
}

bool PlayerInventoryService::CheckPayment(std::span<const PriceItem> price) const {
  List<Text> shortage = FindShortage(price);
  if (!shortage.empty()) PaymentFailed.Enqueue(shortage);
  return shortage.empty();
}

// Doesn't check the funds: removal by type takes what is there and stops, so call CheckPayment or
// Affords first. Entries of zero or less are skipped.
void PlayerInventoryService::Pay(std::span<const PriceItem> price) {
  for (const PriceItem& entry : price)
    if (entry.Count > 0) RemoveItemTypesFromPlayer(entry.ItemType, entry.Count);
}

void PlayerInventoryService::Process(const TakeItemOperation& operation, DateTime) {
  WorldInventoryController& world = _worldInventoryService.InventoryController();
  auto found = std::ranges::find(world.Items(), operation.ItemId, &ItemInstance::ItemId);
  if (found == world.Items().end()) return;
  ItemInstance item = *found;
  // The item is added to the hero before it leaves the ground, so without room it stays where it
  // lies. The world finds it by its record, so a changed position doesn't hinder the removal
  // below.
  if (!AddItemToPlayer(item)) return ItemTakeFailed.Enqueue();
  world.RemoveItem(item);
  ItemTaken.Enqueue(item);
}

void PlayerInventoryService::Process(const UseItemOperation& operation, DateTime) {
  std::optional<ItemInstance> item;
  IInventorySharedController* owner = nullptr;
  for (auto* inventory : _inventories)
    for (const ItemInstance& candidate : inventory->Items())
      if (candidate.ItemId() == operation.ItemId) {
        item = candidate;
        owner = inventory;
      }
  if (!item) return;

  if (item->Count() > 1) {
    owner->ChangeCount(item->Count() - 1, *item);
  } else {
    // The position is noted before the removal, so that the refill goes into the slot that was
    // just emptied.
    InventoryPosition position = item->Position();
    owner->RemoveItem(position, *item);
    if (owner == _beltController.get()) RefillBelt(item->ItemTypeId(), position);
  }
  ItemTypeUsed.Enqueue(item->ItemTypeId());
}

// Moves the first grid item of the same type to the belt with its whole count. The slot must
// already be free.
void PlayerInventoryService::RefillBelt(const Text& itemTypeId, const InventoryPosition& position) {
  auto found = std::ranges::find(_gridController->Items(), itemTypeId, &ItemInstance::ItemTypeId);
  // Without the check for None, an item without a type would match any other item without one.
  if (itemTypeId.IsNone() || found == _gridController->Items().end()) return;
  ItemInstance item = *found;
  _gridController->RemoveItem(item.Position(), item);
  _beltController->AddItem(position, item);
}

IInventorySharedController* PlayerInventoryService::FindInventoryWithStack(const ItemInstance& item) const {
  // Items without a type never stack, as they would all seem to be of the same type.
  if (item.ItemTypeId().IsNone() || !item.GetComponent<StackableComponent>()) return nullptr;
  // The equipment is left out, so a gained item never joins one that is worn.
  for (IInventorySharedController* inventory :
       std::initializer_list<IInventorySharedController*>{_gridController.get(), _beltController.get()})
    if (std::ranges::find(inventory->Items(), item.ItemTypeId(), &ItemInstance::ItemTypeId) != inventory->Items().end())
      return inventory;
  return nullptr;
}

}  // namespace Backend::Shared::Services::Inventory

template struct Core::Service<Backend::Shared::Services::Inventory::PlayerInventoryService>;
