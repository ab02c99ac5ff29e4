#pragma once
#include "items/bag/DropView.h"
#include "items/bag/GridInventoryView.h"
#include "items/bag/InventoryEquipment.h"
#include "items/bag/InventoryHeroStatsWidget.h"

namespace Features::Items::Views {

/// The hero's bag beside a unit's equipment and stats, as shown in the inventory and shop windows.
/// InventoryContentController fills it and sets up drag and drop.
class InventoryContent : public Component {
public:
  struct SetupData {
    GridInventoryView::SetupData Inventory;
    InventoryEquipment::SetupData Equipment;
    InventoryHeroStatsWidget::SetupData HeroStats;
    std::string Drop;
  };
  void Setup(const SetupData& setupData);

  GridInventoryView& Inventory() { return *_gridInventoryView; }
  const GridInventoryView& Inventory() const { return *_gridInventoryView; }
  InventoryEquipment& Equipment() { return *_inventoryEquipment; }
  InventoryHeroStatsWidget& HeroStats() { return *_inventoryHeroStatsWidget; }
  /// Null in a window that has no drop area.
  DropView* Drop() { return _dropView.Value().Get(); }

  RECORD(_gridInventoryView, _inventoryEquipment, _dropView, _inventoryHeroStatsWidget)

private:
  Handle<GridInventoryView> _gridInventoryView;
  Handle<InventoryEquipment> _inventoryEquipment;
  Optional<Handle<DropView>> _dropView;
  Handle<InventoryHeroStatsWidget> _inventoryHeroStatsWidget;
};

}  // namespace Features::Items::Views
