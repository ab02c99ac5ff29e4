/*
 * Routes system events to the finger and keyboard state as they arrive, and applies them once a
 * frame in the step registered with Phase::Input. Losing the focus releases keys and cancels
 * fingers.
 */
#include "engine/input/Input.h"

#include "engine/input/Fingers.h"
#include "engine/input/Keys.h"
#include "engine/input/Pointer.h"
#include "engine/platform/Application.h"

namespace Engine {

Input::Input() : _step(Phase::Input, "input", [this] { Advance(); }) {
  SystemEvents::Touched().Subscribe(_subscriptions, this, &Input::OnTouched);
  SystemEvents::KeyChanged().Subscribe(_subscriptions, Keys::Change);
  SystemEvents::TextWritten().Subscribe(_subscriptions, Keys::Write);
  Application::FocusChanged().Subscribe(_subscriptions, this, &Input::OnFocusChanged);
}

void Input::OnTouched(const TouchEvent& touch) {
  constexpr auto source = Fingers::Source::Screen;
  switch (touch.Kind) {
    case TouchKind::Down:
      return Fingers::Down(source, touch.Finger, touch.Position);
    case TouchKind::Move:
      return Fingers::Move(source, touch.Finger, touch.Position);
    case TouchKind::Up:
      return Fingers::Up(source, touch.Finger, touch.Position);
    case TouchKind::Cancel:
      return Fingers::Cancel(source, touch.Finger);
  }
}

void Input::OnFocusChanged(const bool& hasFocus) {
  if (hasFocus) return;
  // The system does not report fingers that are lifted while the game has no focus.
  Keys::ReleaseAll();
  Fingers::CancelAll();
}

// The order matters: key fingers read the keys of this frame and report to Fingers, which must
// then apply those reports before Pointer reads them. Otherwise a key would press a frame late.
void Input::Advance() {
  Keys::Advance();
  if (_keyFingers) _keyFingers->Advance();
  Fingers::Advance();
  Pointer::Advance();
}

}  // namespace Engine
