/*
 * Counts frames and averages them over intervals of 1 / _updateRate seconds.
 */
#include "debug/panel/FPSCounterWidget.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::Debug {

DESCRIBE(FPSCounterWidget)

void FPSCounterWidget::Update() {
  _frameCount++;
  _delta += Clock::RealDelta();
  if (_delta > 1 / _updateRate) {
    // For example, 60 frames in 1.2 seconds give 50.
    _fps = float(_frameCount) / _delta;
    _frameCount = 0;
    _delta -= 1 / _updateRate;
  }
  _outputText->Text = fmt::format("{:02}", std::clamp(Round(_fps), 0, 99));
}

}  // namespace Features::Debug
