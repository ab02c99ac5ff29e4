#pragma once
#include "items/bag/DropView.h"
#include "items/bag/GridInventoryView.h"
#include "items/bag/InventoryEquipment.h"
#include "items/bag/InventoryHeroStatsWidget.h"

namespace Features::Items::Views {

/// The hero's bag beside what a unit wears and its stats, as the window of his belongings and a merchant's show them.
/// InventoryContentController fills it and lets things be dragged about.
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
  InventoryEquipment& Equipment() { return *_inventoryEquipment; }
  InventoryHeroStatsWidget& HeroStats() { return *_inventoryHeroStatsWidget; }
  /// None where nothing can be thrown away.
  DropView* Drop() { return _dropView.Value().Get(); }

  RECORD(_gridInventoryView, _inventoryEquipment, _dropView, _inventoryHeroStatsWidget)

private:
  Handle<GridInventoryView> _gridInventoryView;
  Handle<InventoryEquipment> _inventoryEquipment;
  Optional<Handle<DropView>> _dropView;
  Handle<InventoryHeroStatsWidget> _inventoryHeroStatsWidget;
};

}  // namespace Features::Items::Views
