#pragma once
#include "shared/rules/hero/PlayerLevelService.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "shared/rules/meta/IMailService.h"

namespace Backend::Shared::Services::Mail {

/// Stores which letters the player has read and claimed. The letters themselves are not in the profile.
class MailService : public Handles<ReadMailOperation, ClaimMailRewardsOperation, RemoveMailOperation> {
public:
  MailService(IMailService& mailSource, SharedContext& sharedContext, Inventory::ItemsService& itemsService,
              Inventory::PlayerInventoryService& playerInventoryService,
              LootGeneration::EquipmentGenerationService& equipmentGenerationService,
              PlayerExperience::PlayerLevelService& playerLevelService, ProfileMailState& profileMailState,
              OperationCallbacksQueue& operationCallbacksQueue);

  OperationCallback<Text> MailRead;
  OperationCallback<Text> RewardClaimed;
  OperationCallback<Text> MailRemoved;
  OperationCallback<> AllMailRemoved;

  bool GetMailRead(const Text& mailId) const;
  bool GetRewardsClaimed(const Text& mailId) const;

  void Process(const ReadMailOperation& operation, DateTime utcTime) override;

  /// Gives everything that the letter holds, or nothing when it does not all fit. Equipment in it is generated anew for
  /// each attempt, so even a refused one consumes random numbers and ids.
  void Process(const ClaimMailRewardsOperation& operation, DateTime utcTime) override;

  /// Removes one letter with whatever it still holds, or all that were read and hold nothing more.
  void Process(const RemoveMailOperation& operation, DateTime utcTime) override;

private:
  std::vector<ItemInstance> MakeRewards(const MailData& mail);
  bool HasUnclaimedRewards(const Text& mailId) const;

  IMailService& _mailSource;
  Inventory::ItemsService& _itemsService;
  Inventory::PlayerInventoryService& _playerInventoryService;
  LootGeneration::EquipmentGenerationService& _equipmentGenerationService;
  PlayerExperience::PlayerLevelService& _playerLevelService;
  ProfileMailState& _profileMailState;
};

}  // namespace Backend::Shared::Services::Mail
