#pragma once
#include "shared/data/configs/MercenariesConfigs.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "shared/rules/mercenaries/MercenaryInventoryController.h"

namespace Backend::Shared::Services::Mercenaries {

/// A mercenary as others see him.
struct OwnedMercenary {
  Text Id;
  Text MercenaryType;
  int32_t Level;
  bool Dead;
};

/// One who stands in the team.
struct TeamMember : OwnedMercenary {
  int32_t SlotIndex;
};

/// The hero's mercenaries: who serves him, who stands in which place of the team, and what each one wears.
class MercenariesService : public Handles<AddMercenaryToTeamOperation, RemoveMercenaryFromTeamOperation,
                                          BuyMercenaryOperation, SellMercenaryOperation, UpgradeMercenaryOperation,
                                          MercenaryDiedOperation, ReviveMercenaryOperation, BuyMercenarySlotOperation> {
public:
  MercenariesService(ProfileMercenariesState& profileMercenariesState, SharedContext& sharedContext,
                     OperationCallbacksQueue& operationCallbacksQueue, RandomService& randomService,
                     const MercenariesConfig& mercenariesConfig, Inventory::ItemsService& itemsService,
                     Inventory::PlayerInventoryService& playerInventoryService,
                     const PlayerInventoryConfig& playerInventoryConfig,
                     Inventory::InventoriesService& inventoriesService, const UnitsConfig& unitsConfig,
                     ISharedLogger& sharedLogger);

  /// The mercenary, and the summon item that called him, or none for those of the beginning.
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
  /// The place in the team, or none for one who is in reserve.
  std::optional<int32_t> SlotOf(const Text& mercenaryId) const;
  int32_t SlotsCount() const { return _state.SlotsCount; }
  bool HasFreeSlots() const { return int32_t(_state.Team.size()) < SlotsCount(); }
  bool HasFreeSlotForMercenary(const Text& mercenaryId) const;
  MercenaryInventoryController& GetMercenaryInventory(const Text& mercenaryId) const;

  /// A new mercenary of the kind joins the reserve. Gives his id.
  Text AddMercenary(const Text& selectedMercenaryId, const Text& purchaseCurrencyItemType);

  /// Whoever stood in the slot changes places with the mercenary, or goes to the reserve.
  void Process(const AddMercenaryToTeamOperation& operation, DateTime utcTime) override;
  void Process(const RemoveMercenaryFromTeamOperation& operation, DateTime utcTime) override;
  void Process(const BuyMercenaryOperation& operation, DateTime utcTime) override;

  /// Sacrifices the mercenary, with all that he wears, for a compensation.
  void Process(const SellMercenaryOperation& operation, DateTime utcTime) override;
  void Process(const UpgradeMercenaryOperation& operation, DateTime utcTime) override;
  void Process(const MercenaryDiedOperation& operation, DateTime utcTime) override;
  void Process(const ReviveMercenaryOperation& operation, DateTime utcTime) override;
  void Process(const BuyMercenarySlotOperation& operation, DateTime utcTime) override;

private:
  void GiveStartMercenaries(ISharedLogger& sharedLogger);
  /// Whether the game has all that a mercenary of the kind brings along. Another one would be paid and never come.
  bool CanCome(const MercenaryConfig& config) const;
  MercenaryInventoryController& AddInventory(MercenaryState& mercenary, bool female);
  MercenaryState& GetState(const Text& mercenaryId) const;
  const MercenaryConfig& GetConfig(const MercenaryState& mercenary) const;
  void AddToTeam(const Text& mercenaryId, int32_t slotIndex);

  /// Gives the slot that became free, or nothing when the mercenary was in the reserve.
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

  // Those who were dismissed keep theirs: the client looks at it until it hears of their end.
  std::map<Text, std::unique_ptr<MercenaryInventoryController>> _inventories;
};

}  // namespace Backend::Shared::Services::Mercenaries
