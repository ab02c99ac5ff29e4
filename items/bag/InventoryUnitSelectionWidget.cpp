/*
 * Builds a tab for each unit and keeps one of them selected. A tap marks its tab first and then
 * raises UnitSelected with the id stored in the handler.
 */
#include "items/bag/InventoryUnitSelectionWidget.h"

#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"

namespace Features::Items::Views {

DESCRIBE(InventoryUnitSelectionWidget)

void InventoryUnitSelectionWidget::Setup(const SetupData& units) {
  for (const auto& unit : units) {
    InventoryUnitWidget& tab = Instantiate(*_unitWidgetTemplate, *_unitWidgetsRoot);
    tab.Setup(unit);
    tab.Clicked.Subscribe(_subscriptions, [this, &tab, unitId = unit.UnitId] {
      Select(tab);
      UnitSelected.Raise(unitId);
    });
    _widgets.emplace_back(tab);
  }
  // Needs at least one tab, so the list of units must not be empty.
  Select(*_widgets.front());
}

void InventoryUnitSelectionWidget::Select(const InventoryUnitWidget& selected) {
  for (const auto& tab : _widgets) tab->SetSelected(tab.Get() == &selected);
}

}  // namespace Features::Items::Views
