#pragma once
#include "engine/base/Maps.h"
#include "engine/base/TypeList.h"
#include "shared/data/Inventories.h"

namespace Backend::Shared::Data::UserProfile {

/// A second numbering of the feature states, which differs from the tags in the serialized profile. 4 is for the shop,
/// which stores nothing.
enum class FeatureStateKey {
  Basic,
  Inventory,
  Level,
  Items,
  Shop,
  RandomState,
  WorldItems,
  Stats,
  Skills,
  Mercenaries,
  TownPortal,
  Quests,
  DailyQuests,
  BattlePass,
  Arena,
  Mail,
  Dungeons,
  StoryQuests = 18,
};

/// What one feature of the game stores in the profile.
struct ProfileFeatureState {
  virtual ~ProfileFeatureState() = default;

  static const Engine::KindsOf<ProfileFeatureState>& AllKinds();
};

/// The persistent state of one player: at most one state of each kind, in the order in which they were read.
struct SharedProfile {
  List<std::shared_ptr<ProfileFeatureState>> FeatureStates = nullptr;
  int32_t Version = 0;
  int64_t RegistrationTicks = 0;
  RECORD(FeatureStates, Version, RegistrationTicks)

  /// Drops the states of features that this version of the game does not know.
  void AfterRead();
};

}  // namespace Backend::Shared::Data::UserProfile

namespace Backend::Shared::Data::UserProfile::Features::Units {

/// A living enemy of a dungeon that the hero left through a town portal.
struct UnitInstanceData {
  Text UnitId;
  Text UnitTypeId;
  Text AIType;
  Network::Shared::Configs::Math::Vector3Network Position;
  int32_t Health = 0;
  RECORD(UnitId, UnitTypeId, AIType, Position, Health)
};

/// An enemy of such a dungeon that had not spawned yet.
struct ScheduledUnitData {
  Text UnitId;
  Text UnitTypeId;
  Text AIType;
  Network::Shared::Configs::Math::Vector3Network Position;
  RECORD(UnitId, UnitTypeId, AIType, Position)
};

}  // namespace Backend::Shared::Data::UserProfile::Features::Units

namespace Backend::Shared::Data::UserProfile::Features {

struct ProfileBasicState : ProfileFeatureState {
  static constexpr auto Key = FeatureStateKey::Basic;

  Text Name = "Player";
  RECORD(Name)
};

struct ProfilePlayerInventoryState : ProfileFeatureState {
  static constexpr auto Key = FeatureStateKey::Inventory;

  std::shared_ptr<Services::Inventory::Controllers::GridInventory> Grid;
  std::shared_ptr<Services::Inventory::Controllers::EquipmentInventory> Equipment;
  std::shared_ptr<Services::Inventory::Controllers::BeltInventory> Belt;
  bool StartItemsReceived = false;
  RECORD(Grid, Equipment, Belt, StartItemsReceived)
};

struct ProfileLevelState : ProfileFeatureState {
  static constexpr auto Key = FeatureStateKey::Level;

  int32_t Experience = 0;  // within the current level
  int32_t Level = 1;
  RECORD(Experience, Level)
};

struct ProfileItemsState : ProfileFeatureState {
  static constexpr auto Key = FeatureStateKey::Items;

  int64_t LastAllocatedItemId = 0;
  RECORD(LastAllocatedItemId)
};

struct ProfileRandomState : ProfileFeatureState {
  static constexpr auto Key = FeatureStateKey::RandomState;

  int64_t Seed = 0;  // 0 until the first login, which takes the profile's registration time
  RECORD(Seed)
};

struct ProfileWorldItemsState : ProfileFeatureState {
  static constexpr auto Key = FeatureStateKey::WorldItems;

  std::shared_ptr<Services::Inventory::Controllers::WorldInventory> WorldInventory;
  RECORD(WorldInventory)
};

/// The points spent on one stat.
struct StatState {
  Network::Shared::Configs::Stats::StatId StatId{};
  int32_t DistributedPointsCount = 0;
  RECORD(StatId, DistributedPointsCount)
};

struct ProfileStatsState : ProfileFeatureState {
  static constexpr auto Key = FeatureStateKey::Stats;

  int32_t FreeStatPoints = 0;
  List<StatState> Stats;
  RECORD(FreeStatPoints, Stats)
};

/// A skill slot; free when it names no skill.
struct SlotState {
  Text SkillId;
  RECORD(SkillId)
};

/// A learned skill.
struct SkillState {
  Text SkillId;
  int32_t Level = 0;
  RECORD(SkillId, Level)
};

struct ProfileSkillsState : ProfileFeatureState {
  static constexpr auto Key = FeatureStateKey::Skills;

  List<SlotState> Slots;
  List<SlotState> PassiveSlots;
  List<SkillState> SkillStates;
  int32_t FreePoints = 0;
  bool StartSkillsReceived = false;
  RECORD(Slots, PassiveSlots, SkillStates, FreePoints, StartSkillsReceived)
};

struct MercenaryTeamState {
  Text Id;
  int32_t SlotIndex = 0;
  RECORD(Id, SlotIndex)
};

struct MercenaryInventory {
  std::shared_ptr<Services::Inventory::Controllers::EquipmentInventory> EquipmentInventory;
  RECORD(EquipmentInventory)
};

struct MercenaryState {
  Text Id;
  Text MercenaryType;
  int32_t Level = 0;
  std::shared_ptr<Features::MercenaryInventory> Inventory;
  bool Dead = false;
  RECORD(Id, MercenaryType, Level, Inventory, Dead)
};

struct ProfileMercenariesState : ProfileFeatureState {
  static constexpr auto Key = FeatureStateKey::Mercenaries;

  List<MercenaryTeamState> Team;
  List<MercenaryState> Mercenaries;
  int32_t LastMercenaryIndex = 0;
  int32_t SlotsCount = 1;
  bool StartMercenariesReceived = false;
  RECORD(Team, Mercenaries, LastMercenaryIndex, SlotsCount, StartMercenariesReceived)
};

/// One of the areas into which the mask of a dungeon's map is divided, Size by Size of them.
struct ExploredArea {
  static constexpr int32_t Size = 8;

  int32_t X = 0;
  int32_t Y = 0;
  RECORD(X, Y)
};

/// The dungeon to which an open town portal leads back.
struct ProfileTownPortalState : ProfileFeatureState {
  static constexpr auto Key = FeatureStateKey::TownPortal;

  List<Units::UnitInstanceData> Units;
  List<Units::ScheduledUnitData> ScheduledUnits;
  List<std::shared_ptr<Network::Shared::Configs::Items::ItemInstanceData>> Items;
  Network::Shared::Configs::Math::Vector3Network PlayerPosition;
  bool PortalOpened = false;
  int32_t DungeonSeed = 0;
  Text DungeonId;
  List<ExploredArea> ExploredAreas;
  RECORD(Units, ScheduledUnits, Items, PlayerPosition, PortalOpened, DungeonSeed, DungeonId, ExploredAreas)
};

struct QuestProgress {
  Text QuestId;
  SortedMap<std::string, int64_t> Progress;  // by the ids of the objectives
  bool QuestCompleted = false;
  bool RewardClaimed = false;
  RECORD(QuestId, Progress, QuestCompleted, RewardClaimed)
};

/// The quests in progress or awaiting their reward.
struct ProfileQuestsState : ProfileFeatureState {
  static constexpr auto Key = FeatureStateKey::Quests;

  List<QuestProgress> Quests;
  RECORD(Quests)
};

struct ProfileDailyQuestsState : ProfileFeatureState {
  static constexpr auto Key = FeatureStateKey::DailyQuests;

  List<Text> CurrentQuests;
  List<Text> QuestsInCooldown;
  List<Text> FinishedQuests;
  int64_t LastRefreshTicks = 0;
  RECORD(CurrentQuests, QuestsInCooldown, FinishedQuests, LastRefreshTicks)
};

struct ProfileBattlePassState : ProfileFeatureState {
  static constexpr auto Key = FeatureStateKey::BattlePass;

  /// A serialized flag that is always written as true and ignored when read.
  struct Reserved {};

  Text CurrentSeason;
  Reserved ReservedFlag;
  List<Text> ClaimedRewards;
  RECORD(CurrentSeason, ReservedFlag, ClaimedRewards)
};

struct ProfileArenaState : ProfileFeatureState {
  static constexpr auto Key = FeatureStateKey::Arena;

  int32_t CurrentArena = 0;
  RECORD(CurrentArena)
};

struct ProfileMailState : ProfileFeatureState {
  static constexpr auto Key = FeatureStateKey::Mail;

  List<Text> ReadMail;
  List<Text> ClaimedRewardsMail;
  RECORD(ReadMail, ClaimedRewardsMail)
};

struct ProfileDungeonsState : ProfileFeatureState {
  static constexpr auto Key = FeatureStateKey::Dungeons;

  Text LastCompletedDungeonId;
  RECORD(LastCompletedDungeonId)
};

struct ProfileStoryQuestsState : ProfileFeatureState {
  static constexpr auto Key = FeatureStateKey::StoryQuests;

  Text LastCompletedQuestId;
  RECORD(LastCompletedQuestId)
};

/// Every kind of state, in the order in which a new profile holds them.
using AllFeatureStates =
    TypeList<ProfileArenaState, ProfileBasicState, ProfileBattlePassState, ProfileDailyQuestsState,
             ProfileDungeonsState, ProfileItemsState, ProfileLevelState, ProfileMailState, ProfileMercenariesState,
             ProfilePlayerInventoryState, ProfileQuestsState, ProfileRandomState, ProfileSkillsState, ProfileStatsState,
             ProfileStoryQuestsState, ProfileTownPortalState, ProfileWorldItemsState>;

}  // namespace Backend::Shared::Data::UserProfile::Features
