#include "ui/animations/UIAnimations.h"

#include "engine/tasks/Clock.h"

namespace Features::UIAnimations {

namespace {

constexpr float Pi = 3.1415927f;

/// Calls `update` with a progress from 0 to 1. It gets exactly 1 once, at the end.
template <class T>
Task<> Animate(Handle<T> target, float time, std::function<void(T& target, float progress)> update) {
  update(*target, 0);
  for (float elapsed = 0; elapsed < time; elapsed += Clock::Delta()) {
    co_await NextFrame();
    if (!target) co_return;
    update(*target, elapsed / time);
  }
  update(*target, 1);
}

float Mix(float start, float end, float share) { return start + std::clamp(share, 0.0f, 1.0f) * (end - start); }
float EaseOut(float progress) { return std::sin(progress * Pi / 2); }

}  // namespace

Task<> Fade(CanvasGroup& group, float start, float end, float time) {
  return Animate<CanvasGroup>(group, time,
                              [=](CanvasGroup& target, float progress) { target.Alpha = Mix(start, end, progress); });
}

Task<> PopUp(RectTransform& rectTransform, float start, float end, float time) {
  Vector3 scale = rectTransform.GetTransform().LocalScale();
  return Animate<RectTransform>(rectTransform, time, [=](RectTransform& target, float progress) {
    target.GetTransform().SetLocalScale(scale * Mix(start, end, std::sin(progress * Pi)));
  });
}

Task<> Fill(Image& image, float start, float end, float time) {
  return Animate<Image>(image, time,
                        [=](Image& target, float progress) { target.FillAmount = Mix(start, end, EaseOut(progress)); });
}

Task<> Move(Transform& transform, Vector3 target, float time) {
  Vector3 start = transform.Position();
  return Animate<Transform>(transform, time, [=](Transform& moved, float progress) {
    moved.SetPosition(start + (target - start) * std::clamp(EaseOut(progress), 0.0f, 1.0f));
  });
}

}  // namespace Features::UIAnimations
