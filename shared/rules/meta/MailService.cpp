/*
 * Tracks which letters were read and claimed, and turns the contents of a letter into items for
 * the hero. The letters come from the mail source, while the profile holds only two lists of ids.
 * A claim builds all items first, checks that they fit together, and only then adds them and marks
 * the letter. Removal has to keep the source and both lists in step, since a leftover mark would
 * outlive its letter.
 */
#include "shared/rules/meta/MailService.h"

#include "core/container/Service.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/SharedContext.h"

namespace Backend::Shared::Services::Mail {

MailService::MailService(IMailService& mailSource, SharedContext& sharedContext, Inventory::ItemsService& itemsService,
                         Inventory::PlayerInventoryService& playerInventoryService,
                         LootGeneration::EquipmentGenerationService& equipmentGenerationService,
                         PlayerExperience::PlayerLevelService& playerLevelService, ProfileMailState& profileMailState,
                         OperationCallbacksQueue& operationCallbacksQueue)
    : Handles(sharedContext),
      MailRead(operationCallbacksQueue),
      RewardClaimed(operationCallbacksQueue),
      MailRemoved(operationCallbacksQueue),
      AllMailRemoved(operationCallbacksQueue),
      _mailSource(mailSource),
      _itemsService(itemsService),
      _playerInventoryService(playerInventoryService),
      _equipmentGenerationService(equipmentGenerationService),
      _playerLevelService(playerLevelService),
      _profileMailState(profileMailState) {}

bool MailService::GetMailRead(const Text& mailId) const { return Contains(_profileMailState.ReadMail, mailId); }

bool MailService::GetRewardsClaimed(const Text& mailId) const {
  return Contains(_profileMailState.ClaimedRewardsMail, mailId);
}

void MailService::Process(const ReadMailOperation& operation, DateTime) {
  // Reading a letter again adds no second id and sends no second callback.
  if (GetMailRead(operation.MailId)) return;
  _profileMailState.ReadMail.push_back(operation.MailId);
  MailRead.Enqueue(operation.MailId);
}

void MailService::Process(const ClaimMailRewardsOperation& operation, DateTime) {
  if (GetRewardsClaimed(operation.MailId)) return;
  const MailData* mail = _mailSource.GetMail(operation.MailId);
  if (!mail) return;
  // The check for space needs the finished items, so they are made before it is known whether they
  // fit.
  std::vector<ItemInstance> rewards = MakeRewards(*mail);
  if (!_playerInventoryService.EnoughSpace(rewards)) return _playerInventoryService.ItemTakeFailed.Enqueue();
  for (const ItemInstance& reward : rewards) _playerInventoryService.AddItemToPlayer(reward);
  // Marked only after the space check, so a refused letter can be claimed again later.
  _profileMailState.ClaimedRewardsMail.push_back(operation.MailId);
  RewardClaimed.Enqueue(operation.MailId);
}

// Builds the letter's fixed items first, then the random equipment, and returns the equipment
// ahead of the fixed items. Unknown types are left out, so the result may be empty. Such a letter
// is still marked as claimed.
std::vector<ItemInstance> MailService::MakeRewards(const MailData& mail) {
  std::vector<ItemInstance> items;
  for (const auto& item : mail.Items) {
    if (!item || _itemsService.SkipUnknown(*item, "a letter")) continue;
    // Several pieces of a type that doesn't stack can't share one instance, so they are created by
    // type. Stackable items, single ones and those with generated data are copied as they are.
    bool isPile = item->Count > 1 && !item->GeneratedItemData && !_itemsService.IsStackable(item->ItemTypeId);
    constexpr int64_t MostPieces = 1000;  // more than any bag holds, so such a letter can never be claimed
    if (isPile)
      std::ranges::move(_itemsService.CreateItemsOfType(item->ItemTypeId, std::min(item->Count, MostPieces)),
                        std::back_inserter(items));
    else
      items.push_back(_itemsService.CopyItemInstance(*item));
  }

  std::vector<ItemInstance> rewards;
  for (const RandomEquipmentData& random : mail.RandomEquipment) {
    if (_equipmentGenerationService.SkipUnknown(random.EquipmentSubType, "a letter")) continue;
    // Uses the player's level at the time of the claim, not of the letter's arrival. When nothing
    // is generated, the entry is dropped.
    if (auto equipment = _equipmentGenerationService.GenerateEquipment(random.Rarity, random.EquipmentSubType,
                                                                       _playerLevelService.Level()))
      rewards.push_back(_itemsService.CreateItemInstance(std::move(equipment), 1));
  }
  // Checking against the rewards gathered so far lets the first of two equal ids stay, and the
  // second gets a fresh one.
  for (const ItemInstance& item : items) {
    // The letter brings its own item ids. Of two items with the same id the hero would receive only the first.
    if (item.ItemId().IsNone() || _itemsService.IsIdTaken(item.ItemId()) ||
        std::ranges::count(rewards, item.ItemId(), &ItemInstance::ItemId))
      item.Data->ItemId = _itemsService.TakeId();
    rewards.push_back(item);
  }
  return rewards;
}

void MailService::Process(const RemoveMailOperation& operation, DateTime) {
  if (!operation.RemoveAllMail) {
    // A single letter is removed without asking whether it still holds rewards.
    _mailSource.RemoveMail(operation.MailId);
    Remove(_profileMailState.ReadMail, operation.MailId);
    Remove(_profileMailState.ClaimedRewardsMail, operation.MailId);
    MailRemoved.Enqueue(operation.MailId);
    return;
  }
  std::vector<Text> removed;
  // Goes through the read letters only, so unread ones stay. The ids are collected here because
  // the source and the claimed list need them afterwards.
  erase_if(_profileMailState.ReadMail, [&](const Text& id) {
    if (HasUnclaimedRewards(id)) return false;
    removed.push_back(id);
    return true;
  });
  // Comes after the loop, which still has to ask the source what each letter holds.
  _mailSource.RemoveMail(removed);
  // A letter that was claimed but never read stays, and must not give its rewards again.
  for (const Text& id : removed) Remove(_profileMailState.ClaimedRewardsMail, id);
  AllMailRemoved.Enqueue();
}

// A letter that the source no longer has counts as holding nothing, so removing all mail also
// clears its mark. Random equipment counts as a reward by its mere presence, whereas a letter with
// only unknown items counts as empty.
bool MailService::HasUnclaimedRewards(const Text& mailId) const {
  const MailData* mail = _mailSource.GetMail(mailId);
  if (!mail || GetRewardsClaimed(mailId)) return false;
  // Unknown items give nothing, and the letter doesn't show them.
  auto isKnown = [this](const auto& item) { return item && _itemsService.HasType(*item); };
  return !mail->RandomEquipment.empty() || std::ranges::any_of(mail->Items, isKnown);
}

}  // namespace Backend::Shared::Services::Mail

template struct Core::Service<Backend::Shared::Services::Mail::MailService>;
