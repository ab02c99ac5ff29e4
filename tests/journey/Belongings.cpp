/*
 * Translates the game's inventory and shop data into what a player works with: names, prices,
 * equipment slots, and the element names of tiles. Each call reads the services anew and returns
 * copies, so a result describes the moment of the call and doesn't follow later changes. Bag and
 * belt tiles are named after the item's id, shop tiles after the product's position.
 */
#include "Belongings.h"

#include "engine/base/EnumNames.h"
#include "items/ItemsService.h"
#include "shared/data/configs/ShopsConfigs.h"
#include "units/registry/UnitsService.h"

namespace Journey {

using Features::Items::ItemsService;
using Features::Units::StatId;
using Network::Shared::Configs::Items::EquipmentType;
using Network::Shared::Configs::Items::Components::EquipmentComponent;
using Network::Shared::Configs::Shops::ShopsConfig;

std::vector<Belongings::Piece> Belongings::PiecesAmong(std::span<const ItemInstance> items) {
  std::vector<Piece> pieces;
  for (const ItemInstance& item : items)
    if (auto* equipment = item.GetComponent<EquipmentComponent>()) {
      // The slot is the name of the equipment type, except that a ring gets a number: Ring becomes
      // "Ring1". Items without an EquipmentComponent are left out.
      std::string slot(EnumName(equipment->Type));
      if (equipment->Type == EquipmentType::Ring) slot += "1";
      pieces.push_back({item.ItemId(), "Item" + item.ItemId().Value(),
                        _game.Get<ItemsService>().GetItemName(item).Value(), std::move(slot)});
    }
  return pieces;
}

std::vector<Belongings::Piece> Belongings::Bag() { return PiecesAmong(Inventory().GridController().Items()); }
std::vector<Belongings::Piece> Belongings::Worn() { return PiecesAmong(Inventory().EquipmentController().Items()); }
int64_t Belongings::Count(const Text& itemType) { return Inventory().GetItemCount(itemType); }

// Looks for the free place first, because without one no potion can be moved. Then the first bag
// item that changes a runtime stat wins, unless the belt already holds its type. Both strings are
// filled or both are empty.
std::pair<std::string, std::string> Belongings::FindPotionForBelt() {
  using Network::Shared::Configs::Items::Components::ChangeRuntimeStatComponent;
  using Network::Shared::Configs::Items::Positions::BeltInventoryPosition;
  const auto& belt = Inventory().BeltController().Items();
  auto free = Inventory().BeltController().FindFreeSpace();
  auto* place = free.As<BeltInventoryPosition>();
  if (!place) return {};
  for (const ItemInstance& item : Inventory().GridController().Items())
    if (item.GetComponent<ChangeRuntimeStatComponent>() &&
        !std::ranges::count(belt, item.ItemTypeId(), &ItemInstance::ItemTypeId))
      return {"Item" + item.ItemId().Value(), fmt::format("Belt{}", place->Position)};
  return {};
}

// The better of melee and ranged damage counts, as minimum plus maximum, which is twice the
// average; that is enough to compare two states of the hero. Damage 10 to 20, a critical chance of
// 0.2 with multiplier 2 and an attack speed of 1.5 give 30 * 1.2 * 1.5 = 54.
double Belongings::Strength() {
  constexpr float ArmourFactor = 0.000125f;
  const auto& stats = _game.Get<Features::Units::UnitsService>().GetStats("Hero");
  auto get = [&](StatId id) { return double(stats[id].Value()); };
  double blow = std::max(get(StatId::DamageMin) + get(StatId::DamageMax),
                         get(StatId::DamageRangeMin) + get(StatId::DamageRangeMax));
  double critical = 1 + get(StatId::CriticalHitChance) * (get(StatId::CriticalHitMultiplier) - 1);
  double deals = blow * critical * get(StatId::AttackSpeed);
  // Chances are fractions, and Evasion must stay below 1. A block counts as half a hit avoided.
  // Health 200, DamageReduction 800, Evasion 0.2 and BlockChance 0.5 give 200 * 1.1 / 0.8 / 0.75,
  // about 367.
  double bears = get(StatId::HealthMax) * (1 + get(StatId::DamageReduction) * ArmourFactor) /
                 (1 - get(StatId::Evasion)) / (1 - get(StatId::BlockChance) / 2);
  return deals * bears;
}

std::vector<Belongings::Good> Belongings::Goods() {
  std::vector<Good> goods;
  const auto& items = _game.Get<Network::Shared::Configs::Items::ItemsConfig>().Data;
  const auto& products = _game.Get<ShopsConfig>().Data.front().Products;
  // Covers the first shop in the configuration, and of each product its first item and first
  // price. The index becomes part of the tile's name, so the products must be walked in their
  // configured order. Each type needs an entry in ItemsConfig, whose Category becomes the tab.
  for (size_t i = 0; i < products.size(); i++) {
    const Text& type = products[i].Items[0].ItemType;
    auto item = std::ranges::find(items, type, &Network::Shared::Configs::Items::ItemData::ItemTypeId);
    goods.push_back({fmt::format("Item{}_0", i), item->Category.Value(),
                     _game.Get<ItemsService>().GetItemName(type).Value(), type, products[i].Price[0].ItemType,
                     products[i].Price[0].Count});
  }
  return goods;
}

}  // namespace Journey
