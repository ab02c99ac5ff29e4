#pragma once
#include "shared/data/configs/MercenariesConfigs.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "shared/rules/mercenaries/MercenaryInventoryController.h"

namespace Backend::Shared::Services::Mercenaries {

/// A snapshot of a mercenary's state, for the client.
struct OwnedMercenary {
  Text Id;
  Text MercenaryType;
  int32_t Level;
  bool Dead;
};

/// A mercenary in the team.
struct TeamMember : OwnedMercenary {
  int32_t SlotIndex;
};

/// The hero's mercenaries: which he owns, which team slot each is in, and what each wears.
class MercenariesService : public Handles<AddMercenaryToTeamOperation, RemoveMercenaryFromTeamOperation,
                                          BuyMercenaryOperation, SellMercenaryOperation, UpgradeMercenaryOperation,
                                          MercenaryDiedOperation, ReviveMercenaryOperation, BuyMercenarySlotOperation> {
public:
  static constexpr int32_t PlacesCount = 6;  // in the formation; SlotsCount says how many may be taken

  MercenariesService(ProfileMercenariesState& profileMercenariesState, SharedContext& sharedContext,
                     OperationCallbacksQueue& operationCallbacksQueue, RandomService& randomService,
                     const MercenariesConfig& mercenariesConfig, Inventory::ItemsService& itemsService,
                     Inventory::PlayerInventoryService& playerInventoryService,
                     const PlayerInventoryConfig& playerInventoryConfig,
                     Inventory::InventoriesService& inventoriesService, const UnitsConfig& unitsConfig,
                     ISharedLogger& sharedLogger);

  /// The mercenary's id, and the summon item, which is none for a start mercenary.
  OperationCallback<Text, Text> MercenarySummoned;
  OperationCallback<Text> MercenaryRemoved;
  OperationCallback<Text, int32_t> MercenaryOfTypeRemoved;    // kind and level
  OperationCallback<Text, int32_t> MercenaryAddedToTeam;      // mercenary and slot
  OperationCallback<Text, int32_t> MercenaryRemovedFromTeam;  // mercenary and slot
  OperationCallback<Text, int32_t> MercenaryUpgraded;         // mercenary and new level
  OperationCallback<Text> MercenaryDied;
  OperationCallback<Text> MercenaryRevived;
  OperationCallback<int32_t> SlotAdded;

  std::vector<OwnedMercenary> Mercenaries() const;
  std::vector<TeamMember> Team() const;
  /// The team slot, or none for a mercenary in the reserve.
  std::optional<int32_t> SlotOf(const Text& mercenaryId) const;
  int32_t SlotsCount() const { return _state.SlotsCount; }
  bool HasFreeSlots() const { return int32_t(_state.Team.size()) < SlotsCount(); }
  bool HasFreeSlotForMercenary(const Text& mercenaryId) const;
  MercenaryInventoryController& GetMercenaryInventory(const Text& mercenaryId) const;

  /// Adds a new mercenary of this type to the reserve and returns his id.
  Text AddMercenary(const Text& selectedMercenaryId, const Text& purchaseCurrencyItemType);

  /// The slot's previous occupant swaps places with the mercenary, or goes to the reserve.
  void Process(const AddMercenaryToTeamOperation& operation, DateTime utcTime) override;
  void Process(const RemoveMercenaryFromTeamOperation& operation, DateTime utcTime) override;
  void Process(const BuyMercenaryOperation& operation, DateTime utcTime) override;

  /// Sacrifices the mercenary for a compensation. He keeps his start items, and the backpack gets what else he wears.
  void Process(const SellMercenaryOperation& operation, DateTime utcTime) override;
  void Process(const UpgradeMercenaryOperation& operation, DateTime utcTime) override;
  void Process(const MercenaryDiedOperation& operation, DateTime utcTime) override;
  void Process(const ReviveMercenaryOperation& operation, DateTime utcTime) override;
  void Process(const BuyMercenarySlotOperation& operation, DateTime utcTime) override;

private:
  void GiveStartMercenaries();
  /// Whether the backpack has room for the items, and the hero for the compensation as well.
  bool HasRoomFor(std::span<const ItemInstance> items, const PriceItem& compensation);
  /// Whether the type's unit or one of its start items is unknown, in which case it logs a warning. Without this
  /// check a summon would be paid for and then throw.
  bool SkipIncomplete(const MercenaryConfig& config) const;
  MercenaryInventoryController& AddInventory(MercenaryState& mercenary, bool female);
  MercenaryState& GetState(const Text& mercenaryId) const;
  const MercenaryConfig& GetConfig(const MercenaryState& mercenary) const;
  void AddToTeam(const Text& mercenaryId, int32_t slotIndex);

  /// Returns the slot that became free, or nothing when the mercenary was in the reserve.
  std::optional<int32_t> RemoveFromTeam(const Text& mercenaryId);

  ProfileMercenariesState& _state;
  OperationCallbacksQueue& _operationCallbacksQueue;
  RandomService& _randomService;
  const MercenariesConfig& _mercenariesConfig;
  Inventory::ItemsService& _itemsService;
  Inventory::PlayerInventoryService& _playerInventoryService;
  const PlayerInventoryConfig& _playerInventoryConfig;
  Inventory::InventoriesService& _inventoriesService;
  const UnitsConfig& _unitsConfig;
  ISharedLogger& _sharedLogger;

  // Includes sacrificed mercenaries: the client uses their inventories until it gets MercenaryRemoved.
  std::map<Text, std::unique_ptr<MercenaryInventoryController>> _inventories;
};

}  // namespace Backend::Shared::Services::Mercenaries
