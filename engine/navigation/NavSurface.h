#pragma once
#include "engine/base/Record.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Makes the meshes of an object and of everything below it walkable, as they stand when this component comes to life.
/// Parts that are switched off do not count, nor do those in layers that are only for show.
class NavSurface : public Component {
public:
  /// Once more, after the objects have changed. Agents on the old ground find onto the new one by themselves.
  void Build();

  const NavMesh& GetMesh() const { return *_mesh; }

  /// What counts of an object and everything below it.
  static NavTriangles TrianglesOf(const Transform& root);

  RECORD(_cell)

private:
  void Created() override { Build(); }
  void Enabled() override;
  void Disabled() override;

  float _cell = 0.2f;  // how finely the ground is looked at, in metres
  std::unique_ptr<NavMesh> _mesh;
};

}  // namespace Engine
