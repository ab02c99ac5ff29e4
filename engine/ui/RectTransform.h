#pragma once
#include "engine/base/Record.h"
#include "engine/base/Shapes.h"
#include "engine/scene/Optional.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

class CanvasGroup;
class ContentFitter;
class Graphic;
class LayoutElement;
class LayoutGroup;
class Mask;

/// The rectangle of an element of the user interface. All lengths are units of the canvas, y up.
///
/// Two anchors, given as fractions of the parent's rectangle, carry the element. Where they are one point, the element
/// keeps its size and its distance from that point; where they lie apart, it grows with the parent. The pivot is the
/// point of the rectangle that it is placed, rotated and scaled by, again as a fraction.
///
/// A template writes these fields beside the object's name; its "position" is then the offset from the anchors:
///
///   { "name": "Title", "anchorMin": [0, 1], "anchorMax": [1, 1], "pivot": [0.5, 1], "position": [0, -20],
///     "size": [-40, 60] }
///
/// Every object below a canvas has a rectangle. One whose template says nothing of it fills its parent.
class RectTransform : public Component {
public:
  Vector2 AnchorMin() const { return _anchorMin; }
  Vector2 AnchorMax() const { return _anchorMax; }
  Vector2 Pivot() const { return _pivot; }
  /// These keep AnchoredPosition and SizeDelta.
  void SetAnchors(Vector2 min, Vector2 max);
  void SetPivot(Vector2 share);

  /// The offset from the anchors to the pivot.
  Vector2 AnchoredPosition() const;
  void SetAnchoredPosition(Vector2 position);

  /// How much larger the rectangle is than the space between its anchors: its size, when they are one point.
  Vector2 SizeDelta() const { return _size; }
  void SetSizeDelta(Vector2 size);

  /// The rectangle as it is now, relative to the pivot.
  Rect Area() const;
  Vector2 Size() const;
  /// Makes the rectangle this large, whatever its anchors are.
  void SetSize(Vector2 size);

  /// On the screen, in pixels: lower left, upper left, upper right, lower right.
  std::array<Vector3, 4> WorldCorners() const;
  /// The axis-aligned bounding box of the rectangle: in the viewer's local space, relative to its pivot, or on the
  /// screen.
  Rect BoxSeenBy(const RectTransform& viewer) const;
  Rect BoxOnScreen() const;
  /// Whether a point of the screen lies on the rectangle.
  bool Covers(Vector2 screenPoint) const;
  /// Converts a screen position to this rectangle's local space, relative to its pivot.
  Vector2 ScreenToLocal(Vector2 screenPoint) const;

  /// The rectangle that this one lies in, or null at the top.
  RectTransform* ParentRect();
  const RectTransform* ParentRect() const;
  /// The elements right below this one, in the order in which they are drawn.
  std::span<RectTransform* const> Children();

  /// The object's user interface components; each may be null.
  struct Parts {
    Engine::Graphic* Graphic = nullptr;
    CanvasGroup* Group = nullptr;
    Engine::Mask* Mask = nullptr;
    Engine::LayoutElement* LayoutElement = nullptr;
    Engine::LayoutGroup* LayoutGroup = nullptr;
    ContentFitter* Fitter = nullptr;
  };
  const Parts& GetParts();

  /// The rectangle of an object below a canvas. An object without one gets one that fills its parent.
  static RectTransform& Of(SceneObject& object);

  RECORD(_anchorMin, _anchorMax, _pivot, _size, _anchorPoint)

private:
  friend class Layout;
  void Created() override;
  void ParentChanged(Keep keep) override;

  Vector2 FindAnchorPoint() const;
  /// Moves the object with its anchors, and everything below it that is anchored to its edges.
  void Place();
  void PlaceChildren();

  Vector2 _anchorMin{0.5f};
  Vector2 _anchorMax{0.5f};
  Vector2 _pivot{0.5f};
  Vector2 _size{0};
  /// Where in the parent's space the anchors lay when the object was placed last. It is a field so that the copy of an
  /// object knows what its position means; templates leave it out.
  Vector2 _anchorPoint{0};

  std::vector<RectTransform*> _children;
  uint32_t _childrenRevision = ~0u;
  Parts _parts;
  uint32_t _partsRevision = ~0u;
  uint64_t _layoutInputs = 0;  // the Fingerprint of the layout rooted here, when it was last computed
};

}  // namespace Engine
