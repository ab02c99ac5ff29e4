#pragma once
#include "items/cards/IItemInfoProvider.h"
#include "items/tiles/RandomItemWidget.h"
#include "ui/items/InventoryItemWidget.h"

namespace Features::Items::Views {

/// What can be won or is given away.
struct Rewards {
  using RandomEquipmentData = Network::Shared::Configs::Items::RandomEquipmentData;

  std::vector<RandomEquipmentData> Equipment;  // made when it is taken
  std::vector<ItemInstance> Items;             // for show

  bool IsEmpty() const { return Equipment.empty() && Items.empty(); }
};

/// Rewards side by side, as large as the element above them has room for.
class RewardTiles : public Component {
public:
  /// A window that knows more about the items hears of the fingers that rest on them.
  void Setup(const Rewards& rewards, const IItemDataProvider& itemDataProvider, Info::IItemInfoProvider& window);

  RECORD(_itemWidgetPrefab, _randomItemWidgetPrefab)

private:
  void FillPlace();

  const InventoryItemWidget* _itemWidgetPrefab = nullptr;
  const RandomItemWidget* _randomItemWidgetPrefab = nullptr;
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Views
