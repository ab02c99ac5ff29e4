#pragma once
#include "engine/input/Fingers.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/pointer/PointerEvent.h"

namespace Engine {

/// Tells the elements of the user interface what the fingers do on them.
///
/// Each frame tests anew what lies under each finger, also under one that rests: an element may have moved away, or
/// stopped catching pointers. When a finger is lifted, the events come in the order release, click, end of drag, exits.
/// Whoever was told of a beginning is told of the end, also when it has been switched off meanwhile.
class Pointers {
public:
  /// How far a finger has to move before it drags, in pixels: 10, and more on screens with finer points.
  static void SetDragThreshold(float dotsPerInch);

  /// Tells what a finger has done in this frame. Each finger on the screen has to be told in each frame.
  void Process(const Finger& finger);

  /// The topmost element that catches pointers at a point of the screen, or none.
  static SceneObject* HitTest(Vector2 position);

private:
  struct Touch {
    PointerEvent Event{};
    Vector2 LastPosition{0};  // as the element that is dragged knows it
    Handle<SceneObject> Pressed;
    Handle<SceneObject> Clicked;
    Handle<SceneObject> Dragged;
    bool IsDragging = false;
    std::vector<Handle<SceneObject>> Over;  // the element under the finger and its parents, from the inside out
  };

  void Begin(Touch& touch);
  void Move(Touch& touch);
  void End(Touch& touch);
  void Hover(Touch& touch);

  std::map<int, Touch> _touches;
};

}  // namespace Engine
