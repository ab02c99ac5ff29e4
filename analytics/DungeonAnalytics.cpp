/*
 * Follows one dungeon visit from construction to completion. The constructor loads the stored
 * death counts, subscribes to the inventory, level, dungeon, chest and death signals, and then
 * sends the events that describe the hero's state at the start. From then on the handlers mostly
 * add to counters, which OnDungeonCompleted reads into the closing events. Two collections decide
 * how a taken item is reported: _thrownAway, filled when the hero drops something, and
 * _chestItems, filled when a chest yields its drop.
 */
#include "analytics/DungeonAnalytics.h"

#include "core/container/Service.h"
#include "engine/assets/StoredSettings.h"
#include "engine/tasks/Clock.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/Numbers.h"

namespace Features::Analytics {

using namespace Network::Shared::Configs::Items;
using Backend::Shared::AddSaturated;
using Mercenaries::MercenaryModelPointer;

namespace {

// Prefixes of stored keys. Changing the text would cut players off from the counts already saved
// under it.
constexpr const char* DeathAmountKey = "DungeonAnalyticsDeathAmount_";
constexpr const char* MercenaryDeathAmountKey = "DungeonAnalyticsMercenaryDeathAmount_";

// Each dungeon gets its own pair of counters: for a dungeon id "crypt" the first key is
// "DungeonAnalyticsDeathAmount_crypt".
std::string KeyOf(const char* counter, const Text& dungeonId) { return counter + dungeonId.Value(); }

/// The kind of weapon in the hero's hand, or none.
Text FindWeaponSubType(const std::vector<ItemInstance>& equipment) {
  // The first weapon in the list wins. Items without an EquipmentComponent are skipped.
  for (const ItemInstance& item : equipment)
    if (auto* component = item.GetComponent<Components::EquipmentComponent>())
      if (component->Type == EquipmentType::Weapon) return component->SubType;
  // With no weapon equipped the result is an empty Text, and the constructor still sends the event
  // with it.
  return {};
}

}  // namespace

DungeonAnalytics::DungeonAnalytics(
    Core::IAnalyticsService& analyticsService, const Core::CurrentDungeonConfig& currentDungeonConfig,
    PlayerInventoryService& playerInventoryService, PlayerLevelService& playerLevelService,
    DungeonService& dungeonService, const Mercenaries::IReadOnlyMercenariesModel& mercenariesModel,
    Death::DeathService& deathService, const Player::HeroUnitSelectionService& heroUnitSelectionService,
    const AnalyticsConfig& analyticsConfig, ChestDropService& chestDropService,
    WorldInventoryService& worldInventoryService, const Player::Skills::Model::IReadOnlySkillsModel& skillsModel,
    const Player::Skills::Model::IReadOnlyPlayerStatsModel& playerStatsModel,
    const Mercenaries::IReadOnlyFractionsModel& fractionsModel, const QuestsService& questsService,
    const DailyQuestsService& dailyQuestsService)
    : _analyticsService(analyticsService),
      _reports(analyticsService, analyticsConfig),
      _analyticsConfig(analyticsConfig),
      _mercenariesModel(mercenariesModel),
      _heroUnitSelectionService(heroUnitSelectionService),
      _worldInventoryService(worldInventoryService),
      _id(currentDungeonConfig.Id),
      _startTime(Clock::RealTime()),
      _deathAmount(StoredSettings::GetInt(KeyOf(DeathAmountKey, _id))),
      _mercenaryDeathAmount(StoredSettings::GetInt(KeyOf(MercenaryDeathAmountKey, _id))) {
  playerInventoryService.ItemTypeUsed.Subscribe(_subscriptions, this, &DungeonAnalytics::OnItemTypeUsed);
  // Remembers the id of the single item, not its type, so other items of the same type still count
  // as income.
  playerInventoryService.ItemDropped.Subscribe(_subscriptions, [this](const Text& id) { _thrownAway.insert(id); });
  playerInventoryService.ItemTaken.Subscribe(_subscriptions, this, &DungeonAnalytics::OnItemTaken);
  playerLevelService.ExperienceAdded.Subscribe(_subscriptions, this, &DungeonAnalytics::OnExperienceAdded);
  dungeonService.DungeonCompleted.Subscribe(_subscriptions, this, &DungeonAnalytics::OnDungeonCompleted);
  chestDropService.ChestDropGenerated.Subscribe(_subscriptions, this, &DungeonAnalytics::OnChestDropGenerated);
  deathService.UnitDied.Subscribe(_subscriptions, this, &DungeonAnalytics::OnUnitDied);

  _analyticsService.SendDungeonStartAbilitiesHealthEvent(playerStatsModel.StatPoints().Value(),
                                                         skillsModel.SkillPoints().Value());
  // Summed in 64 bits, since the counts of several currency types together could exceed an int.
  int64_t summonCurrency = 0;
  for (const Text& type : analyticsConfig.MercenarySummonCurrencyItemTypes)
    summonCurrency += playerInventoryService.GetItemCount(type);
  _analyticsService.SendDungeonStartMercsSummonHealthEvent(summonCurrency);
  SendMercenariesAtStart(fractionsModel);

  // A quest is free when it is neither in progress nor finished. With three current quests, one in
  // progress and one finished, the event reports 1.
  auto isFree = [&](const Text& questId) {
    return !questsService.GetQuestInProgress(questId) && !dailyQuestsService.GetQuestFinished(questId);
  };
  _analyticsService.SendDungeonStartDailyQuestsHealthEvent(
      int(std::ranges::count_if(dailyQuestsService.CurrentQuests(), isFree)));
  _analyticsService.SendDungeonStartWeaponContentEvent(
      FindWeaponSubType(playerInventoryService.EquipmentController().Items()));
  // Sends one event per skill whose slot index tests as set, so a hero without such skills sends
  // none.
  for (const auto& skill : skillsModel.Skills())
    if (skill->SlotIndex.Value()) _analyticsService.SendDungeonStartAbilityContentEvent(skill->Id);
  _analyticsService.SendDungeonStarted();
}

void DungeonAnalytics::SendMercenariesAtStart(const Mercenaries::IReadOnlyFractionsModel& fractionsModel) const {
  const auto& team = _mercenariesModel.Team();
  const int slots = _mercenariesModel.SlotsCount().Value();
  // The second value counts the reserve mercenaries that could still join the team, so it is
  // limited both by free slots and by the reserve. With 4 slots, a team of 3 and a reserve of 5 it
  // is min(1, 5) = 1; with a reserve of 0 it is 0.
  const int freeSlots = slots - int(std::ranges::distance(team));
  _analyticsService.SendDungeonStartMercsFormationHealthEvent(
      slots, std::min(freeSlots, int(std::ranges::distance(_mercenariesModel.Reserve()))));
  _analyticsService.SendDungeonStartMercsReviveHealthEvent(
      int(std::ranges::count_if(team, [](const auto& mercenary) { return mercenary->Dead.Value(); })));

  // Stays 0 when there are no mercenaries.
  int maxLevel = 0;
  for (const MercenaryModelPointer& mercenary : _mercenariesModel.All())
    maxLevel = std::max(maxLevel, mercenary->Level.Value());
  _analyticsService.SendDungeonStartMercsUpgradeHealthEvent(maxLevel);

  // Matches the level exactly, so a fraction is counted once, at its current level: buff levels 1,
  // 1 and 3 give the counts 2, 0 and 1.
  auto countFractions = [&](int level) {
    return int(std::ranges::count_if(fractionsModel.TeamFractions(),
                                     [&](const auto& fraction) { return fraction->BuffsLevel.Value() == level; }));
  };
  _analyticsService.SendDungeonStartMercsFractionsHealthEvent(countFractions(1), countFractions(2), countFractions(3));
}

// Sorts a death into three cases: the selected hero, a mercenary of the current team, or any other
// unit. Only the first sends an event on every death; mercenary deaths are reported in the
// completion totals.
void DungeonAnalytics::OnUnitDied(const Player::Kill& kill) {
  auto isVictim = [&](const MercenaryModelPointer& mercenary) { return mercenary->Id == kill.Unit; };
  if (kill.Unit == _heroUnitSelectionService.SelectedHeroId()) {
    _deathAmount++;
    SaveDeaths();
    _analyticsService.SendDungeonDeathDifficultyEvent(_id, _deathAmount);
  } else if (std::ranges::any_of(_mercenariesModel.Team(), isVictim)) {
    _mercenaryDeathAmount++;
    SaveDeaths();
  } else if (!std::exchange(_firstUnitDied, true)) {
    // std::exchange returns the old flag while setting it, so this runs for the first such death
    // of the visit and never again in it.
    _analyticsService.SendFirstUnitKill();
  }
}

// Runs after each counted death and not at the end of the visit, so a visit that is never
// completed still leaves its deaths in the stored counts.
void DungeonAnalytics::SaveDeaths() const {
  StoredSettings::SetInt(KeyOf(DeathAmountKey, _id), _deathAmount);
  StoredSettings::SetInt(KeyOf(MercenaryDeathAmountKey, _id), _mercenaryDeathAmount);
  StoredSettings::Flush();
}

void DungeonAnalytics::OnItemTaken(const ItemInstance& item) {
  // Erasing the id both tests and clears the mark, so one drop cancels one pickup. If the hero
  // drops the item again, ItemDropped marks it again.
  if (_thrownAway.erase(item.ItemId()) > 0) return;
  // DungeonKill is the fallback: whatever isn't known from a chest is reported under it.
  bool isFromChest = std::ranges::find(_chestItems, item) != _chestItems.end();
  _reports.SendSource(item.ItemTypeId(), item.Count(),
                      isFromChest ? SourceContext::DungeonChest : SourceContext::DungeonKill);
  // Only the soft currency is totalled for the income event. The sum goes through AddSaturated
  // because overflow of a plain int addition is undefined.
  if (item.ItemTypeId() == _analyticsConfig.SoftItemType)
    _accumulatedSoftItemAmount = AddSaturated(_accumulatedSoftItemAmount, int(item.Count()));
}

void DungeonAnalytics::OnExperienceAdded(int32_t delta) {
  _accumulatedExperienceAmount = AddSaturated(_accumulatedExperienceAmount, delta);
}

void DungeonAnalytics::OnItemTypeUsed(const Text& itemTypeId) {
  // Each signal counts as one potion, since it carries only the item type and no amount.
  if (Backend::Shared::Services::Contains(_analyticsConfig.DungeonPotionItemTypes, itemTypeId))
    _accumulatedPotionUsedAmount++;
}

void DungeonAnalytics::OnChestDropGenerated(const Text&, const std::vector<Text>& generatedItemIds) {
  const auto& ground = _worldInventoryService.InventoryController().Items();
  for (const Text& itemId : generatedItemIds) {
    // The signal gives only ids, so the items are looked up on the ground and copied for
    // OnItemTaken to compare with later. They must already lie there when the signal fires: an id
    // that isn't found is skipped, and its item would later count as a kill's loot.
    auto item = std::ranges::find(ground, itemId, &ItemInstance::ItemId);
    if (item != ground.end()) _chestItems.push_back(*item);
  }
  // Counts the chest even if it generated nothing.
  _openedChestAmount++;
}

// The dungeon id is ignored, as the analytics service adds its own. The death counts include
// earlier visits: 2 deaths stored before and 1 now are sent as 3. The potions, chests, income and
// duration cover this visit only, and the team size is the one at completion.
void DungeonAnalytics::OnDungeonCompleted(const Text&) {
  _analyticsService.SendDungeonIncomeEvent(_accumulatedSoftItemAmount, _accumulatedExperienceAmount);
  _analyticsService.SendDungeonCompleteDifficultyEvent(_deathAmount, _mercenaryDeathAmount,
                                                       _accumulatedPotionUsedAmount, Clock::RealTime() - _startTime,
                                                       int(std::ranges::distance(_mercenariesModel.Team())));
  _analyticsService.SendDungeonCompleteHealthEvent(_openedChestAmount);
  _analyticsService.SendDungeonComplete();
}

}  // namespace Features::Analytics

template struct Core::Service<Features::Analytics::DungeonAnalytics>;
