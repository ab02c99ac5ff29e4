/*
 * Plays queued announcements one at a time: each Update either fades the current one or, once its
 * time is over, takes the next.
 */
#include "ui/notifications/DemoLevelUpWidget.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::Level {

DESCRIBE(DemoLevelUpWidget)

void DemoLevelUpWidget::Created() {
  _text->Text.clear();
  _rootCanvasGroup->Alpha = 0;
}

void DemoLevelUpWidget::Update() {
  float now = Clock::Time();
  if (_started && now - *_started < AnnouncementDuration) {
    // With the default curve and duration, the alpha is 0.75 after 0.25 seconds.
    _rootCanvasGroup->Alpha = AlphaCurve.Evaluate((now - *_started) / AnnouncementDuration);
    return;
  }
  _rootCanvasGroup->Alpha = 0;
  _started.reset();
  if (_scheduled.empty() || CanvasGroup().Alpha < 1) return;  // a window may cover the banner's place
  _started = now;
  std::tie(_text->Text, _level->Text) = std::move(_scheduled.front());
  _scheduled.pop();
}

}  // namespace Features::Level
