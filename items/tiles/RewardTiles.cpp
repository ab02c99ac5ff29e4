/*
 * Builds a row with the random equipment first and the known items after it, then scales the row
 * to its parent. Only the known items answer to long presses.
 */
#include "items/tiles/RewardTiles.h"

#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "engine/ui/layout/Layout.h"

namespace Features::Items::Views {

DESCRIBE(RewardTiles)

void RewardTiles::Setup(const Rewards& rewards, const IItemDataProvider& itemDataProvider,
                        Info::IItemInfoProvider& window) {
  for (const auto& equipment : rewards.Equipment)
    Instantiate(*_randomItemWidgetPrefab, GetTransform()).Setup(equipment, itemDataProvider);
  for (const ItemInstance& item : rewards.Items) {
    InventoryItemWidget& tile = Instantiate(*_itemWidgetPrefab, GetTransform());
    tile.Setup(item, itemDataProvider);
    tile.LongClicked.Subscribe(_subscriptions,
                               [&window, &tile, item] { window.ItemLongClicked.Raise(item, tile.UpperLeftCorner()); });
    tile.LongClickEnded.Subscribe(_subscriptions, [&window] { window.ItemLongClickEnd.Raise(); });
  }
  // An empty row is not scaled, since FillPlace divides by the row's size.
  if (!rewards.IsEmpty()) FillPlace();
}

void RewardTiles::FillPlace() {
  constexpr float LargestScale = 1.5f;  // icons blur beyond this
  auto& row = RectTransform::Of(GetObject());
  // The new tiles must be laid out before the row's size is read below.
  Layout::RebuildNow(row);
  Vector2 room = RectTransform::Of(GetTransform().Parent()->GetObject()).Size() / row.Size();
  // The tighter direction decides, up to the limit. A 600x200 parent and a 500x100 row give ratios
  // 1.2 and 2, so the scale is 1.2; a 300x100 row gives 2 and 2, capped at 1.5.
  GetTransform().SetLocalScale(Vector3{std::min({room.x, room.y, LargestScale})});
}

}  // namespace Features::Items::Views
