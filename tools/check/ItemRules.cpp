/*
 * Checks the item table and the places that give items out or take them as payment. CheckItems
 * starts with the items themselves, then goes through shops, quest rewards, mercenary
 * compensations and the seasons of the battle pass. Amounts from all of these pass through
 * ExpectStack, which looks the type up in the same table.
 */
#include "Rules.h"
#include "shared/data/configs/BattlePassConfigs.h"
#include "shared/data/configs/ItemsConfigs.h"
#include "shared/data/configs/MercenariesConfigs.h"
#include "shared/data/configs/QuestsConfigs.h"
#include "shared/data/configs/ShopsConfigs.h"
#include "shared/data/Items.h"
#include "shared/rules/Lookup.h"
#include "shared/rules/Vocabulary.h"

namespace ContentCheck {

using namespace Backend::Shared::Services;

namespace {

/// The item types that the game's code names.
constexpr const char* KnownItems[] = {"coin",
                                      "mercenaryPart",
                                      "hard",
                                      "seasonPoints",
                                      "commonCrystal",
                                      "rareCrystal",
                                      "revive_token_common",
                                      "potion_health_small",
                                      "potion_mana_small",
                                      "town_portal"};

/// The tabs of a shop. Goods of another category are on none of them.
constexpr std::string_view ShopCategories[] = {"Potion", "Material", "Other"};

/// A count above 1 in a single item requires a stackable type.
void ExpectStack(const ItemsConfig& items, const Text& type, int64_t count, const std::string& place,
                 Problems& problems) {
  // An unknown type passes, because this rule is only about the count. So does a count of 1 or
  // less, whatever the type.
  auto* item = Find(items.Data, &ItemData::ItemTypeId, type);
  Expect(problems, !item || count <= 1 || FindComponent<StackableComponent>(item->Components), "{}: {} does not stack",
         place, type);
}

}  // namespace

void CheckItems(const Content& content, Problems& problems) {
  auto& items = content.Get<ItemsConfig>();
  // The lookups below go by ItemTypeId, so two entries with the same id would leave it open whose
  // components count.
  ExpectUnique(problems, "ItemsConfig", items.Data, &ItemData::ItemTypeId);
  for (const char* type : KnownItems)
    Expect(problems, Find(items.Data, &ItemData::ItemTypeId, type), "ItemsConfig: the game needs {}", type);
  for (const ItemData& item : items.Data) {
    auto* size = FindComponent<InventoryComponent>(item.Components);
    // An item without an InventoryComponent fails like one with a zero side. The null test has to
    // come first, since the others read through the pointer.
    Expect(problems, size && size->InventorySize.x > 0 && size->InventorySize.y > 0,
           "ItemsConfig.Data[{}]: takes no room in a bag", item.ItemTypeId);
    if (auto* price = FindComponent<SellPriceComponent>(item.Components))
      ExpectStack(items, price->ItemTypeId, price->Count, "the price of " + item.ItemTypeId.Value(), problems);
  }

  auto& shops = content.Get<ShopsConfig>();
  for (const ShopConfig& shop : shops.Data)
    for (const Product& product : shop.Products) {
      std::string place = fmt::format("ShopsConfig.Data[{}].Products[{}]", shop.OwnerUnitId, product.Id);
      auto isNothing = [](const auto& part) { return part.Count <= 0; };
      // The empty list needs its own test, because none_of is true for an empty range. One part
      // with a count of 0 spoils the product even if its other parts are fine.
      Expect(problems, !product.Items.empty() && std::ranges::none_of(product.Items, isNothing), "{}: sells nothing",
             place);
      Expect(problems, !product.Price.empty() && std::ranges::none_of(product.Price, isNothing), "{}: costs nothing",
             place);
      for (const SoldItem& sold : product.Items) {
        ExpectStack(items, sold.ItemType, sold.Count, place, problems);
        auto* item = Find(items.Data, &ItemData::ItemTypeId, sold.ItemType);
        // The count serves as a test of membership: 0 means that the category is on no tab. An
        // unknown item is reported here too, although ExpectStack lets it pass.
        Expect(problems, item && std::ranges::count(ShopCategories, item->Category.View()), "{}: is on no tab", place);
      }
    }

  for (const Quest& quest : content.Get<QuestsConfig>().Quests)
    for (const auto& reward : quest.Rewards)
      ExpectStack(items, reward.ItemTypeId, reward.Count, "the reward of " + quest.Id.Value(), problems);

  // A compensation is checked with 2, the smallest count for which ExpectStack demands a stackable
  // type.
  for (const auto& compensation : content.Get<MercenariesConfig>().UnsummonCompensations)
    ExpectStack(items, compensation.CurrencyItemType, 2, "MercenariesConfig.UnsummonCompensations", problems);

  auto& pass = content.Get<BattlePassConfig>();
  Expect(problems, pass.Seasons.size() >= 2, "BattlePassConfig: a single season would never begin anew");
  Expect(problems, pass.SeasonDurationSeconds > 0, "BattlePassConfig: seasons take no time");
  for (const BattlePassSeason& season : pass.Seasons) {
    std::string place = fmt::format("BattlePassConfig.Seasons[{}]", season.Id);
    // Both tracks of all levels go into one list, because a reward's id must be unique in the
    // whole season and not just within its level or track.
    List<BattlePassReward> rewards;
    for (const BattlePassLevel& level : season.Levels)
      for (auto* track : {&level.FreeRewards, &level.BattlePassRewards})
        for (const BattlePassReward& reward : *track) rewards.push_back(reward);
    ExpectUnique(problems, place, rewards, &BattlePassReward::Id);
    for (const BattlePassReward& reward : rewards) ExpectStack(items, reward.ItemType, reward.Count, place, problems);
    // The test for levels comes first, since back() of an empty list is undefined. One reward on
    // either track is enough for the last level.
    Expect(problems,
           !season.Levels.empty() &&
               season.Levels.back().FreeRewards.size() + season.Levels.back().BattlePassRewards.size() > 0,
           "{}: its last level gives nothing", place);
  }
}

}  // namespace ContentCheck
