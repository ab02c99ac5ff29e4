#pragma once
#include "engine/assets/Atlas.h"
#include "shared/data/Items.h"

namespace Features::Items {

using Network::Shared::Configs::Items::ItemInstance;

/// Provides a trader's buy and sell prices for an item.
class IShopDataProvider {
public:
  virtual ~IShopDataProvider() = default;

  struct Price {
    const Sprite* Currency = nullptr;
    std::string Amount;
  };
  virtual Price GetPrice(const ItemInstance& item) const = 0;
  virtual Price GetSellPrice(const ItemInstance& item) const = 0;
};

}  // namespace Features::Items
