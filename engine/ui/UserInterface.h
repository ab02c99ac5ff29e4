#pragma once
#include "engine/tasks/Frame.h"
#include "engine/ui/pointer/Pointers.h"

namespace Engine {

/// Lets canvases live: while it exists, each frame hands them the pointers, works out their layouts and draws them.
/// The program makes one at its start.
class UserInterface {
public:
  UserInterface();

  Pointers& GetPointers() { return _pointers; }

  /// Works out what has changed on the canvases and hands their triangles to the renderer, as each frame does.
  static void Draw();

private:
  Pointers _pointers;
  FrameStep _input;
  FrameStep _layout;
  FrameStep _draw;
};

/// Makes the components of this folder known to templates.
void AddUiComponents();

}  // namespace Engine
