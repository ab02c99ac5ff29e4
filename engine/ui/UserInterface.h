#pragma once
#include "engine/render/text/Font.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasMesh.h"
#include "engine/ui/pointer/Pointers.h"

namespace Engine {

/// Drives the canvases: each frame it dispatches the pointer events, computes the layouts and submits the meshes for
/// drawing. The program creates one at its start, after the Input that provides the fingers.
class UserInterface {
public:
  /// The font is that of every label that names none.
  explicit UserInterface(const Font* font);
  ~UserInterface();

  /// The screen position of a point given as an offset from a named element's centre, in the element's units; none
  /// while no finger could press it. Used by keys that simulate fingers.
  static std::optional<Vector2> FindPoint(const std::string& element, Vector2 offset);

private:
  struct Layer {
    Handle<Canvas> Shown;
    std::unique_ptr<CanvasMesh> Mesh;
  };

  void TakeInput();
  void Show();

  Pointers _pointers;
  std::vector<Layer> _layers;  // from the lowest to the topmost canvas
  float _scale = 0;
  FrameStep _input;
  FrameStep _layout;
};

}  // namespace Engine
