#include "units/hero/UIJoystick.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Features::Player {

DESCRIBE(UIJoystick)

void UIJoystick::OnPointerDown(const PointerEvent& event) {
  if (_finger) return;
  _finger = event.Finger;
  _returning.Stop();
  _ring->GetTransform().SetPosition({event.Position, 0});
  _ringGroup->Alpha = 1;
}

void UIJoystick::OnDrag(const PointerEvent& event) {
  if (_finger != event.Finger) return;
  Vector2 way = _ring->ScreenToLocal(event.Position);
  float length = glm::length(way);
  float reach = _ring->Size().x / 2;
  _knob->SetAnchoredPosition(length > reach ? way * (reach / length) : way);
  _direction = length < _deadZone ? Vector2(0) : Normalize(way);
}

void UIJoystick::OnPointerUp(const PointerEvent& event) {
  if (_finger == event.Finger) LetGo();
}

void UIJoystick::LetGo() {
  _direction = {0, 0};
  if (!std::exchange(_finger, std::nullopt)) return;
  _knob->SetAnchoredPosition({0, 0});
  _returning = TasksWhileAlive().Run(Return());
}

Task<> UIJoystick::Return() {
  constexpr float ReturnTime = 0.075f;
  Vector2 from = _ring->AnchoredPosition();
  for (float elapsed = 0; elapsed < ReturnTime; elapsed += Clock::Delta()) {
    _ring->SetAnchoredPosition(Lerp(from, _restingPlace, elapsed / ReturnTime));
    _ringGroup->Alpha = Lerp(1, _restingAlpha, elapsed / ReturnTime);
    co_await NextFrame();
  }
  _ring->SetAnchoredPosition(_restingPlace);
  _ringGroup->Alpha = _restingAlpha;
}

}  // namespace Features::Player
