#pragma once
#include "engine/assets/Atlas.h"
#include "engine/base/Color.h"
#include "shared/data/Items.h"

namespace Features::Items {

using Network::Shared::Configs::Items::ItemInstance;
using Network::Shared::Configs::Rarity::Rarity;

/// The colours that show how rare a thing is.
struct RarityColors {
  Color Base;
  Color Highlight;
};

/// Knows how an item is shown.
class IItemDataProvider {
public:
  virtual ~IItemDataProvider() = default;

  /// None when the item has no icon.
  virtual const Sprite* GetItemIcon(const ItemInstance& item) const = 0;
  virtual RarityColors GetRarityColors(Rarity rarity) const = 0;
};

}  // namespace Features::Items
