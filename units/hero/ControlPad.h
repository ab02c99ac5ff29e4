#pragma once
#include "engine/base/Event.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace Features::Player {

/// A field of the screen that one thumb does everything on: it pulls to walk, taps to act, and swipes to act in a
/// direction. A trail shows the way that it has been pulled. No scene uses it.
class ControlPad : public Component, public PressHandler, public DragHandler {
public:
  /// A tap.
  Event<> Action;
  /// A short swipe, with its direction.
  Event<Vector2> DirectionalAction;

  /// Where the thumb pulls: a direction with length 1, or zero.
  Vector2 Input() const { return _input; }
  /// How far it pulls, from 0 to 1.
  float Speed() const { return _speed; }

  void OnPointerDown(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;

  RECORD(_trail, _minHeight, _maxHeight)

protected:
  void Start() override { _trail->GetObject().SetActive(false); }

private:
  void PlaceTrail(Vector2 middle, float height);

  Handle<Image> _trail;
  float _minHeight = 100;  // of the trail; also the pull at which the speed starts
  float _maxHeight = 400;  // the further pull that gives full speed

  Vector2 _touchStart{0};
  float _clickStartTime = 0;
  bool _isDragged = false;
  Vector2 _input{0};
  float _speed = 0;
};

}  // namespace Features::Player
