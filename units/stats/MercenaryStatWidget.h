#pragma once
#include "engine/ui/graphics/TextLabel.h"
#include "units/stats/StatModel.h"

namespace Features::Units {

/// One stat as it is now and, where that would differ, as it would be after the next step.
class MercenaryStatWidget : public Component {
public:
  /// Without a next model only the present value is shown.
  void Setup(const StatModel& model, const StatModel* nextModel);

  RECORD(_title, _value, _nextValue, _arrow, _baseStatBackground, _mainStatBackground)

private:
  void Refresh();

  Handle<TextLabel> _title;
  Handle<TextLabel> _value;
  Handle<TextLabel> _nextValue;
  Handle<SceneObject> _arrow;
  Handle<Graphic> _baseStatBackground;
  Handle<Graphic> _mainStatBackground;

  StatsService::LiveText _stat;
  StatsService::LiveText _nextStat;
  Subscriptions _subscriptions;
};

}  // namespace Features::Units
