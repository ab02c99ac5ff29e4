/*
 * Keeps a list of the enabled canvases and fits the rectangle of each to the screen. A canvas is
 * fitted when created and when enabled, and FollowScreen repeats this for those in the list. All
 * sorts that same list in place, so the reference it returns changes as canvases come and go.
 */
#include "engine/ui/Canvas.h"

#include "engine/platform/Screen.h"
#include "engine/scene/PartField.h"

namespace Engine {

DESCRIBE(Canvas)

namespace {

std::vector<Canvas*>& ActiveCanvases() {
  static std::vector<Canvas*> canvases;
  return canvases;
}

}  // namespace

// At least one pixel each way, so that ScaleFactor is above zero when FitScreen divides by it.
Vector2 Canvas::ScreenSize() { return glm::max(Vector2(Screen::Size()), Vector2(1)); }

void Canvas::FollowScreen() {
  for (Canvas* canvas : ActiveCanvases()) canvas->FitScreen();
}

float Canvas::ScaleFactor() {
  Vector2 share = ScreenSize() / ReferenceSize;
  // The smaller share lets both directions fit: 2560 by 1080 pixels give 1.33 and 1, so the scale
  // is 1 and the canvas is 2560 by 1080 units.
  return std::min(share.x, share.y);
}

const std::vector<Canvas*>& Canvas::All() {
  // The sorting order of a canvas may change at any time; few are open, and they are nearly always sorted already.
  std::vector<Canvas*>& canvases = ActiveCanvases();
  auto isLower = [](const Canvas* a, const Canvas* b) {
    // The number breaks ties, so the order is total and does not depend on how std::sort treats
    // equal elements.
    return std::pair(a->SortingOrder, a->_number) < std::pair(b->SortingOrder, b->_number);
  };
  if (!std::is_sorted(canvases.begin(), canvases.end(), isLower)) std::sort(canvases.begin(), canvases.end(), isLower);
  return canvases;
}

void Canvas::Created() {
  _number = ++_count;
  FitScreen();
}

void Canvas::Enabled() {
  FitScreen();
  ActiveCanvases().push_back(this);
}

void Canvas::Disabled() { std::erase(ActiveCanvases(), this); }

void Canvas::FitScreen() {
  RectTransform& rect = GetRect();
  Vector3 middle(ScreenSize() / 2.0f, 0);
  // The size needs no test of its own, as it follows from the same screen size as the middle and
  // the scale.
  if (rect.GetTransform().LocalPosition() == middle && rect.GetTransform().LocalScale() == Vector3(ScaleFactor()))
    return;
  rect.SetAnchors(Vector2(0.5f), Vector2(0.5f));
  rect.SetPivot(Vector2(0.5f));
  rect.GetTransform().SetLocalScale(Vector3(ScaleFactor()));
  // Set after the anchors and the pivot, since changing those may move the local position.
  rect.GetTransform().SetLocalPosition(middle);
  rect.SetSizeDelta(ScreenSize() / ScaleFactor());
}

}  // namespace Engine
