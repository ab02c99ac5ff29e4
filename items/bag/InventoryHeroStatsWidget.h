#pragma once
#include "engine/ui/controls/ScrollView.h"
#include "units/stats/StatInfoWidget.h"

namespace Features::Items::Views {

/// The stats of the unit whose equipment is shown. They change at once with what it wears.
class InventoryHeroStatsWidget : public Component {
public:
  using SetupData = std::vector<Units::StatInfoWidget::SetupData>;
  void Setup(const SetupData& stats);
  /// Shows another unit's stats and scrolls to the top.
  void Rebuild(const SetupData& stats);

  RECORD(_infoWidgetTemplate, _infoWidgetsRoot, _scroll)

private:
  const Units::StatInfoWidget* _infoWidgetTemplate = nullptr;
  Handle<Transform> _infoWidgetsRoot;
  Handle<ScrollView> _scroll;
  std::vector<Handle<Units::StatInfoWidget>> _infoWidgets;
};

}  // namespace Features::Items::Views
