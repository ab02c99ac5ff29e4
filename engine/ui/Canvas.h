#pragma once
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

  RectTransform& GetRect() { return RectTransform::Of(GetObject()); }

  /// The size of the screen, in pixels, and how many of them a unit takes. They are the same for all canvases.
  static Vector2 ScreenSize();
  static float ScaleFactor();
  /// Fits every canvas to the screen as it is now, as each frame does.
  static void FollowScreen();

  /// How many have been created so far, and which of them this is.
  static uint64_t Count() { return _count; }
  uint64_t Number() const { return _number; }

  /// The canvas that an object lies in, or none.
  static Canvas* Of(SceneObject& object) { return object.FindInParents<Canvas>(); }
  /// All active canvases, the lowest first.
  static const std::vector<Canvas*>& All();

  RECORD(SortingOrder)

protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;

private:
  void FitScreen();

  static inline uint64_t _count = 0;
  uint64_t _number = 0;
};

}  // namespace Engine
