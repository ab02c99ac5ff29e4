/*
 * Sets a bar's fill at once or glides to it within a tenth of a second, keeping the shown value in
 * _fill.
 */
#include "units/feedback/ProgressBar.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::Player {

DESCRIBE(ProgressBar)

void ProgressBar::SetFill(float fillAmount, bool immediate) {
  if (immediate) {
    _gliding.Stop();
    Show(fillAmount);
  } else {
    _gliding.Start(TasksWhileAlive(), [&] { return GlideTo(fillAmount); });
  }
}

Task<> ProgressBar::GlideTo(float fillAmount) {
  constexpr float GlideTime = 0.1f;
  // Starting from the shown fill lets a new value take over a running glide without a jump.
  float start = _fill;
  for (float elapsed = Clock::Delta(); elapsed < GlideTime; elapsed += Clock::Delta()) {
    Show(start + (fillAmount - start) * std::sin(elapsed / GlideTime * glm::half_pi<float>()));
    co_await NextFrame();
  }
  // The loop ends before the sine reaches 1, so the exact value is set here.
  Show(fillAmount);
}

void ProgressBar::Show(float fillAmount) {
  _fill = fillAmount;
  _fillController->SetFill(fillAmount);
}

}  // namespace Features::Player
