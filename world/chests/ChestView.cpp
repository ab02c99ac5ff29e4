/*
 * Animates a chest's lid over several frames with a bouncing curve, and signals partway through
 * when the loot should come out.
 */
#include "world/chests/ChestView.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"

namespace Features::Chests {

DESCRIBE(ChestView)

namespace {

/// From 0 to 1, falling back from there three times, each time less.
float EaseOutBounce(float progress) {
  constexpr float Steepness = 7.5625f, Width = 2.75f;
  struct Bounce {
    float End, Middle, Height;
  };
  // Each piece is a parabola around its `Middle`. For a progress of 0.5, the second applies: 0.5 -
  // 1.5 / 2.75 is about -0.045, which gives about 0.766.
  for (Bounce bounce : {Bounce{1, 0, 0}, {2, 1.5f, 0.75f}, {2.5f, 2.25f, 0.9375f}})
    if (progress < bounce.End / Width) {
      float way = progress - bounce.Middle / Width;
      return Steepness * way * way + bounce.Height;
    }
  float way = progress - 2.625f / Width;
  return Steepness * way * way + 0.984375f;
}

}  // namespace

Task<> ChestView::OpenLid() {
  constexpr float Duration = 0.75f, DropAt = 0.3f;
  _glowEffect->Stop();
  Vector3 closed = ToEuler(_coverTransform->LocalRotation());
  bool hasDropped = false;
  for (float progress = 0; progress < 1;) {
    progress += Clock::Delta() / Duration;
    _coverTransform->SetLocalRotation(FromEuler(Lerp(closed, _openedEuler, EaseOutBounce(progress))));
    // Checked after the step and before the wait, so even one very long frame can't skip the drop.
    if (!hasDropped && progress > DropAt) {
      hasDropped = true;
      _openedEffect->Play();
      ContentOut.Raise();
    }
    co_await NextFrame();
  }
}

}  // namespace Features::Chests
