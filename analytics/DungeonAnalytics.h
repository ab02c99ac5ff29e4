/*
 * Keeps the state that turns the signals of a dungeon visit into analytics events. Two lifetimes
 * meet here: the death counts come from StoredSettings and go back there, while the other counters
 * start from zero with each object. For that reason one object serves one visit. The services,
 * models and config held by reference are not owned and must outlive it.
 */
#pragma once
#include "analytics/ResourceReports.h"
#include "core/context/CurrentDungeonConfig.h"
#include "mercenaries/fractions/IReadOnlyFractionsModel.h"
#include "mercenaries/roster/IReadOnlyMercenariesModel.h"
#include "shared/data/configs/InterfaceConfigs.h"
#include "shared/rules/hero/PlayerLevelService.h"
#include "shared/rules/loot/ChestDropService.h"
#include "shared/rules/quests/DailyQuestsService.h"
#include "shared/rules/world/DungeonService.h"
#include "skills/learning/IReadOnlyPlayerStatsModel.h"
#include "skills/learning/IReadOnlySkillsModel.h"
#include "units/combat/DeathService.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Analytics {

/// Reports one visit to a dungeon: the hero's state on entering, the loot, and the totals on completion. The death
/// counts of the hero and the mercenaries are stored per dungeon, across visits.
class DungeonAnalytics {
public:
  using PlayerInventoryService = Backend::Shared::Services::Inventory::PlayerInventoryService;
  using WorldInventoryService = Backend::Shared::Services::Inventory::WorldInventoryService;
  using PlayerLevelService = Backend::Shared::Services::PlayerExperience::PlayerLevelService;
  using DungeonService = Backend::Shared::Services::DungeonService::DungeonService;
  using ChestDropService = Backend::Shared::Services::Chests::ChestDropService;
  using QuestsService = Backend::Shared::Services::Quests::QuestsService;
  using DailyQuestsService = Backend::Shared::Services::Quests::DailyQuestsService;
  using ItemInstance = Network::Shared::Configs::Items::ItemInstance;

  // Sends the start events itself, so the inventory, skills, stats, quests and mercenary models
  // must be filled before construction. The skills, stats, fractions and quest objects are read
  // only here and not kept.
  DungeonAnalytics(Core::IAnalyticsService& analyticsService, const Core::CurrentDungeonConfig& currentDungeonConfig,
                   PlayerInventoryService& playerInventoryService, PlayerLevelService& playerLevelService,
                   DungeonService& dungeonService, const Mercenaries::IReadOnlyMercenariesModel& mercenariesModel,
                   Death::DeathService& deathService, const Player::HeroUnitSelectionService& heroUnitSelectionService,
                   const AnalyticsConfig& analyticsConfig, ChestDropService& chestDropService,
                   WorldInventoryService& worldInventoryService,
                   const Player::Skills::Model::IReadOnlySkillsModel& skillsModel,
                   const Player::Skills::Model::IReadOnlyPlayerStatsModel& playerStatsModel,
                   const Mercenaries::IReadOnlyFractionsModel& fractionsModel, const QuestsService& questsService,
                   const DailyQuestsService& dailyQuestsService);

private:
  // Takes the fractions model as a parameter because it isn't stored; it is needed only during
  // construction.
  void SendMercenariesAtStart(const Mercenaries::IReadOnlyFractionsModel& fractionsModel) const;

  void OnItemTypeUsed(const Text& itemTypeId);
  void OnItemTaken(const ItemInstance& item);
  void OnExperienceAdded(int32_t delta);
  void OnDungeonCompleted(const Text& dungeonId);
  void OnChestDropGenerated(const Text& chestId, const std::vector<Text>& generatedItemIds);
  void OnUnitDied(const Player::Kill& kill);
  // Can be const because it changes StoredSettings and no member.
  void SaveDeaths() const;

  Core::IAnalyticsService& _analyticsService;
  const ResourceReports _reports;
  const AnalyticsConfig& _analyticsConfig;
  const Mercenaries::IReadOnlyMercenariesModel& _mercenariesModel;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  WorldInventoryService& _worldInventoryService;

  // Must stay declared above the two death counts: members are initialized in declaration order,
  // and the keys the counts are loaded with are built from this id.
  const Text _id;
  // Clock::RealTime at construction, subtracted at completion to get the duration.
  const float _startTime;
  int _deathAmount;           // in this dungeon, since the game was installed
  int _mercenaryDeathAmount;  // the same

  // Since the hero entered.
  int _accumulatedSoftItemAmount = 0;
  int _accumulatedExperienceAmount = 0;
  int _accumulatedPotionUsedAmount = 0;
  int _openedChestAmount = 0;
  // Copies, so they remain comparable after the items have left the ground.
  std::vector<ItemInstance> _chestItems;
  std::set<Text> _thrownAway;  // dropped by the hero: picking them up again is not income
  // Set by the first death of a unit that is neither the hero nor in the team.
  bool _firstUnitDied = false;
  // Declared last and so destroyed first, while the members that the handlers use still exist.
  Subscriptions _subscriptions;
};

}  // namespace Features::Analytics
