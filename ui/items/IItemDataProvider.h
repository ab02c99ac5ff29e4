#pragma once
#include "engine/assets/Atlas.h"
#include "engine/base/Color.h"
#include "shared/data/Items.h"

namespace Features::Items {

using Network::Shared::Configs::Items::ItemInstance;
using Network::Shared::Configs::Rarity::Rarity;

/// The colours of an item rarity.
struct RarityColors {
  Color Base;
  Color Highlight;
};

/// Provides what is needed to display an item.
class IItemDataProvider {
public:
  virtual ~IItemDataProvider() = default;

  /// Null when the item has no icon.
  virtual const Sprite* GetItemIcon(const ItemInstance& item) const = 0;
  virtual RarityColors GetRarityColors(Rarity rarity) const = 0;
};

}  // namespace Features::Items
