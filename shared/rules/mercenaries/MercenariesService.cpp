/*
 * Keeps the hero's mercenaries: who is owned, who stands in the team, and their level, death and
 * equipment. The profile state is the record; beside it the service holds an inventory controller
 * for each mercenary whose type it could resolve, and one without a controller is left out of the
 * lists. Operations with a price first check what can refuse them, then pay, then change the state
 * and queue a callback. Team entries refer to mercenaries by id, so a mercenary has to leave the
 * team when it is deleted.
 */
#include "shared/rules/mercenaries/MercenariesService.h"

#include "core/container/Service.h"
#include "shared/rules/inventory/InventoryForecast.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/mercenaries/MercenaryPrices.h"
#include "shared/rules/Numbers.h"
#include "shared/rules/SharedContext.h"
#include "shared/rules/UnknownContent.h"

namespace Backend::Shared::Services::Mercenaries {

namespace {

/// Throws when the configuration lacks the price.
MercenaryPrices::Price Required(std::optional<MercenaryPrices::Price> price, std::string_view action,
                                const Text& subject) {
  if (!price) throw std::out_of_range(fmt::format("there is no price for the {} of {}", action, subject));
  return *std::move(price);
}

}  // namespace

MercenariesService::MercenariesService(ProfileMercenariesState& profileMercenariesState, SharedContext& sharedContext,
                                       OperationCallbacksQueue& operationCallbacksQueue, RandomService& randomService,
                                       const MercenariesConfig& mercenariesConfig,
                                       Inventory::ItemsService& itemsService,
                                       Inventory::PlayerInventoryService& playerInventoryService,
                                       const PlayerInventoryConfig& playerInventoryConfig,
                                       Inventory::InventoriesService& inventoriesService,
                                       const UnitsConfig& unitsConfig, ISharedLogger& sharedLogger)
    : Handles(sharedContext),
      MercenarySummoned(operationCallbacksQueue),
      MercenaryRemoved(operationCallbacksQueue),
      MercenaryOfTypeRemoved(operationCallbacksQueue),
      MercenaryAddedToTeam(operationCallbacksQueue),
      MercenaryRemovedFromTeam(operationCallbacksQueue),
      MercenaryUpgraded(operationCallbacksQueue),
      MercenaryDied(operationCallbacksQueue),
      MercenaryRevived(operationCallbacksQueue),
      SlotAdded(operationCallbacksQueue),
      _state(profileMercenariesState),
      _operationCallbacksQueue(operationCallbacksQueue),
      _randomService(randomService),
      _mercenariesConfig(mercenariesConfig),
      _itemsService(itemsService),
      _playerInventoryService(playerInventoryService),
      _playerInventoryConfig(playerInventoryConfig),
      _inventoriesService(inventoriesService),
      _unitsConfig(unitsConfig),
      _sharedLogger(sharedLogger) {
  // The controllers are not part of the profile, so they are rebuilt here from the saved
  // mercenaries. One whose type or unit is not configured gets no controller but stays in the
  // profile, so it can come back once its type is configured again.
  for (MercenaryState& mercenary : _state.Mercenaries) {
    auto* config = Find(_mercenariesConfig.Data, &MercenaryConfig::Id, mercenary.MercenaryType);
    auto* unit = config ? Find(_unitsConfig.Data, &UnitData::UnitType, config->UnitType) : nullptr;
    if (unit) {
      AddInventory(mercenary, unit->Female);
    } else {
      WarnOfSkipped(sharedLogger, "mercenary type", mercenary.MercenaryType, "the profile");
    }
  }
  // A mercenary of an unknown type must not occupy a team slot invisibly.
  erase_if(_state.Team, [&](const MercenaryTeamState& member) { return !_inventories.contains(member.Id); });
  // Runs after the team has been cleaned up, so that places held by unknown mercenaries are free
  // again.
  if (!_state.StartMercenariesReceived) GiveStartMercenaries();
}

void MercenariesService::GiveStartMercenaries() {
  for (const StartMercenaryConfig& start : _mercenariesConfig.StartMercenaries) {
    auto* config = Find(_mercenariesConfig.Data, &MercenaryConfig::Id, start.MercenaryTypeId);
    if (!config) {
      WarnOfSkipped(_sharedLogger, "mercenary type", start.MercenaryTypeId, "the start mercenaries");
      continue;
    }
    // A type that lacks its unit or one of its start items is not given at all, rather than given
    // in part.
    if (SkipIncomplete(*config)) continue;
    Text id = AddMercenary(config->Id, nullptr);
    // The configuration counts slots from 1 and the team from 0, so slot number 1 becomes index 0.
    // If that place is taken or no slot is free, the mercenary is still owned but stays outside
    // the team.
    int32_t slot = start.SlotNumber - 1;
    if (HasFreeSlots() && !Find(_state.Team, &MercenaryTeamState::SlotIndex, slot)) _state.Team.push_back({id, slot});
  }
  // Set even when some entries were skipped: those are not handed out at a later start.
  _state.StartMercenariesReceived = true;
}

std::vector<OwnedMercenary> MercenariesService::Mercenaries() const {
  std::vector<OwnedMercenary> mercenaries;
  for (const MercenaryState& mercenary : _state.Mercenaries)
    if (_inventories.contains(mercenary.Id))
      mercenaries.push_back({mercenary.Id, mercenary.MercenaryType, mercenary.Level, mercenary.Dead});
  return mercenaries;
}

std::vector<TeamMember> MercenariesService::Team() const {
  std::vector<TeamMember> team;
  for (const MercenaryTeamState& member : _state.Team) {
    // Relies on each team id having a mercenary in the profile. The constructor drops the members
    // without a controller, and a sale removes the member together with its mercenary.
    const MercenaryState& mercenary = GetState(member.Id);
    team.push_back({{member.Id, mercenary.MercenaryType, mercenary.Level, mercenary.Dead}, member.SlotIndex});
  }
  return team;
}

std::optional<int32_t> MercenariesService::SlotOf(const Text& mercenaryId) const {
  auto* member = Find(_state.Team, &MercenaryTeamState::Id, mercenaryId);
  return member ? std::optional(member->SlotIndex) : std::nullopt;
}

bool MercenariesService::HasFreeSlotForMercenary(const Text& mercenaryId) const {
  // A mercenary already in the team can move even when the team is full, because it gives up its
  // own slot.
  return HasFreeSlots() || Find(_state.Team, &MercenaryTeamState::Id, mercenaryId);
}

MercenaryInventoryController& MercenariesService::GetMercenaryInventory(const Text& mercenaryId) const {
  return *_inventories.at(mercenaryId);
}

bool MercenariesService::SkipIncomplete(const MercenaryConfig& config) const {
  const std::string source = fmt::format("the mercenary type \"{}\"", config.Id);
  if (!Find(_unitsConfig.Data, &UnitData::UnitType, config.UnitType)) {
    WarnOfSkipped(_sharedLogger, "unit type", config.UnitType, source);
    return true;
  }
  // Stops at the first unknown item type, so further ones of the same mercenary are not logged in
  // this call.
  return std::ranges::any_of(config.StartItemsTypes,
                             [&](const Text& type) { return _itemsService.SkipUnknown(type, source); });
}

Text MercenariesService::AddMercenary(const Text& selectedMercenaryId, const Text& purchaseCurrencyItemType) {
  const MercenaryConfig& config = Get(_mercenariesConfig.Data, &MercenaryConfig::Id, selectedMercenaryId);
  const UnitData& unit = Get(_unitsConfig.Data, &UnitData::UnitType, config.UnitType);

  MercenaryState mercenary;
  // Takes new numbers until the id is unused. If the profile already holds the id built from the
  // next number, that number is passed over.
  do {
    mercenary.Id = Text(fmt::format("mercenary_{}", TakeNumber(_state.LastMercenaryIndex)));
  } while (Find(_state.Mercenaries, &MercenaryState::Id, mercenary.Id));
  mercenary.MercenaryType = config.Id;
  mercenary.Level = 1;
  MercenaryInventoryController& inventory = AddInventory(mercenary, unit.Female);
  for (const Text& itemType : config.StartItemsTypes)
    for (const ItemInstance& item : _itemsService.CreateItemsOfType(itemType, 1)) inventory.AddItem(item);

  // The list receives a copy, but its Inventory pointer leads to the same object the controller
  // works on, so the start items are in the profile too. Storing the copy before AddInventory
  // would leave it without an inventory.
  _state.Mercenaries.push_back(mercenary);
  MercenarySummoned.Enqueue(mercenary.Id, purchaseCurrencyItemType);
  return mercenary.Id;
}

void MercenariesService::Process(const AddMercenaryToTeamOperation& operation, DateTime) {
  const MercenaryState& mercenary = GetState(operation.MercenaryId);
  GetMercenaryInventory(mercenary.Id);  // throws for a mercenary of an unknown type
  const Text& id = mercenary.Id;
  int32_t slot = operation.SlotIndex;
  if (slot < 0 || slot >= PlacesCount) throw std::out_of_range(fmt::format("the team has no place {}", slot));
  auto* occupant = Find(_state.Team, &MercenaryTeamState::SlotIndex, slot);
  // An empty place needs a free slot unless the mercenary is already in the team. An occupied
  // place needs none, because its occupant leaves.
  if (!occupant && !HasFreeSlotForMercenary(id)) return;

  // Copies the id, because the occupant pointer leads into the list that RemoveFromTeam erases
  // from.
  Text displaced = occupant ? occupant->Id : Text();
  if (occupant) RemoveFromTeam(displaced);
  std::optional<int32_t> previousSlot = RemoveFromTeam(id);
  // Two members swap places: with A in 0 and B in 2, moving A to 2 sends B to 0. If A came from
  // outside the team, B simply leaves it. If A already stands in the wanted place, it is its own
  // occupant: the first removal takes it out, the second finds nothing, and it is added back once.
  if (!displaced.IsNoneOrEmpty() && previousSlot) AddToTeam(displaced, *previousSlot);
  AddToTeam(id, slot);
}

void MercenariesService::Process(const RemoveMercenaryFromTeamOperation& operation, DateTime) {
  RemoveFromTeam(operation.Id);
}

void MercenariesService::Process(const BuyMercenaryOperation& operation, DateTime) {
  const Text& summonItem = operation.PurchaseCurrencyItemType;
  const auto price = Required(MercenaryPrices(_mercenariesConfig).Summon(summonItem), "use", summonItem);
  if (!_playerInventoryService.CheckPayment(price)) return;

  std::vector<MercenaryConfig> candidates;
  // Only types sold for this item take part, and a weight of zero keeps a type out of the summons
  // altogether.
  for (const MercenaryConfig& config : _mercenariesConfig.Data)
    if (config.PriceItemType == summonItem && config.Weight > Decimal() && !SkipIncomplete(config))
      candidates.push_back(config);
  // Leaves before the payment, so a summon that can yield nothing costs nothing.
  if (candidates.empty()) return;

  _playerInventoryService.Pay(price);
  AddMercenary(_randomService.DrawByWeight(candidates, &MercenaryConfig::Weight).Id, summonItem);
}

void MercenariesService::Process(const SellMercenaryOperation& operation, DateTime) {
  // A copy, not a reference, because the entry is erased below while its id, type and level are
  // still needed for the callbacks.
  const MercenaryState mercenary = GetState(operation.Id);
  const MercenaryConfig& config = GetConfig(mercenary);
  // Only the first item of the compensation is paid out.
  const PriceItem compensation =
      Required(MercenaryPrices(_mercenariesConfig).Compensation(config, mercenary.Level), "sacrifice", mercenary.Id)
          .front();
  GetMercenaryInventory(mercenary.Id);  // throws for a mercenary of an unknown type
  // Items are compared by type, so anything of a start item type is lost with the mercenary, and
  // the rest goes back to the player.
  std::vector<ItemInstance> returned;
  // Read from the profile, because an item whose position is unknown is not in the controller's list.
  for (const auto& item : mercenary.Inventory->EquipmentInventory->Items)
    if (std::ranges::find(config.StartItemsTypes, item->ItemTypeId) == config.StartItemsTypes.end())
      returned.push_back(_itemsService.CreateItemInstance(item));
  // Nothing has been changed up to this point, so a full inventory refuses the sale and leaves the
  // mercenary as it was.
  if (!HasRoomFor(returned, compensation)) return _playerInventoryService.ItemTakeFailed.Enqueue();

  RemoveFromTeam(mercenary.Id);
  _inventoriesService.UnregisterUnitInventories(mercenary.Id);
  erase_if(_state.Mercenaries, [&](const MercenaryState& other) { return other.Id == mercenary.Id; });
  MercenaryRemoved.Enqueue(mercenary.Id);
  MercenaryOfTypeRemoved.Enqueue(mercenary.MercenaryType, mercenary.Level);
  for (const ItemInstance& item : returned) _playerInventoryService.GridController().AddToFreeSpace(item);
  _playerInventoryService.AddItemsOfTypeToPlayer(compensation.ItemType, compensation.Count);
}

bool MercenariesService::HasRoomFor(std::span<const ItemInstance> items, const PriceItem& compensation) {
  Inventory::InventoryForecast forecast(_playerInventoryService, _itemsService);
  auto& backpack = _playerInventoryService.GridController();
  // The returned items are tried before the compensation, and the check ends at the first one that
  // does not fit.
  return std::ranges::all_of(items, [&](const ItemInstance& item) { return backpack.TryAllocateFreeSpace(item); }) &&
         forecast.TryAddItemsOfType(compensation.ItemType, compensation.Count);
}

void MercenariesService::Process(const UpgradeMercenaryOperation& operation, DateTime) {
  MercenaryState& mercenary = GetState(operation.Id);
  const MercenaryConfig& config = GetConfig(mercenary);
  if (mercenary.Level >= config.MaxLevel) return;
  // The price is looked up by the current level, so going from level 3 to 4 costs what is
  // configured for 3.
  const auto price =
      Required(MercenaryPrices(_mercenariesConfig).Upgrade(config, mercenary.Level), "upgrade", mercenary.Id);
  if (!_playerInventoryService.CheckPayment(price)) return;
  _playerInventoryService.Pay(price);
  // The level is raised before it is passed on, so the callback receives the new one.
  MercenaryUpgraded.Enqueue(mercenary.Id, ++mercenary.Level);
}

void MercenariesService::Process(const MercenaryDiedOperation& operation, DateTime) {
  MercenaryState& mercenary = GetState(operation.Id);
  // Death changes only this flag: the mercenary keeps its place in the team, its level and its
  // items.
  mercenary.Dead = true;
  MercenaryDied.Enqueue(mercenary.Id);
}

void MercenariesService::Process(const ReviveMercenaryOperation& operation, DateTime) {
  MercenaryState& mercenary = GetState(operation.Id);
  // Reviving a living mercenary does nothing and costs nothing.
  if (!mercenary.Dead) return;
  const auto price = Required(MercenaryPrices(_mercenariesConfig).Revive(GetConfig(mercenary), mercenary.Level),
                              "revival", mercenary.Id);
  if (!_playerInventoryService.CheckPayment(price)) return;
  _playerInventoryService.Pay(price);
  mercenary.Dead = false;
  MercenaryRevived.Enqueue(mercenary.Id);
}

void MercenariesService::Process(const BuyMercenarySlotOperation&, DateTime) {
  const auto price = MercenaryPrices(_mercenariesConfig).NextSlot(SlotsCount());
  // A missing price is not an error here, unlike in the other purchases: without one, no further
  // slot can be bought.
  if (!price || !_playerInventoryService.CheckPayment(*price)) return;
  _playerInventoryService.Pay(*price);
  SlotAdded.Enqueue(++_state.SlotsCount);
}

MercenaryInventoryController& MercenariesService::AddInventory(MercenaryState& mercenary, bool female) {
  // A mercenary without a saved inventory gets an empty one, which the state and the controller
  // then share.
  if (!mercenary.Inventory) mercenary.Inventory = std::make_shared<MercenaryInventory>();
  auto& inventory = _inventories[mercenary.Id];
  inventory = std::make_unique<MercenaryInventoryController>(_itemsService, mercenary.Inventory,
                                                             _operationCallbacksQueue, _playerInventoryConfig, female);
  _inventoriesService.RegisterUnitInventory(mercenary.Id, inventory->EquipmentController());
  return *inventory;
}

MercenaryState& MercenariesService::GetState(const Text& mercenaryId) const {
  // The result can be changed although the method is const, because the state is held by
  // reference. Do not keep it across an addition to or a removal from the list.
  return Get(_state.Mercenaries, &MercenaryState::Id, mercenaryId);
}

const MercenaryConfig& MercenariesService::GetConfig(const MercenaryState& mercenary) const {
  return Get(_mercenariesConfig.Data, &MercenaryConfig::Id, mercenary.MercenaryType);
}

void MercenariesService::AddToTeam(const Text& mercenaryId, int32_t slotIndex) {
  // Checks neither the place nor the mercenary: the caller must have cleared both, or the team
  // would hold duplicates.
  _state.Team.push_back({mercenaryId, slotIndex});
  MercenaryAddedToTeam.Enqueue(mercenaryId, slotIndex);
}

std::optional<int32_t> MercenariesService::RemoveFromTeam(const Text& mercenaryId) {
  auto member = std::ranges::find(_state.Team, mercenaryId, &MercenaryTeamState::Id);
  // Not being in the team is no error: there is no callback, and the empty result tells the caller
  // that no slot was given up.
  if (member == _state.Team.end()) return {};
  // Copied before the erase, since the callback and the result still need the id and the slot.
  MercenaryTeamState removed = *member;
  _state.Team.erase(member);
  MercenaryRemovedFromTeam.Enqueue(removed.Id, removed.SlotIndex);
  return removed.SlotIndex;
}

}  // namespace Backend::Shared::Services::Mercenaries

template struct Core::Service<Backend::Shared::Services::Mercenaries::MercenariesService>;
