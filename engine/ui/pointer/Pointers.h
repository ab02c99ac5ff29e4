#pragma once
#include "engine/input/Fingers.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace Engine {

/// Tells the elements of the user interface what the fingers do on them.
///
/// Each frame tests anew what lies under each finger, also under one that rests: an element may have moved away, or
/// stopped catching pointers. When a finger is lifted, the events come in the order release, click, end of drag, exits.
class Pointers {
public:
  /// How far a finger moves, in pixels, before it drags.
  static float DragThreshold();

  /// Moves a finger and delivers what comes of it.
  void Process(int finger, FingerPhase phase, Vector2 position);

  /// The topmost element that catches pointers at a point of the screen.
  static SceneObject* HitTest(Vector2 position);

  /// Whether a finger lies on an element of the user interface.
  bool IsOver(int finger) const;

private:
  struct Touch {
    PointerEvent Event;
    Vector2 LastPosition{0};
    Handle<Component> Pressed;
    Handle<Component> Clicked;
    Handle<Component> Dragged;
    bool IsDragging = false;
    std::vector<Handle<SceneObject>> Over;  // the element under the finger and its parents, from the inside out
  };

  void Press(Touch& touch);
  void Drag(Touch& touch);
  void Release(Touch& touch);
  void Hover(Touch& touch, SceneObject* hit);

  std::map<int, Touch> _touches;
};

}  // namespace Engine
