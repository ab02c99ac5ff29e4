#pragma once
#include "items/bag/InventoryUnitWidget.h"

namespace Features::Items::Views {

/// A row of tabs, one for the hero and one for each mercenary of his team. They stay as they are while the window is
/// open.
class InventoryUnitSelectionWidget : public Component {
public:
  /// The first one is chosen.
  using SetupData = std::vector<InventoryUnitWidget::SetupData>;
  void Setup(const SetupData& units);

  /// The player has chosen a tab, maybe the same again.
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
