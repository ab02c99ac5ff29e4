/*
 * Fills a window from data that the caller has prepared: the texts are set once, the number of
 * unspent points follows its reactive value, and each row gets its own widget. The rules for
 * spending points stay with the caller, whose callbacks the buttons run.
 */
#include "skills/windows/DistributionWindowReferenceContainer.h"

#include "core/reactive/Follow.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "ui/controls/Binding.h"

namespace Features::Leveling::Views {

DESCRIBE(DistributionWindowReferenceContainer)

void DistributionWindowReferenceContainer::Setup(const SetupData& setupData, Canvas&) {
  _title->Text = setupData.Title;
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);
  _points->Text = setupData.Points;
  Follow(setupData.PointsCount, _subscriptions,
         [this](int32_t points) { _pointsCount->Text = fmt::format("{}", points); });
  // Widgets are added in the caller's order, and an empty list adds none.
  for (const auto& row : setupData.StatDistributionWidgetsSetupData)
    Instantiate(*_distributionWidgetTemplate, *_distributionWidgetsRoot).Setup(row);
  for (const auto& line : setupData.StatInfoWidgetsSetupData)
    Instantiate(*_infoWidgetTemplate, *_infoWidgetsRoot).Setup(line);
}

}  // namespace Features::Leveling::Views
