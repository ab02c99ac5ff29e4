#pragma once
#include "engine/scene/SceneObject.h"

namespace Engine {

/// What a finger does on the user interface. Positions are pixels of the screen, y up.
struct PointerEvent {
  int Finger = 0;
  /// Where the finger is. A drag begins where it came far enough from the press, however fast it went on from there.
  Vector2 Position{0};
  Vector2 PressPosition{0};
  /// The movement since the last event of this finger. The first drag event, like the begin-drag event, has the whole
  /// movement since the press.
  Vector2 Delta{0};
  /// The system has cancelled the touch: this event must not trigger anything irreversible.
  bool IsCancelled = false;
  /// The topmost element under the finger, or none.
  Handle<SceneObject> Hit;
};

// A component receives the events of its element by implementing these interfaces.
//
// A press, a click or a drag goes to the topmost element under the finger that catches pointers, or to its nearest
// parent that takes events of the kind. One finger can so press a button, and drag the list that the button lies in.

/// Takes presses. The release comes to the same component, wherever the finger is by then.
class PressHandler {
public:
  virtual void OnPointerDown(const PointerEvent& event) = 0;
  virtual void OnPointerUp([[maybe_unused]] const PointerEvent& event) {}

protected:
  ~PressHandler() = default;
};

/// Takes presses that end on the same element, without a drag between.
class ClickHandler {
public:
  virtual void OnPointerClick(const PointerEvent& event) = 0;

protected:
  ~ClickHandler() = default;
};

/// Takes a finger that moves on after a press, from some ten pixels on.
class DragHandler {
public:
  virtual void OnBeginDrag([[maybe_unused]] const PointerEvent& event) {}
  virtual void OnDrag(const PointerEvent& event) = 0;
  virtual void OnEndDrag([[maybe_unused]] const PointerEvent& event) {}

protected:
  ~DragHandler() = default;
};

/// Is notified when a finger comes over the element or anything below it, and when it leaves; also while it drags
/// something else.
class HoverHandler {
public:
  virtual void OnPointerEnter(const PointerEvent& event) = 0;
  virtual void OnPointerExit([[maybe_unused]] const PointerEvent& event) {}

protected:
  ~HoverHandler() = default;
};

}  // namespace Engine
