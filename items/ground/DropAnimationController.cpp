/*
 * Animates a drop frame by frame in two halves of Duration, up and then down to where the object
 * stood when Play began. The caller must therefore place the object first.
 */
#include "items/ground/DropAnimationController.h"

#include "core/container/Service.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"

namespace Features::Items {

namespace {

constexpr float Duration = 0.25f;
constexpr float Height = 1.5f;

void Spin(Transform& thing) {
  // Scaling by the frame time makes the steps add up to 720 over Duration at any frame rate.
  thing.SetLocalRotation(thing.LocalRotation() * FromAxis(Forward, Clock::Delta() * 720 / Duration));
}

}  // namespace

Task<> DropAnimationController::Play(Handle<Transform> thing) const {
  const Quaternion rotation = thing->LocalRotation();
  const Vector3 end = thing->Position();
  Vector3 start = end + Up * Height;

  for (float time = 0; time < Duration / 2;) {
    time += Clock::Delta();
    thing->SetPosition(start + Up * std::sin(time / Duration));
    Spin(*thing);
    co_await NextFrame();
  }
  start = thing->Position();
  for (float time = 0; time < Duration / 2;) {
    time += Clock::Delta();
    // The limit of 1 keeps a long last frame from overshooting.
    thing->SetPosition(Lerp(start, end, std::sin(std::min(time / (Duration / 2), 1.0f))));
    Spin(*thing);
    co_await NextFrame();
  }
  thing->SetPosition(end);
  // Removes whatever turn the uneven frame times have left over.
  thing->SetLocalRotation(rotation);
}

}  // namespace Features::Items

template struct Core::Service<Features::Items::DropAnimationController>;
