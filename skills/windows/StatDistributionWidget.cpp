/*
 * Shows an attribute together with the points spent on it, and lets the button work only while
 * unspent points remain.
 */
#include "skills/windows/StatDistributionWidget.h"

#include "core/reactive/Follow.h"
#include "engine/scene/PartField.h"
#include "ui/controls/Binding.h"

namespace Features::Leveling::Views {

DESCRIBE(StatDistributionWidget)

void StatDistributionWidget::Setup(const SetupData& setupData) {
  _statNameText->Text = setupData.StatName;
  UIControls::BindClick(*_addPointsButton, _subscriptions, setupData.OnAddButton);
  // Captures the two reactive values themselves, not setupData, because the lambda runs after
  // Setup has returned.
  auto count = [this, &value = setupData.StatValue, &points = setupData.StatDistributedCount](const auto&) {
    // The value is rounded down before the points are added: 7.8 with 2 points shows 9.
    _statCountText->Text = fmt::format("{}", int32_t(std::floor(value.Value())) + points.Value());
  };
  setupData.StatValue.OnChange().Subscribe(_subscriptions, count);
  setupData.StatDistributedCount.OnChange().Subscribe(_subscriptions, count);
  // Draws the first number; the argument is ignored.
  count(0);
  Follow(setupData.DistributionPointsCount, _subscriptions,
         [this](int32_t points) { _addPointsButton->Interactable = points > 0; });
}

}  // namespace Features::Leveling::Views
