/*
 * Supplies item tiles with data from the configs, as both the item provider and the shop provider.
 * Make builds an instance from a type id and a count; icons come from the path in the item, and
 * both prices go through FindPrice with a different multiplier. The resources and configs are held
 * by reference, so they must outlive the trader.
 */
#pragma once
#include "core/helpers/AMath.h"
#include "shared/data/configs/PlayerConfigs.h"
#include "ui/gallery/Gallery.h"
#include "ui/items/IItemDataProvider.h"
#include "ui/items/IShopDataProvider.h"

namespace Features::UIBuilder {

/// A sample trader: shows the configured items, buys them at their sell price and sells them at ten times that.
class SampleTrader : public Items::IItemDataProvider, public Items::IShopDataProvider {
public:
  using ItemInstance = Items::ItemInstance;

  explicit SampleTrader(Gallery& gallery)
      : _resources(gallery.Resources()),
        _items(gallery.Config<Network::Shared::Configs::Items::ItemsConfig>("ItemsConfig")),
        _rarities(gallery.Config<Network::Shared::Configs::Rarity::RaritiesConfig>("RaritiesConfig")) {}

  ItemInstance Make(const char* itemTypeId, int count) const {
    using Network::Shared::Configs::Items::ItemInstanceData;
    // All samples share one id and the default position; only type and count differ.
    return {_items, std::make_shared<ItemInstanceData>("sample", itemTypeId, ItemInstanceData().Position, count)};
  }

  const Sprite* GetItemIcon(const ItemInstance& item) const override {
    return _resources.LoadResource<Sprite>(item.Icon().Value());
  }
  Items::RarityColors GetRarityColors(Items::Rarity rarity) const override {
    // The rarity must have an entry in the config, since the result is used directly.
    auto found = std::ranges::find(_rarities.Data, rarity, &Network::Shared::Configs::Rarity::RarityColor::RarityType);
    Color color = ParseColor(found->Color.Value());
    return {color, color};
  }
  Price GetPrice(const ItemInstance& item) const override { return FindPrice(item, 10); }
  Price GetSellPrice(const ItemInstance& item) const override { return FindPrice(item, 1); }

private:
  // A Count of 12 gives 12 as the sell price and 120 as the price to buy; without the component it
  // is 5 and 50 coins. The currency's icon is found by making one item of the currency's type.
  Price FindPrice(const ItemInstance& item, int times) const {
    using Network::Shared::Configs::Items::Components::SellPriceComponent;
    const auto* price = item.GetComponent<SellPriceComponent>();  // null for items that only traders sell
    return {GetItemIcon(Make(price ? price->ItemTypeId.Value().c_str() : "coin", 1)),
            Core::AMath::FormatToShort((price ? price->Count : 5) * times)};
  }

  const ResourcesService& _resources;
  const Network::Shared::Configs::Items::ItemsConfig& _items;
  const Network::Shared::Configs::Rarity::RaritiesConfig& _rarities;
};

}  // namespace Features::UIBuilder
