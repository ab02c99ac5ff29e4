#pragma once
#include <queue>

#include "engine/base/Curve.h"
#include "engine/ui/graphics/TextLabel.h"
#include "ui/builder/WidgetBase.h"

namespace Features::Level {

/// A banner over the middle of the screen that announces a new level, one announcement after the other.
class DemoLevelUpWidget : public UIBuilder::WidgetBase {
public:
  void Schedule(std::string text, std::string level) { _scheduled.emplace(std::move(text), std::move(level)); }

  /// An announcement's duration in seconds, and the curves that animate it over that time.
  float AnnouncementDuration = 1;
  Curve AlphaCurve = Curve::Line(1, 0);

  RECORD(_text, _level, _rootCanvasGroup, AnnouncementDuration, AlphaCurve)

protected:
  void Created() override;
  void Update() override;

private:
  Handle<TextLabel> _text;
  Handle<TextLabel> _level;
  Handle<Engine::CanvasGroup> _rootCanvasGroup;  // not the one that fades with the widget's group
  std::queue<std::pair<std::string, std::string>> _scheduled;
  std::optional<float> _started;  // when the one that is shown began
};

}  // namespace Features::Level
