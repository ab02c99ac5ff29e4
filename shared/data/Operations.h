#pragma once
#include "engine/base/Maps.h"
#include "engine/base/TypeList.h"
#include "shared/data/Items.h"

namespace Backend::Shared::Services {

/// The key of an operation in the protocol. 30 is unused.
enum class SharedOperationType {
  ChangeNickname,
  TakeItem,
  DragItem,
  TakeStartItems,
  UseItem,
  BuyItem,
  SellItem,
  EnemyDied,
  OpenChest,
  ClearWorldItems,
  GetUnitDrop,
  DistributeStatPoint,
  SetSkillSlot,
  LearnSkill,
  LevelUpSkill,
  AddMercenaryToTeam,
  RemoveMercenaryFromTeam,
  BuyMercenary,
  RemoveMercenary,
  UpgradeMercenary,
  MercenaryDied,
  ReviveMercenary,
  BuyMercenarySlot,
  TownPortalEntered,
  TownPortalClosed,
  SpawnDungeonItems,
  ProcessQuestObjectiveProgress,
  RefreshDailyQuests,
  ClaimQuestReward,
  StartDailyQuest,
  RefreshBattlePassSeason = 31,
  ClaimBattlePassReward,
  DebugEquipmentGeneration,
  AddSeasonPointsTest,
  ReadMail,
  EnterArena,
  CompleteArena,
  ClaimMailRewards,
  RemoveMail,
  CompleteDungeon,
  DebugExperience,
};

}  // namespace Backend::Shared::Services

/// Everything that a player can do to the profile. The client applies an operation at once and sends it; the server
/// applies the same record with the same rules.
namespace Backend::Shared::Operations {

using Network::Shared::Configs::Items::Positions::InventoryPosition;
using Network::Shared::Configs::Math::Vector3Network;
using Services::SharedOperationType;

/// Sets the player's name.
struct ChangeNicknameOperation {
  static constexpr auto Key = SharedOperationType::ChangeNickname;

  Text Nickname;
  RECORD(Nickname)
};

/// Picks up an item from the ground.
struct TakeItemOperation {
  static constexpr auto Key = SharedOperationType::TakeItem;

  Text ItemId;
  RECORD(ItemId)
};

/// Moves, swaps or stacks an item between the inventories of the hero and his mercenaries, or drops it to the ground.
struct DragItemOperation {
  static constexpr auto Key = SharedOperationType::DragItem;

  InventoryPosition StartPosition;
  InventoryPosition EndPosition;
  Text StartUnit;
  Text EndUnit;
  RECORD(StartPosition, EndPosition, StartUnit, EndUnit)
};

/// Gives the start items, once.
struct ReceiveStartItemsOperation {
  static constexpr auto Key = SharedOperationType::TakeStartItems;
  RECORD()
};

/// Uses one piece of an item.
struct UseItemOperation {
  static constexpr auto Key = SharedOperationType::UseItem;

  Text ItemId;
  RECORD(ItemId)
};

/// Buys a merchant's product.
struct BuyItemOperation {
  static constexpr auto Key = SharedOperationType::BuyItem;

  Text ProductMainItemId;
  Text UnitOwnerId;  // the merchant
  InventoryPosition TargetSlot;
  RECORD(ProductMainItemId, UnitOwnerId, TargetSlot)
};

/// Sells an item for its price.
struct SellItemOperation {
  static constexpr auto Key = SharedOperationType::SellItem;

  Text ItemId;
  RECORD(ItemId)
};

/// Reports a killed enemy, whose experience the hero gains.
struct EnemyDiedOperation {
  static constexpr auto Key = SharedOperationType::EnemyDied;

  Text UnitId;
  Text UnitTypeId;
  RECORD(UnitId, UnitTypeId)
};

/// Drops a chest's loot.
struct OpenChestOperation {
  static constexpr auto Key = SharedOperationType::OpenChest;

  Text ChestId;
  Text ChestTypeId;
  Vector3Network Position;
  Vector3Network RotationEuler;
  RECORD(ChestId, ChestTypeId, Position, RotationEuler)
};

/// Clears the ground.
struct ClearWorldItemsOperation {
  static constexpr auto Key = SharedOperationType::ClearWorldItems;
  RECORD()
};

/// Drops a killed unit's loot.
struct GetUnitDropOperation {
  static constexpr auto Key = SharedOperationType::GetUnitDrop;

  Text UnitType;
  Vector3Network Position;
  Vector3Network RotationEuler;
  RECORD(UnitType, Position, RotationEuler)
};

/// Spends one free stat point.
struct DistributeStatPoint {
  static constexpr auto Key = SharedOperationType::DistributeStatPoint;

  Network::Shared::Configs::Stats::StatId StatId{};
  RECORD(StatId)
};

/// Puts a learned skill into a slot.
struct SetSkillSlotOperation {
  static constexpr auto Key = SharedOperationType::SetSkillSlot;

  Text SkillId;
  int32_t SlotIndex = 0;
  RECORD(SkillId, SlotIndex)
};

/// Learns a skill for a free skill point.
struct LearnSkillOperation {
  static constexpr auto Key = SharedOperationType::LearnSkill;

  Text SkillId;
  RECORD(SkillId)
};

/// Raises a skill by one level for a free skill point.
struct LevelUpSkillOperation {
  static constexpr auto Key = SharedOperationType::LevelUpSkill;

  Text SkillId;
  RECORD(SkillId)
};

/// Puts a mercenary into a team slot.
struct AddMercenaryToTeamOperation {
  static constexpr auto Key = SharedOperationType::AddMercenaryToTeam;

  Text MercenaryId;
  int32_t SlotIndex = 0;
  RECORD(MercenaryId, SlotIndex)
};

/// Takes a mercenary out of the team.
struct RemoveMercenaryFromTeamOperation {
  static constexpr auto Key = SharedOperationType::RemoveMercenaryFromTeam;

  Text Id;
  RECORD(Id)
};

/// Summons a mercenary for the given currency.
struct BuyMercenaryOperation {
  static constexpr auto Key = SharedOperationType::BuyMercenary;

  Text PurchaseCurrencyItemType;
  RECORD(PurchaseCurrencyItemType)
};

/// Sacrifices a mercenary for its compensation.
struct SellMercenaryOperation {
  static constexpr auto Key = SharedOperationType::RemoveMercenary;

  Text Id;
  RECORD(Id)
};

/// Raises a mercenary by one level for its price.
struct UpgradeMercenaryOperation {
  static constexpr auto Key = SharedOperationType::UpgradeMercenary;

  Text Id;
  RECORD(Id)
};

/// Marks a mercenary dead.
struct MercenaryDiedOperation {
  static constexpr auto Key = SharedOperationType::MercenaryDied;

  Text Id;
  RECORD(Id)
};

/// Revives a mercenary for its price.
struct ReviveMercenaryOperation {
  static constexpr auto Key = SharedOperationType::ReviveMercenary;

  Text Id;
  RECORD(Id)
};

/// Buys the next team slot.
struct BuyMercenarySlotOperation {
  static constexpr auto Key = SharedOperationType::BuyMercenarySlot;
  RECORD()
};

/// A living enemy in the dungeon that the hero leaves.
struct SpawnedEnemyData {
  Text UnitId;
  Text UnitTypeId;
  Text AIType;
  Vector3Network Position;
  int32_t Health = 0;
  RECORD(UnitId, UnitTypeId, AIType, Position, Health)
};

/// An enemy that has not spawned yet.
struct ScheduledEnemyData {
  Text UnitId;
  Text UnitTypeId;
  Text AIType;
  Vector3Network Position;
  RECORD(UnitId, UnitTypeId, AIType, Position)
};

/// An explored area of the dungeon's map, by its column and row.
struct ExploredArea {
  int32_t X = 0;
  int32_t Y = 0;
  RECORD(X, Y)
};

/// Saves the dungeon that the hero leaves through a town portal.
struct TownPortalEnteredOperation {
  static constexpr auto Key = SharedOperationType::TownPortalEntered;

  List<SpawnedEnemyData> Units = nullptr;
  List<ScheduledEnemyData> ScheduledUnits = nullptr;
  Vector3Network Position;
  int32_t DungeonSeed = 0;
  Text DungeonId;
  List<ExploredArea> ExploredAreas = nullptr;
  RECORD(Units, ScheduledUnits, Position, DungeonSeed, DungeonId, ExploredAreas)
};

/// Discards the saved dungeon.
struct TownPortalClosedOperation {
  static constexpr auto Key = SharedOperationType::TownPortalClosed;
  RECORD()
};

/// Puts items on the ground, each at its own drop position.
struct SpawnDungeonItemsOperation {
  static constexpr auto Key = SharedOperationType::SpawnDungeonItems;

  List<std::shared_ptr<Network::Shared::Configs::Items::ItemInstanceData>> Items = nullptr;
  RECORD(Items)
};

/// Advances the quest objectives that this event matches.
struct ProcessQuestObjectiveProgressOperation {
  static constexpr auto Key = SharedOperationType::ProcessQuestObjectiveProgress;

  Text ObjectiveType;
  int64_t Count = 0;
  SortedMap<std::string, int64_t> NumberParameters = nullptr;
  SortedMap<std::string, Text> TextParameters = nullptr;
  SortedMap<std::string, bool> LogicParameters = nullptr;
  RECORD(ObjectiveType, Count, NumberParameters, TextParameters, LogicParameters)
};

/// Picks new random daily quests when they are due, or earlier for a price.
struct RefreshDailyQuestsOperation {
  static constexpr auto Key = SharedOperationType::RefreshDailyQuests;

  bool AllowPurchase = false;
  RECORD(AllowPurchase)
};

/// Takes a completed quest's reward.
struct ClaimQuestRewardOperation {
  static constexpr auto Key = SharedOperationType::ClaimQuestReward;

  Text QuestId;
  RECORD(QuestId)
};

/// Starts one of the daily quests on offer.
struct StartDailyQuestOperation {
  static constexpr auto Key = SharedOperationType::StartDailyQuest;

  Text QuestId;
  RECORD(QuestId)
};

/// Moves the battle pass to the current season.
struct RefreshBattlePassSeasonOperation {
  static constexpr auto Key = SharedOperationType::RefreshBattlePassSeason;
  RECORD()
};

/// Takes a reward of the battle pass.
struct ClaimBattlePassRewardOperation {
  static constexpr auto Key = SharedOperationType::ClaimBattlePassReward;

  Text RewardId;
  RECORD(RewardId)
};

/// For testers: generates a piece of equipment.
struct DebugEquipmentGenerationOperation {
  static constexpr auto Key = SharedOperationType::DebugEquipmentGeneration;

  Network::Shared::Configs::Rarity::Rarity Rarity{};
  Text EquipmentSubType;
  int32_t PlayerLevel = 0;
  Vector3Network Position;
  RECORD(Rarity, EquipmentSubType, PlayerLevel, Position)
};

/// For testers: gives one item of season points.
struct AddSeasonPointsTestOperation {
  static constexpr auto Key = SharedOperationType::AddSeasonPointsTest;
  RECORD()
};

/// Marks a letter read.
struct ReadMailOperation {
  static constexpr auto Key = SharedOperationType::ReadMail;

  Text MailId;
  RECORD(MailId)
};

/// Pays for the arena.
struct EnterArenaOperation {
  static constexpr auto Key = SharedOperationType::EnterArena;
  RECORD()
};

/// Counts one more arena won.
struct CompleteArenaOperation {
  static constexpr auto Key = SharedOperationType::CompleteArena;
  RECORD()
};

/// Claims a letter's rewards.
struct ClaimMailRewardsOperation {
  static constexpr auto Key = SharedOperationType::ClaimMailRewards;

  Text MailId;
  RECORD(MailId)
};

/// Deletes one letter, or every letter that has been read.
struct RemoveMailOperation {
  static constexpr auto Key = SharedOperationType::RemoveMail;

  Text MailId;
  bool RemoveAllMail = false;
  RECORD(MailId, RemoveAllMail)
};

/// Marks the next dungeon as completed.
struct CompleteDungeonOperation {
  static constexpr auto Key = SharedOperationType::CompleteDungeon;
  RECORD()
};

/// For testers: gives experience.
struct DebugExperienceOperation {
  static constexpr auto Key = SharedOperationType::DebugExperience;

  int32_t Count = 0;
  RECORD(Count)
};

using AllOperations =
    TypeList<ChangeNicknameOperation, TakeItemOperation, DragItemOperation, ReceiveStartItemsOperation,
             UseItemOperation, BuyItemOperation, SellItemOperation, EnemyDiedOperation, OpenChestOperation,
             ClearWorldItemsOperation, GetUnitDropOperation, DistributeStatPoint, SetSkillSlotOperation,
             LearnSkillOperation, LevelUpSkillOperation, AddMercenaryToTeamOperation, RemoveMercenaryFromTeamOperation,
             BuyMercenaryOperation, SellMercenaryOperation, UpgradeMercenaryOperation, MercenaryDiedOperation,
             ReviveMercenaryOperation, BuyMercenarySlotOperation, TownPortalEnteredOperation, TownPortalClosedOperation,
             SpawnDungeonItemsOperation, ProcessQuestObjectiveProgressOperation, RefreshDailyQuestsOperation,
             ClaimQuestRewardOperation, StartDailyQuestOperation, RefreshBattlePassSeasonOperation,
             ClaimBattlePassRewardOperation, DebugEquipmentGenerationOperation, AddSeasonPointsTestOperation,
             ReadMailOperation, EnterArenaOperation, CompleteArenaOperation, ClaimMailRewardsOperation,
             RemoveMailOperation, CompleteDungeonOperation, DebugExperienceOperation>;

}  // namespace Backend::Shared::Operations
