#pragma once
#include "engine/ui/pointer/PointerEvent.h"
#include "ui/builder/WidgetBase.h"

namespace Features::Player {

/// The stick for the thumb that moves the hero. It rests in its corner, comes under the finger that touches the area
/// around it, and goes back when it is let go. Its knob follows the finger, no further than the ring.
class UIJoystick : public UIBuilder::WidgetBase, public PressHandler, public DragHandler {
public:
  /// Where the player pushes it: a direction with length 1, or zero.
  Vector2 Input() const { return _direction; }

  /// The joystick's rectangle on the screen, in pixels.
  Rect BoxOnScreen() const { return _ring->BoxOnScreen(); }

  void OnPointerDown(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;
  void OnHidden() override { LetGo(); }

  RECORD(_ring, _ringGroup, _knob, _deadZone, _restingAlpha)

protected:
  void Start() override { _restingPlace = _ring->AnchoredPosition(); }
  void Disabled() override { LetGo(); }

private:
  void LetGo();
  Task<> Return();

  Handle<RectTransform> _ring;
  Handle<Engine::CanvasGroup> _ringGroup;
  Handle<RectTransform> _knob;
  float _deadZone = 14;  // a shorter push is ignored; in canvas units
  float _restingAlpha = 0.9f;

  std::optional<int> _finger;  // the one holding it; others are ignored
  Vector2 _direction{0};
  Vector2 _restingPlace{0};
  TaskHandle _returning;
};

}  // namespace Features::Player
