/*
 * Exercises the random generation and the shops by running the game's own services. One
 * Playthrough is carried through the levels, so clock, experience and quests build up as in a long
 * game. For each level it makes equipment, drops loot, refreshes the daily quests and then adds
 * experience; the shops are checked once at the end.
 */
#include "Generation.h"

#include "Playthrough.h"
#include "shared/rules/hero/PlayerLevelService.h"
#include "shared/rules/loot/EquipmentGenerationService.h"
#include "shared/rules/meta/ShopService.h"
#include "shared/rules/quests/DailyQuestsService.h"

namespace ContentCheck {

namespace {

constexpr int32_t LastLevel = 60;
// 86,400 seconds of ten million ticks each.
constexpr int64_t TicksADay = 864'000'000'000;

// Makes one piece for each pair of subtype and rarity. A piece needs at least one
// StatBuffComponent to count as useful.
void MakeEquipment(Playthrough& game, const Content& content, int32_t level, Problems& problems) {
  for (const EquipmentSpecial& special : content.Get<EquipmentGenerationConfig>().EquipmentSpecials)
    for (const RarityCommon& rarity : content.Get<EquipmentGenerationConfig>().RaritiesCommon) {
      auto piece = game.Service<LootGeneration::EquipmentGenerationService>().GenerateEquipment(
          rarity.Rarity, special.EquipmentSubType, level);
      bool buffs = std::ranges::any_of(piece->Components, [](const auto& component) {
        return dynamic_cast<const StatBuffComponent*>(component.get());
      });
      if (!buffs)
        problems.push_back(fmt::format("a {} of level {} is good for nothing", special.EquipmentSubType, level));
    }
}

// The drops themselves are not examined. The point is that each drop table and chest runs at this
// level; an exception from one is reported by the loop in CheckGeneration.
void DropLoot(Playthrough& game, const Content& content) {
  for (const auto& table : content.Get<LootGenerationUnitsConfig>().DropChances)
    game.Apply(GetUnitDropOperation{table.UnitType, {}, {}});
  for (const ChestConfig& chest : content.Get<ChestsConfig>().Data)
    game.Apply(OpenChestOperation{"chest", chest.ChestType, {}, {}});
  // Clears away what was dropped, so that loot does not pile up from level to level.
  game.Apply(ClearWorldItemsOperation{});
}

void CheckShops(Playthrough& game, const Content& content, Problems& problems) {
  for (const ShopConfig& shop : content.Get<ShopsConfig>().Data) {
    size_t shown = 0;
    // Counts the items over all pages of the shop. A product that found no place lowers the sum
    // below the number of configured products.
    for (const auto& page : *game.Service<Shop::ShopService>().GetUnitShopInventories(shop.OwnerUnitId))
      shown += page->Items().size();
    if (shown != shop.Products.size())
      problems.push_back(
          fmt::format("ShopsConfig.Data[{}]: products share a place on the pages or find none", shop.OwnerUnitId));
  }
}

}  // namespace

void CheckGeneration(const Content& content, Problems& problems) {
  Playthrough game(content, problems);
  auto& levels = game.Service<PlayerExperience::PlayerLevelService>();
  // The try is inside the loop, so an exception skips the rest of that level, its experience
  // included, and the next level is still tried.
  for (int32_t level = 1; level <= LastLevel; level++) try {
      MakeEquipment(game, content, level, problems);
      DropLoot(game, content);
      // The clock moves on before the refresh, so each level asks for its quests on a new day.
      game.Now.Ticks += TicksADay;
      game.Apply(RefreshDailyQuestsOperation{});
      size_t offered = game.Service<Quests::DailyQuestsService>().CurrentQuests().size();
      if (offered != size_t(content.Get<DailyQuestsConfig>().QuestsCount))
        problems.push_back(fmt::format("level {} is offered {} daily quests", level, offered));
      // Comes last, so that loot and quests are tried before the experience for the next level is
      // added.
      game.Apply(DebugExperienceOperation{levels.NextLevelMaxExperience()});
    } catch (const std::exception& failure) {
      problems.push_back(fmt::format("level {}: {}", level, failure.what()));
    }
  CheckShops(game, content, problems);
}

}  // namespace ContentCheck
