#pragma once
#include "engine/render/text/Font.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasMesh.h"
#include "engine/ui/pointer/Pointers.h"

namespace Engine {

/// Lets canvases live: each frame it tells them what the fingers do, works out their layouts and has them drawn. The
/// program makes one at its start, after the Input that brings the fingers.
class UserInterface {
public:
  /// The font is that of every label that names none.
  explicit UserInterface(const Font* font);
  ~UserInterface();

  /// Where a point of a named element lies on the screen, seen from its middle in its own units; none while no finger
  /// could press it. So keys can stand for fingers.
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
