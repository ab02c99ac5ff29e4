#include "units/registry/UnitReferenceContainer.h"

#include "engine/scene/PartField.h"

namespace Features::Units {

DESCRIBE(UnitAttachPoint)
DESCRIBE(DefaultUnitRenderer)
DESCRIBE(UnitReferenceContainer)

void UnitReferenceContainer::Created() {
  auto collect = [this](auto& self, Transform& bone) -> void {
    if (!_bones.emplace(bone.GetObject().Name(), bone).second)
      throw std::invalid_argument(
          fmt::format("{} has two bones named {}", GetObject().Name(), bone.GetObject().Name()));
    for (Transform* child : bone.Children())
      if (child->GetObject().IsSwitchedOn()) self(self, *child);
  };
  if (Transform* armature = Armature()) collect(collect, *armature);

  for (const DefaultUnitRenderer& part : _defaultRenderers) {
    Bounds bounds = part.Renderer->WorldBounds();
    _defaultRenderersBounds = &part == &_defaultRenderers.front() ? bounds : _defaultRenderersBounds.Joined(bounds);
  }
}

Transform* UnitReferenceContainer::FindBone(const std::string& name) const {
  auto bone = _bones.find(name);
  return bone == _bones.end() ? nullptr : bone->second.Get();
}

Transform* UnitReferenceContainer::FindAttachPoint(AttachPoint point) const {
  auto found = std::ranges::find(_attachPoints, point, &UnitAttachPoint::AttachPoint);
  return found == _attachPoints.end() ? nullptr : found->Transform.Get();
}

}  // namespace Features::Units
