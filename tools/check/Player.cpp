/*
 * Plays a hero through the dungeons and gathers figures for each visit. PlayThrough takes the
 * dungeons by number: Clear draws the enemies, hands them to Fight in groups, opens chests and
 * reports the completion, then VisitTown uses the gains. Fights are computed from Strength values,
 * while items, loot and quest progress change through operations applied to _game, so each fight
 * sees what the one before it brought. Between fights _health carries the hero's state as a
 * fraction, and _random decides the enemies and the quest drops.
 */
#include "Player.h"

#include "shared/data/configs/BossConfigs.h"
#include "shared/data/configs/QuestScriptsConfigs.h"
#include "shared/rules/hero/PlayerLevelService.h"
#include "shared/rules/hero/SkillsService.h"
#include "shared/rules/hero/StatsService.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "shared/rules/inventory/WorldInventoryService.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/mercenaries/MercenariesService.h"
#include "shared/rules/quests/QuestsService.h"

namespace ContentCheck {

using Network::Shared::Configs::Context::ContextType;
using namespace Network::Shared::Configs::Generation::Dungeon;
using Network::Shared::Configs::Uterus::UterusBossConfig;

namespace {

constexpr int MostPicks = 1000;         // after this many picks the game considers a dungeon full
constexpr size_t GroupSize = 4;         // enemies that the hero meets at once
constexpr double SecondsBetween = 12;   // from one fight to the next
constexpr double DrinkBelow = 0.4;      // fraction of his health at which the hero drinks
constexpr double LongestRound = 20;     // seconds; in a longer fight he finds time to drink
constexpr double HeroShare = 0.85;      // fraction of the time that he attacks rather than walks
constexpr double MercenaryShare = 0.7;  // the same for a mercenary

}  // namespace

Player::Player(const Content& content, Problems& problems, const Habits& habits)
    : _content(content),
      _problems(problems),
      _game(content, problems, habits.Seed),
      _patience(habits.Patience),
      _random(habits.Seed) {
  // Start items pass through the rules like later loot, so coins among them count in CoinsEarned;
  // no Visit shows them, because PlayThrough subtracts the totals at entry.
  _game.Apply(ReceiveStartItemsOperation{});
}

int32_t Player::Level() { return _game.Service<PlayerExperience::PlayerLevelService>().Level(); }

int64_t Player::Count(const Text& itemType) {
  return _game.Service<Inventory::PlayerInventoryService>().GetItemCount(itemType);
}

// The order of the config decides when several story quests are in progress: the first one is
// returned.
Text Player::OpenStoryQuest() {
  for (const StoryQuest& step : _content.Get<StoryQuestsConfig>().Quests)
    if (_game.Service<Quests::QuestsService>().GetQuestInProgress(step.QuestId)) return step.QuestId;
  return nullptr;
}

std::vector<Visit> Player::PlayThrough(const Text& until) {
  List<DungeonConfig> dungeons = _content.Get<DungeonsConfig>().Configs;
  // The list is a copy, so the content keeps its order. _cleared needs ascending numbers.
  std::ranges::sort(dungeons, {}, &DungeonConfig::Number);
  std::vector<Visit> visits;
  auto& story = _content.Get<StoryQuestsConfig>().Quests;
  auto step = story.begin();
  for (const DungeonConfig& dungeon : dungeons) {
    if (dungeon.Id == until) break;
    // The reference stays valid because nothing is added to the vector before the next pass.
    Visit& visit = visits.emplace_back(Visit{dungeon.Id, Level()});
    int64_t earned = _game.CoinsEarned, spent = _game.CoinsSpent;
    Clear(dungeon, visit);
    // Must be set before VisitTown, where MayBeFound uses it to tell which dungeons still lie
    // ahead.
    _cleared = dungeon.Number;
    VisitTown();
    visit.Earned = _game.CoinsEarned - earned;
    visit.Spent = _game.CoinsSpent - spent;
    visit.Places = _game.Service<Mercenaries::MercenariesService>().SlotsCount();
    // The iterator outlives the visit, so a quest is recorded once. With steps A, B, C and C open,
    // A and B are added; with none open, the rest of the list is.
    for (Text open = OpenStoryQuest(); step != story.end() && step->QuestId != open; ++step)
      visit.Steps.push_back(step->QuestId);
  }
  return visits;
}

void Player::Clear(const DungeonConfig& dungeon, Visit& visit) {
  bool boss = dungeon.Context == ContextType::Uterus;
  // While Place is null, Note drops events, so kills and chests at a boss are not reported to
  // quests. VisitTown sets it again.
  _game.Place = boss ? nullptr : "Dungeon";
  _health = 1;
  MeetPeople();
  std::vector<const UnitData*> enemies = DrawEnemies(dungeon);
  auto carried = _game.QuestScripts<AddUnitLootScriptConfig>();
  auto isWanted = [&](const UnitData* enemy) {
    return std::ranges::count(carried, enemy->UnitType, &AddUnitLootScriptConfig::UnitType) > 0;
  };
  // Counts at most one search per dungeon, and before the fights, since a kill may change which
  // quest is open. HelpQuests compares the number with _patience.
  if (std::ranges::any_of(enemies, isWanted)) _searches[OpenStoryQuest()]++;
  // Ten enemies make groups of 4, 4 and 2; the minimum keeps the last span within the vector.
  for (size_t i = 0; i < enemies.size(); i += GroupSize)
    Fight(std::span(enemies).subspan(i, std::min(GroupSize, enemies.size() - i)), visit);
  visit.Enemies = int32_t(enemies.size());

  if (boss) {
    OpenChest(_content.Get<UterusBossConfig>().RewardChestType);
  } else {
    auto& generation = Get(_content.Get<DungeonGenerationConfigs>().Data, &DungeonGenerationConfig::Id, dungeon.Id);
    for (int i = 0; i < generation.DungeonSize.x; i++) OpenChest("TestChest");
  }
  _game.Report("Interact", {{"InteractableType", _content.Get<DungeonsConfig>().TownPortalInteractableId}});
  _game.Report("CompleteDungeon");
  _game.Apply(CompleteDungeonOperation{});
}

void Player::MeetPeople() {
  // The list of scripts is built once before the talks, so a quest that a talk starts adds nobody
  // to this round.
  for (auto* somebody : _game.QuestScripts<SpawnDungeonNpcScriptConfig>())
    _game.Report("Talk", {{"UnitId", somebody->NpcUnitId}});
}

std::vector<const UnitData*> Player::DrawEnemies(const DungeonConfig& dungeon) {
  auto& units = _content.Get<UnitsConfig>().Data;
  if (dungeon.Context == ContextType::Uterus)
    return {&Get(units, &UnitData::UnitType, _content.Get<UterusBossConfig>().BossUnitType)};

  auto& generation = Get(_content.Get<DungeonGenerationConfigs>().Data, &DungeonGenerationConfig::Id, dungeon.Id);
  std::vector<const UnitData*> enemies;
  std::vector<double> weights;
  std::vector<int> counts;
  int power = 0;
  // Keeps the list, the total power and the count per kind in step.
  auto add = [&](size_t kind) {
    enemies.push_back(&Get(units, &UnitData::UnitType, generation.UnitTypes[kind].UnitType));
    power += enemies.back()->Power;
    counts[kind]++;
  };
  for (size_t kind = 0; kind < generation.UnitTypes.size(); kind++) {
    weights.push_back(generation.UnitTypes[kind].Weight);
    counts.push_back(0);
    for (int i = 0; i < generation.UnitTypes[kind].MinCount; i++) add(kind);
  }
  std::discrete_distribution<size_t> draw(weights.begin(), weights.end());
  // Refused picks count too, so the loop ends even when no kind may grow further. The last pick
  // can overshoot: at power 90 of 100, an enemy of 15 makes 105.
  for (int picks = 0; power < generation.ResultPower && picks < MostPicks; picks++) {
    size_t kind = draw(_random);
    // A maximum of 0 means no limit.
    int most = generation.UnitTypes[kind].MaxCount;
    if (most == 0 || counts[kind] < most) add(kind);
  }
  // Enemies sent by quests come on top of the power budget; the shuffle then spreads them over the
  // groups.
  for (auto* more : _game.QuestScripts<SpawnEnemiesScriptConfig>())
    enemies.insert(enemies.end(), size_t(more->Count), &Get(units, &UnitData::UnitType, more->EnemyType));
  std::ranges::shuffle(enemies, _random);
  return enemies;
}

void Player::Fight(std::span<const UnitData* const> group, Visit& visit) {
  Strength hero = HeroStrength();
  double toughness = 0, blows = 0;
  for (const UnitData* unit : group) {
    Strength enemy = Strength::Of(*unit, _content.Get<StatsConfig>());
    // Health in terms of damage dealt: 100 health at a vulnerability of 0.5 takes 200 damage.
    toughness += enemy.Health / enemy.Vulnerability;
    blows += enemy.Damage;
  }
  double seconds = toughness / PartyDamage(hero, group.size());
  // Enemies die one after another, so on average only this fraction of them attacks.
  double striking = double(group.size() + 1) / double(2 * group.size());
  double mercenaries = double(_game.Service<Mercenaries::MercenariesService>().Team().size());
  // The fraction of his health that the fight costs. Four enemies strike 5/8 of the time on
  // average; with 10 blows, 20 seconds, vulnerability 0.5, 250 health and no mercenaries that is
  // 62.5 / 250 = 0.25. Two mercenaries divide it by 2.4.
  double cost = blows * striking * seconds * hero.Vulnerability / (1 + MercenaryShare * mercenaries) / hero.Health;

  // A fight of 45 seconds has 3 rounds, each with a third of the cost and a chance to drink after
  // it.
  double rounds = std::ceil(seconds / LongestRound);
  _health = std::min(1.0, _health + hero.HealthRegeneration * SecondsBetween / hero.Health);
  for (int round = 0; round < int(rounds); round++) {
    // Health may fall below zero here and be raised again by potions; only what remains after the
    // last round decides whether he falls.
    _health -= cost / rounds;
    while (_health < DrinkBelow && Drink()) visit.Potions++;
  }
  if (_health <= 0) {
    _problems.push_back(fmt::format("balance: a hero of level {} falls in {}", Level(), visit.Dungeon));
    // Restored after the problem is noted, so that the later fights are still measured.
    _health = 1;
  }
  visit.Seconds += seconds;
  // Measured per round, which is what he loses between two chances to drink.
  visit.WorstFight = std::max(visit.WorstFight, cost / rounds);
  for (const UnitData* unit : group) Kill(*unit);
}

void Player::Kill(const UnitData& enemy) {
  _game.Apply(EnemyDiedOperation{"enemy", enemy.UnitType});
  _game.Apply(GetUnitDropOperation{enemy.UnitType, {}, {}});
  _game.Report("KillEnemies", {{"EnemyUnitType", enemy.UnitType}});
  // Each matching script rolls its own chance, and a thing that drops counts as used at once.
  for (auto* drop : _game.QuestScripts<DropInteractablesScriptConfig>())
    if (drop->UnitType == enemy.UnitType && std::bernoulli_distribution(drop->DropChance.ToFloat())(_random))
      _game.Report("Interact", {{"InteractableType", drop->Type}});
  TakeLoot();
}

void Player::OpenChest(const Text& type) {
  _game.Report("Interact", {{"InteractableType", "Chest"}});
  _game.Apply(OpenChestOperation{"chest", type, {}, {}});
  _game.Report("OpenChest");
  TakeLoot();
}

void Player::TakeLoot() {
  // A copy, because taking an item changes the inventory that is being walked.
  std::vector<ItemInstance> loot = _game.Service<Inventory::WorldInventoryService>().InventoryController().Items();
  for (const ItemInstance& item : loot) _game.Apply(TakeItemOperation{item.ItemId()});
  WearTheBest();
  // Removes what could not be taken, so the next call finds only new loot.
  _game.Apply(ClearWorldItemsOperation{});
}

bool Player::Drink() {
  for (const ItemInstance& item : _game.Service<Inventory::PlayerInventoryService>().InventoryItems())
    if (auto* potion = item.GetComponent<ChangeRuntimeStatComponent>();
        potion && potion->RuntimeStatId == RuntimeStatId::Health) {
      // The amount is read before the operation, which may remove the item. At 0.3 health, a
      // potion of 0.5 gives 0.8.
      _health = std::min(1.0, _health + potion->Amount);
      _game.Apply(UseItemOperation{item.ItemId()});
      return true;
    }
  return false;
}

// Computed afresh from the points and the worn items on each call; TryOn depends on this to
// compare before and after a swap.
Strength Player::HeroStrength() {
  auto& stats = _game.Service<Stats::StatsService>();
  std::map<StatId, float> points;
  for (StatId stat : _content.Get<StatsConfig>().BaseStats) points[stat] = float(stats.GetDistributedCount(stat));
  auto& hero = Get(_content.Get<UnitsConfig>().Data, &UnitData::UnitType, _content.Get<PlayerConfig>().UnitType);
  return Strength::Of(hero, _content.Get<StatsConfig>(),
                      _game.Service<Inventory::PlayerInventoryService>().EquipmentController().Items(), points);
}

double Player::PartyDamage(const Strength& hero, size_t enemies) {
  double damage = hero.Damage * HeroShare + SkillDamage(hero, enemies);
  auto& mercenaries = _game.Service<Mercenaries::MercenariesService>();
  for (const auto& member : mercenaries.Team()) {
    auto& config = Get(_content.Get<MercenariesConfig>().Data, &MercenaryConfig::Id, member.MercenaryType);
    // A copy, since the upgrades are multiplied into it. A multiplier of 1.1 at level 3 gives
    // 1.21, and level 1 leaves the stat as it is.
    UnitData unit = Get(_content.Get<UnitsConfig>().Data, &UnitData::UnitType, config.UnitType);
    for (const MercenaryStatUpgrade& upgrade : config.StatsUpgrades)
      unit.Stats[upgrade.StatId] *= std::pow(upgrade.Multiplier, float(member.Level - 1));
    auto& worn = mercenaries.GetMercenaryInventory(member.Id).EquipmentController().Items();
    damage += Strength::Of(unit, _content.Get<StatsConfig>(), worn).Damage * MercenaryShare;
  }
  return damage;
}

/// The best skill, used whenever it is ready and there is mana for it.
double Player::SkillDamage(const Strength& hero, size_t enemies) {
  double best = 0;
  for (const auto& learned : _game.Service<Skills::SkillsService>().ActiveSkills()) {
    auto& skill = Get(_content.Get<SkillsConfig>().Data, &SkillConfig::SkillId, learned.SkillId);
    auto* damage = Find(skill.Stats, &SkillStatValue::Type, SkillStatId::Damage);
    if (!damage) continue;
    double value = damage->Value;
    if (auto* level = Find(skill.Levels, &SkillLevelData::Level, learned.Level))
      if (auto* buff = Find(level->Buffs, &SkillStatBuff::Type, SkillStatId::Damage)) value += buff->Value;
    // The slower of cooldown and mana sets the pace: a cost of 30 at 5 mana per second means 6
    // seconds, even if the cooldown is 4.
    double every = std::max(double(skill.Cooldown), skill.ManaCost / hero.ManaRegeneration);
    // A skill hits at most three enemies: 40 damage against four, every 6 seconds, is worth 20 per
    // second.
    best = std::max(best, value * double(std::min<size_t>(enemies, 3)) / every);
  }
  return best;
}

}  // namespace ContentCheck
