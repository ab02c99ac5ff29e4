#include "units/hero/ControlPad.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"
#include "engine/ui/Canvas.h"

namespace Features::Player {

DESCRIBE(ControlPad)

void ControlPad::OnPointerDown(const PointerEvent& event) {
  _touchStart = event.Position;
  _clickStartTime = Clock::Time();
  _trail->GetObject().SetActive(true);
  PlaceTrail(event.Position, _minHeight);
}

void ControlPad::OnDrag(const PointerEvent& event) {
  constexpr float Ends = 100;  // the trail reaches beyond both points
  Vector2 way = event.Position - _touchStart;
  float distance = glm::length(way);
  _isDragged = true;
  _input = Normalize(way);
  _speed = std::clamp(distance - _minHeight, 0.0f, _maxHeight) / _maxHeight;
  PlaceTrail((_touchStart + event.Position) / 2.0f, std::max(_minHeight, distance / Canvas::ScaleFactor() + Ends));
  _trail->GetTransform().SetRotation(FromEuler({0, 0, glm::degrees(std::atan2(way.y, way.x)) + 90}));
}

void ControlPad::OnPointerUp(const PointerEvent& event) {
  constexpr float LongestTap = 0.35f;
  _trail->GetObject().SetActive(false);
  Vector2 direction = std::exchange(_input, Vector2(0));
  bool wasDragged = std::exchange(_isDragged, false);
  _speed = 0;
  if (event.IsCancelled || Clock::Time() - _clickStartTime >= LongestTap) return;
  if (wasDragged)
    DirectionalAction.Raise(direction);
  else
    Action.Raise();
}

void ControlPad::PlaceTrail(Vector2 middle, float height) {
  RectTransform& rect = RectTransform::Of(_trail->GetObject());
  rect.GetTransform().SetPosition({middle, 0});
  rect.SetSize({rect.Size().x, height});
}

}  // namespace Features::Player
