#pragma once
#include "engine/scene/ComponentClasses.h"
#include "engine/scene/Template.h"

namespace Engine {

/// Copies trees of objects.
class TreeCopy {
public:
  /// A copy that is complete but lies in no scene: a new template.
  static std::unique_ptr<SceneObject> Make(const SceneObject& original);

  /// A copy that lives in a scene.
  static SceneObject& Place(const SceneObject& original, const Placement& placement);

private:
  void CopyObject(const SceneObject& original, SceneObject& copy);

  CopiedParts _parts;
  std::vector<std::pair<const Component*, Component*>> _components;
};

}  // namespace Engine
