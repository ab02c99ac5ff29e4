#pragma once
#include "engine/render/OverlayMesh.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

/// A layer of the user interface over the whole screen.
///
/// It is laid out for 1920 by 1080 units. On another screen it is scaled until both fit, and is larger than that in the
/// one direction that has room. World positions below it are pixels of the screen, y up, so they can be compared with
/// those of pointers; its own local scale is the number of pixels in a unit.
class Canvas : public Component {
public:
  static constexpr Vector2 ReferenceSize{1920, 1080};

  /// Canvases with a higher order lie on top; of equal ones, the one that was made later.
  int SortingOrder = 0;

  float ScaleFactor() const;
  /// The size of the screen, in pixels.
  Vector2 ScreenSize() const;
  RectTransform& GetRect() { return RectTransform::Of(GetObject()); }

  /// The canvas that an object lies in, or none.
  static Canvas* Of(SceneObject& object) { return object.FindInParents<Canvas>(); }
  /// All active canvases, the lowest first.
  static std::span<Canvas* const> All();

  RECORD(SortingOrder)

private:
  friend class UserInterface;
  void Created() override;
  void Enabled() override;
  void Disabled() override;
  void FitScreen();

  OverlayMesh _mesh;
};

}  // namespace Engine
