/*
 * Derives rectangles from anchors, pivot and size delta, and keeps the local position of the
 * Transform in step with them. _anchorPoint caches where the anchors lie in the parent's space,
 * and the anchored position is the local position minus that point. A change is applied by Place
 * for the element itself and by PlaceChildren for those below, which goes deeper only where a size
 * depends on the parent. Child and component lookups are cached against revision counters.
 */
#include "engine/ui/RectTransform.h"

#include "engine/scene/PartField.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/graphics/Graphic.h"
#include "engine/ui/layout/ContentFitter.h"
#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/layout/LayoutGroup.h"
#include "engine/ui/Mask.h"

namespace Engine {

DESCRIBE(RectTransform)

namespace {

// The box is parallel to the axes, so for a rotated element it is larger than the element; z is
// dropped.
Rect BoxRound(const std::array<Vector3, 4>& corners) {
  Vector2 min(corners[0]), max(corners[0]);
  for (Vector2 corner : corners) {
    min = glm::min(min, corner);
    max = glm::max(max, corner);
  }
  return {min, max - min};
}

}  // namespace

RectTransform& RectTransform::Of(SceneObject& object) {
  if (auto* found = object.Find<RectTransform>()) return *found;
  auto& added = object.Add<RectTransform>();
  added.SetAnchors({0, 0}, {1, 1});
  return added;
}

void RectTransform::Created() {
  Place();
  PlaceChildren();
}

void RectTransform::ParentChanged(Keep keep) {
  // The world position is unchanged, so it is the offset from the anchors that changes.
  if (keep == Keep::World) _anchorPoint = FindAnchorPoint();
  // After Keep::World the stored point is already the new one, so this moves nothing. Otherwise
  // the anchored position is kept and the element moves with its new anchors.
  Place();
  PlaceChildren();
}

void RectTransform::SetAnchors(Vector2 min, Vector2 max) {
  if (min == _anchorMin && max == _anchorMax) return;
  _anchorMin = min;
  _anchorMax = max;
  Place();
  PlaceChildren();
}

void RectTransform::SetPivot(Vector2 share) {
  if (share == _pivot) return;
  // The pivot is the local origin, so Area shifts around it and the anchor points of the children
  // shift too.
  _pivot = share;
  Place();
  PlaceChildren();
}

Vector2 RectTransform::AnchoredPosition() const { return Vector2(GetTransform().LocalPosition()) - _anchorPoint; }

void RectTransform::SetAnchoredPosition(Vector2 position) {
  if (position == AnchoredPosition()) return;
  GetTransform().SetLocalPosition(Vector3(_anchorPoint + position, GetTransform().LocalPosition().z));
}

void RectTransform::SetSizeDelta(Vector2 size) {
  if (size == _size) return;
  _size = size;
  // The element's own anchor point does not depend on its size, so only the children need placing.
  PlaceChildren();
}

Rect RectTransform::Area() const {
  Vector2 size = Size();
  // With a pivot of 0.5 and a size of 100 by 40, the area starts at (-50, -20).
  return {-size * _pivot, size};
}

Vector2 RectTransform::Size() const {
  if (_anchorMin == _anchorMax) return _size;
  const RectTransform* parent = ParentRect();
  // Stretched anchors take a share of the parent and add the delta: a parent 800 wide, anchors at
  // 0.25 and 0.75 and a delta of -20 give 380. Without a parent rectangle the delta alone is the
  // size.
  return parent ? parent->Size() * (_anchorMax - _anchorMin) + _size : _size;
}

// Corrects the delta by what is lacking: with a delta of -20 and a size of 380, asking for 300
// gives -100, and 400 - 100 is 300.
void RectTransform::SetSize(Vector2 size) { SetSizeDelta(_size + size - Size()); }

std::array<Vector3, 4> RectTransform::WorldCorners() const {
  Rect area = Area();
  const Transform& transform = GetTransform();
  return {transform.PointToWorld(Vector3(area.Min(), 0)), transform.PointToWorld({area.Min().x, area.Max().y, 0}),
          transform.PointToWorld(Vector3(area.Max(), 0)), transform.PointToWorld({area.Max().x, area.Min().y, 0})};
}

Rect RectTransform::BoxSeenBy(const RectTransform& viewer) const {
  std::array<Vector3, 4> corners = WorldCorners();
  for (Vector3& corner : corners) corner = viewer.GetTransform().PointToLocal(corner);
  return BoxRound(corners);
}

Rect RectTransform::BoxOnScreen() const { return BoxRound(WorldCorners()); }

Vector2 RectTransform::ScreenToLocal(Vector2 screenPoint) const {
  return GetTransform().PointToLocal(Vector3(screenPoint, GetTransform().Position().z));
}

bool RectTransform::Covers(Vector2 screenPoint) const { return Area().Contains(ScreenToLocal(screenPoint)); }

const RectTransform* RectTransform::ParentRect() const {
  const Transform* parent = GetTransform().Parent();
  return parent ? parent->GetObject().Find<RectTransform>() : nullptr;
}

RectTransform* RectTransform::ParentRect() {
  return const_cast<RectTransform*>(static_cast<const RectTransform&>(*this).ParentRect());
}

std::span<RectTransform* const> RectTransform::Children() {
  Transform& transform = GetTransform();
  if (_childrenRevision != transform.ChildrenRevision()) {
    _childrenRevision = transform.ChildrenRevision();
    _children.clear();
    // Of adds a RectTransform to a child that has none, so asking for the children can change the
    // scene. The returned span points into _children and holds only until the list is next
    // refilled.
    for (Transform* child : transform.Children()) _children.push_back(&Of(child->GetObject()));
  }
  return _children;
}

const RectTransform::Parts& RectTransform::GetParts() {
  SceneObject& object = GetObject();
  // Absent parts are cached as null too, so the searches are repeated only after the components
  // have changed.
  if (_partsRevision != object.ComponentsRevision()) {
    _partsRevision = object.ComponentsRevision();
    _parts = {object.Find<Engine::Graphic>(),       object.Find<CanvasGroup>(),         object.Find<Engine::Mask>(),
              object.Find<Engine::LayoutElement>(), object.Find<Engine::LayoutGroup>(), object.Find<ContentFitter>()};
  }
  return _parts;
}

Vector2 RectTransform::FindAnchorPoint() const {
  const RectTransform* parent = ParentRect();
  if (!parent) return Vector2(0);
  Rect area = parent->Area();
  // The pivot picks the point between the anchors: in a parent area from -400 to 400, anchors at
  // 0.25 and 0.75 give 0 for a pivot of 0.5, and -200 for a pivot of 0.
  return area.Position + area.Size * (_anchorMin + (_anchorMax - _anchorMin) * _pivot);
}

void RectTransform::Place() {
  Vector2 point = FindAnchorPoint();
  if (point == _anchorPoint) return;
  // Read before _anchorPoint changes, since it is measured from it. If the point goes from 100 to
  // 150 and the local position is 130, the offset of 30 is kept and the local position becomes
  // 180.
  Vector2 position = AnchoredPosition();
  _anchorPoint = point;
  SetAnchoredPosition(position);
}

void RectTransform::PlaceChildren() {
  for (RectTransform* child : Children()) {
    child->Place();
    // A child whose anchors coincide keeps its size and so its area, which leaves the anchor
    // points below it as they were.
    if (child->_anchorMin != child->_anchorMax) child->PlaceChildren();
  }
}

}  // namespace Engine
