/*
 * Carries out the hero's stay in town between two dungeons. VisitTown first turns spare equipment
 * into coins and spends free points, then repeats a round of talking, hiring, quest purchases,
 * potions and training, because one step can open the way for another. The steps share the coins
 * in the inventory, so their order and the Savings threshold decide who gets them. Since
 * operations return no result, the code reads counts and points again afterwards to learn whether
 * one worked. WearTheBest and TryOn also serve in dungeons, where TakeLoot calls them.
 */
#include "Player.h"
#include "shared/data/configs/DungeonsConfigs.h"
#include "shared/data/configs/HubConfigs.h"
#include "shared/rules/hero/SkillsService.h"
#include "shared/rules/hero/StatsService.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/mercenaries/MercenariesService.h"
#include "shared/rules/meta/ShopService.h"
#include "shared/rules/quests/QuestsService.h"

namespace ContentCheck {

using Network::Shared::Configs::Generation::Hub::Spawn::NPCs::NPCsConfig;

namespace {

constexpr int64_t PotionsWanted = 8;
constexpr int64_t Savings = 60;  // coins that he keeps for potions

}  // namespace

void Player::VisitTown() {
  // Comes first, because after a boss Place is null and events from the sales and talks would be
  // dropped.
  _game.Place = "Hub";
  SellEquipment();
  SpendPoints();
  // What is done for one quest may begin the next one.
  for (int round = 0; round < 4; round++) {
    // The order sets the claims on the coins: mercenaries first, then what a quest lacks, then
    // potions, and training with what is left.
    TalkToEverybody();
    Hire();
    HelpQuests();
    Stock();
    Train();
  }
}

void Player::SpendPoints() {
  auto& stats = _game.Service<Stats::StatsService>();
  // Five points go to Strength, Constitution, Strength, Intelligence, Strength. The cycle starts
  // again on each visit, so a single point goes to Strength.
  for (int i = 0; stats.FreeStatPoints() > 0; i++) {
    constexpr StatId Order[] = {StatId::Strength, StatId::Constitution, StatId::Strength, StatId::Intelligence};
    _game.Apply(DistributeStatPoint{Order[i % 4]});
  }
  auto& skills = _game.Service<Skills::SkillsService>();
  // The added 1 lets the first attempt through. After that the loop goes on only while an attempt
  // uses up a point, so a skill that cannot be raised gives way to the next one.
  for (const SkillConfig& skill : _content.Get<SkillsConfig>().Data)
    for (int32_t points = skills.FreePoints() + 1; skills.FreePoints() > 0 && skills.FreePoints() < points;) {
      points = skills.FreePoints();
      _game.Apply(LevelUpSkillOperation{skill.SkillId});
    }
}

void Player::WearTheBest() {
  // A copy, because TryOn moves items in and out of this grid.
  std::vector<ItemInstance> bag = _game.Service<Inventory::PlayerInventoryService>().GridController().Items();
  for (const ItemInstance& item : bag)
    if (item.GetComponent<EquipmentComponent>()) TryOn(item);
}

void Player::TryOn(const ItemInstance& item) {
  auto worth = [&] {
    Strength hero = HeroStrength();
    // Weighs attack against endurance: damage 10, health 100 and vulnerability 0.5 give 2000,
    // while 12 and 80 give only 1920.
    return hero.Damage * hero.Health / hero.Vulnerability;
  };
  const Text& hero = _content.Get<PlayerConfig>().HeroId;
  double before = worth();
  InventoryPosition place = item.Position();
  InventoryPosition slot = EquipmentInventoryPosition(item.GetComponent<EquipmentComponent>()->Type);
  // Dragging onto an occupied slot leaves the old piece at `place`, so the same drag a second time
  // undoes the swap. On equal worth the new piece stays on.
  _game.Apply(DragItemOperation{place, slot, hero, hero});
  if (worth() < before) _game.Apply(DragItemOperation{place, slot, hero, hero});
}

void Player::SellEquipment() {
  // The grid holds only what is not worn, so the pieces that WearTheBest chose are kept.
  std::vector<ItemInstance> bag = _game.Service<Inventory::PlayerInventoryService>().GridController().Items();
  for (const ItemInstance& item : bag)
    if (item.GetComponent<EquipmentComponent>()) _game.Apply(SellItemOperation{item.ItemId()});
}

void Player::TalkToEverybody() {
  for (const auto& npc : _content.Get<NPCsConfig>().Data) _game.Report("Talk", {{"UnitId", npc.Id}});
}

void Player::Hire() {
  auto& mercenaries = _game.Service<Mercenaries::MercenariesService>();
  auto& config = _content.Get<MercenariesConfig>();
  // At a price of 100 he needs 160, so the savings remain after each purchase.
  for (const SummonCurrencyPrice& summon : config.SummonCurrencyPrices)
    while (Count(summon.SummonCurrencyItemType) > 0 && Count(summon.CurrencyItemType) >= summon.Price + Savings)
      _game.Apply(BuyMercenaryOperation{summon.SummonCurrencyItemType});
  // The number of slots he owns is the index of the next price: with 2 slots he pays the third
  // entry. When the two sizes match there is nothing left to buy.
  if (mercenaries.SlotsCount() < int32_t(config.SlotsPrices.size()) &&
      Count("coin") >= config.SlotsPrices[mercenaries.SlotsCount()].Price + Savings)
    _game.Apply(BuyMercenarySlotOperation{});

  auto rank = [&](const auto& member) { return Get(config.Data, &MercenaryConfig::Id, member.MercenaryType).Rarity; };
  for (const auto& mercenary : mercenaries.Mercenaries()) {
    // Read again for each mercenary, since the one before may have joined or replaced somebody.
    auto team = mercenaries.Team();
    if (std::ranges::count(team, mercenary.Id, &Mercenaries::TeamMember::Id)) continue;
    if (mercenaries.HasFreeSlots()) {
      // Finds the lowest free index: with 0 and 2 taken, it is 1.
      int32_t slot = 0;
      while (Find(team, &Mercenaries::TeamMember::SlotIndex, slot)) slot++;
      _game.Apply(AddMercenaryToTeamOperation{mercenary.Id, slot});
    } else if (auto weakest = std::ranges::min_element(team, {}, rank); rank(*weakest) < rank(mercenary)) {
      // Only a strictly higher rarity replaces a member, so equals don't push each other out.
      _game.Apply(AddMercenaryToTeamOperation{mercenary.Id, weakest->SlotIndex});
    }
  }
}

void Player::Train() {
  auto& mercenaries = _game.Service<Mercenaries::MercenariesService>();
  // Needs 180 coins to go on, and stops as soon as an upgrade consumes no parts, which also covers
  // an empty team.
  for (bool trained = true; trained && Count("coin") >= 3 * Savings;) {
    auto team = mercenaries.Team();
    int64_t seals = Count("mercenaryPart");
    // The lowest level goes first, which keeps the team even.
    if (!team.empty())
      _game.Apply(UpgradeMercenaryOperation{std::ranges::min(team, {}, &Mercenaries::TeamMember::Level).Id});
    trained = Count("mercenaryPart") < seals;
  }
}

void Player::Stock() {
  // Buy does not look at Savings, so this is where the reserved coins may go.
  const Text potion = "potion_health_small";
  while (Count(potion) < PotionsWanted && Buy(potion)) continue;
}

void Player::HelpQuests() {
  // Whatever a story quest still lacks after a search can be bought.
  auto& quests = _game.Service<Quests::QuestsService>();
  // The limit bounds the purchases of one call. The quest is read again each time, because a
  // purchase may finish it and open another.
  for (int bought = 0; bought < 20; bought++) {
    const Text quest = OpenStoryQuest();
    if (quest.IsNone()) return;
    const QuestObjective& objective = Get(_content.Get<QuestsConfig>().Quests, &Quest::Id, quest).Objectives.front();
    auto* wanted = dynamic_cast<const QuestValueCondition*>(objective.Condition.get());
    if (objective.ObjectiveType != "ItemTypeReceived" || !wanted ||
        quests.GetQuestObjectiveCompleted(quest, objective.Id))
      return;
    // With a patience of 2 he waits through the first two searches as long as a later dungeon can
    // drop the item; if none can, he buys at once.
    if (_searches[quest] < _patience && MayBeFound(wanted->ConditionValue)) return;
    if (!Buy(wanted->ConditionValue)) return;
  }
}

/// Whether an enemy in the remaining dungeons drops this item type.
bool Player::MayBeFound(const Text& itemType) {
  using namespace Network::Shared::Configs::Generation::Dungeon;
  // Only scripts of current quests count, so the answer changes as objectives are completed.
  for (auto* loot : _game.QuestScripts<AddUnitLootScriptConfig>())
    for (const auto& dungeon : _content.Get<DungeonGenerationConfigs>().Data)
      if (loot->ItemType == itemType && dungeon.Number > _cleared &&
          Find(dungeon.UnitTypes, &Enemies::DungeonEnemyTypeData::UnitType, loot->UnitType))
        return true;
  return false;
}

bool Player::Buy(const Text& itemType) {
  for (const ShopConfig& shop : _content.Get<ShopsConfig>().Data)
    for (size_t i = 0; i < shop.Products.size(); i++) {
      const Product& product = shop.Products[i];
      if (product.Items[0].ItemType != itemType) continue;
      auto& inventory = _game.Service<Inventory::PlayerInventoryService>();
      int64_t owned = Count(itemType);
      InventoryPosition place = inventory.GridController().FindFreeSpace({1, 1});
      // The first product that sells the item decides; a full bag or too few coins ends the
      // attempt without trying another shop.
      if (place.IsNone() || !inventory.Affords(product.Price)) return false;
      // A product is named by its index in the shop, so the third one is "2_0".
      _game.Apply(BuyItemOperation{Text(fmt::format("{}_0", i)), shop.OwnerUnitId, place});
      return Count(itemType) > owned;
    }
  return false;
}

}  // namespace ContentCheck
