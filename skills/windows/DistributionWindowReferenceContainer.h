#pragma once
#include "skills/windows/StatDistributionWidget.h"
#include "ui/builder/WindowBase.h"
#include "units/stats/StatInfoWidget.h"

namespace Features::Leveling::Views {

/// A window for spending attribute points without a teacher, with the resulting stats. The caller supplies the rows.
/// TechTreeWindow has its own page for this. No scene uses it; only the gallery shows it.
class DistributionWindowReferenceContainer : public UIBuilder::WindowBase {
public:
  struct SetupData {
    std::vector<StatDistributionWidget::SetupData> StatDistributionWidgetsSetupData;
    std::vector<Units::StatInfoWidget::SetupData> StatInfoWidgetsSetupData;
    std::function<void()> OnClose;
    std::string Title;
    std::string Points;
    const IReadOnlyReactiveValue<int32_t>& PointsCount;
  };
  void Setup(const SetupData& setupData, Canvas& canvas);

  RECORD(_title, _closeButton, _distributionWidgetTemplate, _infoWidgetTemplate, _points, _pointsCount,
         _distributionWidgetsRoot, _infoWidgetsRoot)

private:
  Handle<TextLabel> _title;
  Handle<UIControls::AdvancedButton> _closeButton;
  const StatDistributionWidget* _distributionWidgetTemplate = nullptr;
  const Units::StatInfoWidget* _infoWidgetTemplate = nullptr;
  Handle<TextLabel> _points;
  Handle<TextLabel> _pointsCount;
  Handle<Transform> _distributionWidgetsRoot;
  Handle<Transform> _infoWidgetsRoot;
  Subscriptions _subscriptions;
};

}  // namespace Features::Leveling::Views
