/*
 * Creates a line from the template for each stat and swaps them all when another unit is shown.
 * Setup only appends, so Rebuild first takes the old lines out of the list and then calls it.
 */
#include "items/bag/InventoryHeroStatsWidget.h"

#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"

namespace Features::Items::Views {

DESCRIBE(InventoryHeroStatsWidget)

void InventoryHeroStatsWidget::Setup(const SetupData& stats) {
  for (const auto& stat : stats)
    _infoWidgets.emplace_back(Instantiate(*_infoWidgetTemplate, *_infoWidgetsRoot))->Setup(stat);
}

void InventoryHeroStatsWidget::Rebuild(const SetupData& stats) {
  for (const auto& line : std::exchange(_infoWidgets, {})) {
    line->GetObject().SetActive(false);  // the new lines take its place in this frame
    line->GetObject().Destroy();
  }
  Setup(stats);
  _scroll->SetNormalizedPosition({1, 1});
}

}  // namespace Features::Items::Views
