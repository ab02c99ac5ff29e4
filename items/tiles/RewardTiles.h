#pragma once
#include "items/cards/IItemInfoProvider.h"
#include "items/tiles/RandomItemWidget.h"
#include "ui/items/InventoryItemWidget.h"

namespace Features::Items::Views {

/// What can be won or is given away.
struct Rewards {
  using RandomEquipmentData = Network::Shared::Configs::Items::RandomEquipmentData;

  std::vector<RandomEquipmentData> Equipment;  // generated when claimed
  std::vector<ItemInstance> Items;             // for display only

  bool IsEmpty() const { return Equipment.empty() && Items.empty(); }
};

/// A row of reward tiles, scaled to fit the parent element.
class RewardTiles : public Component {
public:
  /// Long presses on the item tiles are raised as events of `window`.
  void Setup(const Rewards& rewards, const IItemDataProvider& itemDataProvider, Info::IItemInfoProvider& window);

  RECORD(_itemWidgetPrefab, _randomItemWidgetPrefab)

private:
  void FillPlace();

  const InventoryItemWidget* _itemWidgetPrefab = nullptr;
  const RandomItemWidget* _randomItemWidgetPrefab = nullptr;
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Views
