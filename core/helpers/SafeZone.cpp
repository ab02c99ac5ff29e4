/*
 * Fits an element's anchors to the screen's safe area when it is created, and again whenever that
 * area or the screen size changes.
 */
#include "core/helpers/SafeZone.h"

#include "engine/base/Describe.h"
#include "engine/platform/Screen.h"
#include "engine/ui/Canvas.h"

namespace Core {

DESCRIBE(SafeZone)

void SafeZone::Update() {
  // Rotating the device changes one of the two.
  if (_safeArea != Screen::SafeArea() || _screenSize != Canvas::ScreenSize()) Apply();
}

void SafeZone::Apply() {
  _safeArea = Screen::SafeArea();
  _screenSize = Canvas::ScreenSize();
  RectTransform& rect = RectTransform::Of(GetObject());
  // Anchors are fractions of the parent, which must therefore cover the whole screen. A left
  // margin of 60 on a width of 2400 gives 0.025.
  Vector2 min = _safeArea.Min() / _screenSize;
  Vector2 max = _safeArea.Max() / _screenSize;
  if (!ApplyY) {
    min.y = rect.AnchorMin().y;
    max.y = rect.AnchorMax().y;
  }
  rect.SetAnchors(min, max);
}

}  // namespace Core
