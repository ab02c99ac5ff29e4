#pragma once
#include "items/bag/InventoryUnitWidget.h"

namespace Features::Items::Views {

/// A row of tabs, one for the hero and one for each mercenary of his team. They stay as they are while the window is
/// open.
class InventoryUnitSelectionWidget : public Component {
public:
  /// The first tab starts selected.
  using SetupData = std::vector<InventoryUnitWidget::SetupData>;
  void Setup(const SetupData& units);

  /// Raised with the unit id when a tab is tapped, even the selected one.
  Event<Text> UnitSelected;

  RECORD(_unitWidgetTemplate, _unitWidgetsRoot)

private:
  void Select(const InventoryUnitWidget& selected);

  const InventoryUnitWidget* _unitWidgetTemplate = nullptr;
  Handle<Transform> _unitWidgetsRoot;
  std::vector<Handle<InventoryUnitWidget>> _widgets;
  Subscriptions _subscriptions;
};

}  // namespace Features::Items::Views
