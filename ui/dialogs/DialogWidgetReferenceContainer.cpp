/*
 * Scrolls a list of phrases through the dialog window, one after another. For each phrase Speak
 * lays out the text, moves it frame by frame to its end position and then waits out the pause. The
 * button only sets a flag, which Speak reads on a later frame: as a burst of speed while
 * scrolling, as a shorter wait during the pause.
 */
#include "ui/dialogs/DialogWidgetReferenceContainer.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"
#include "engine/ui/layout/Layout.h"

namespace Features::Dialogs {

DESCRIBE(DialogWidgetReferenceContainer)

namespace {

constexpr float SkipFactor = 25;    // how much faster a phrase runs after a press
constexpr float SpeedDamping = 14;  // rate of return to the normal speed, per second
constexpr float DeafTime = 0.5f;    // seconds after a phrase stops in which presses are ignored
constexpr float SkippedPause = 0.25f;

}  // namespace

void DialogWidgetReferenceContainer::Created() {
  _skipButton->Clicked.Subscribe(_subscriptions, [this] { _isSkipping = true; });
}

Task<> DialogWidgetReferenceContainer::Speak(std::vector<std::string> phrases, float speed, float pause) {
  float currentSpeed = speed;
  for (const std::string& phrase : phrases) {
    _text->Text = phrase;
    // The end position depends on the height of the new text, so the layout cannot wait.
    Layout::RebuildNow(*_contentTransform);
    // Without a positive speed the text is put at its end at once and the loop below is not
    // entered.
    SetPositionY(speed > 0 ? StartPositionY() : EndPositionY());
    co_await NextFrame(_alive.Token());
    while (std::abs(PositionY() - EndPositionY()) > 0.001f) {
      co_await NextFrame(_alive.Token());
      if (std::exchange(_isSkipping, false)) currentSpeed = speed * SkipFactor;
      SetPositionY(std::clamp(PositionY() + currentSpeed * Clock::Delta(), StartPositionY(), EndPositionY()));
      // At speed 500 a press gives 12500; after a frame of 0.02 seconds 28% of the excess is gone,
      // leaving 9140.
      currentSpeed += (speed - currentSpeed) * Clamp01(Clock::Delta() * SpeedDamping);
    }
    _skip->GetObject().SetActive(false);
    _close->GetObject().SetActive(true);

    _isSkipping = false;
    for (float left = pause; left > 0;) {
      co_await NextFrame(_alive.Token());
      left -= Clock::Delta();
      if (_isSkipping && pause - left < DeafTime) _isSkipping = false;
      // The flag stays set, so without min the rest would return to 0.25 each frame and the pause
      // would not end.
      if (_isSkipping) left = std::min(left, SkippedPause);
    }
  }
}

}  // namespace Features::Dialogs
