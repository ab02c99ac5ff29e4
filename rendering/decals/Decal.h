#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Rendering {

/// Lays its object on the surface below it, with the object's up axis along the surface normal.
class Decal : public Component {
public:
  /// Moves the object, unless there is no surface within reach, and then calls SetupDecal.
  void ProjectDecal();

  RECORD(_layers)

protected:
  void Created() override { ProjectDecal(); }
  virtual void SetupDecal() {}

  std::vector<std::string> _layers{"Terrain"};  // that receive the decal
};

}  // namespace Rendering
