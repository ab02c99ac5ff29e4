#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"

namespace Network::Shared::Configs::Shops {

/// A part of a price.
struct PriceItem {
  Text ItemType;
  int32_t Count = 0;
  RECORD(ItemType, Count)
};

/// An item that a product contains.
struct SoldItem {
  Text ItemType;
  int32_t Count = 0;
  RECORD(ItemType, Count)
};

/// Something that a merchant offers.
struct Product {
  Text Id;
  List<PriceItem> Price;  // all of it must be paid
  List<SoldItem> Items;
  int32_t Count = 0;
  bool Unlimited = false;
  RECORD(Id, Price, Items, Count, Unlimited)
};

/// The shop of one merchant.
struct ShopConfig {
  Text OwnerUnitId;  // unit id of the merchant
  List<Product> Products;
  RECORD(OwnerUnitId, Products)
};

/// All shops.
struct ShopsConfig {
  Text SellItemTitleLocalizationKey;
  Text SellItemLocalizationKey;
  Text BuyItemTitleLocalizationKey;
  Text BuyItemLocalizationKey;
  List<ShopConfig> Data;
  RECORD(SellItemTitleLocalizationKey, SellItemLocalizationKey, BuyItemTitleLocalizationKey, BuyItemLocalizationKey,
         Data)
};

}  // namespace Network::Shared::Configs::Shops

namespace Network::Shared::Configs::StarterPacks {

/// An item of a starter pack.
struct StarterPackItem {
  Text ItemTypeId;
  int32_t Count = 0;
  RECORD(ItemTypeId, Count)
};

/// An offer for new players.
struct StarterPackConfig {
  Text Id;
  Text TitleLocalizationKey;
  Text TimerLocalizationKey;
  Text BoughtNotificationLocalizationKey;
  Text NotEnoughSpaceNotificationLocalizationKey;
  Text DiscountFormat;
  float DurationSeconds = 0;  // since it was first shown
  float Discount = 0;         // as a fraction
  List<StarterPackItem> Items;
  RECORD(Id, TitleLocalizationKey, TimerLocalizationKey, BoughtNotificationLocalizationKey,
         NotEnoughSpaceNotificationLocalizationKey, DiscountFormat, DurationSeconds, Discount, Items)
};

/// The offers for new players, one after the other.
struct StarterPacksConfig {
  List<StarterPackConfig> StarterPacks;
  RECORD(StarterPacks)
};

}  // namespace Network::Shared::Configs::StarterPacks
