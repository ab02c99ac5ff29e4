/*
 * Validates a unit model's skeleton when the model is created, then answers questions about its
 * shape: the bounds of its own body, the gap to another unit and where things attach. Only the
 * bounds are cached; the rest is worked out on each call.
 */
#include "units/registry/UnitReferenceContainer.h"

#include "engine/scene/PartField.h"

namespace Features::Units {

DESCRIBE(UnitAttachPoint)
DESCRIBE(DefaultUnitRenderer)
DESCRIBE(UnitReferenceContainer)

void UnitReferenceContainer::Created() {
  std::unordered_set<std::string_view> bones;  // clothes bind to bones by name
  auto check = [&](auto& self, Transform& bone) -> void {
    const std::string& name = bone.GetObject().Name();
    // The set holds views into the objects' own names and lives only as long as this walk.
    if (!bones.insert(name).second)
      throw std::invalid_argument(fmt::format("{} has two bones named {}", GetObject().Name(), name));
    // A child that is switched off is skipped with everything below it, so a repeated name in
    // there does not throw.
    for (Transform* child : bone.Children())
      if (child->GetObject().IsSwitchedOn()) self(self, *child);
  };
  if (Transform* armature = Armature()) check(check, *armature);
}

const Bounds& UnitReferenceContainer::DefaultRenderersBounds() const {
  // Parts without a renderer are skipped. If none is left, nothing is cached and the next call
  // searches again.
  if (!_defaultRenderersBounds)
    for (const DefaultUnitRenderer& part : _defaultRenderers) {
      if (!part.Renderer) continue;
      Bounds bounds = part.Renderer->WorldBounds();
      _defaultRenderersBounds = _defaultRenderersBounds ? _defaultRenderersBounds->Joined(bounds) : bounds;
    }
  static const Bounds Nothing{};
  return _defaultRenderersBounds ? *_defaultRenderersBounds : Nothing;
}

float UnitReferenceContainer::GapTo(const UnitReferenceContainer& other) const {
  // With positions 3 apart and radii of 0.5 and 1, the gap is 1.5.
  return glm::distance(GetTransform().Position(), other.GetTransform().Position()) - Body().Radius() -
         other.Body().Radius();
}

Transform* UnitReferenceContainer::FindAttachPoint(AttachPoint point) const {
  // If a kind is listed twice, the first entry wins.
  auto found = std::ranges::find(_attachPoints, point, &UnitAttachPoint::AttachPoint);
  return found == _attachPoints.end() ? nullptr : found->Transform.Get();
}

}  // namespace Features::Units
