#pragma once
#include "engine/base/Record.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Builds a navigation mesh from the meshes of an object and its descendants, as they are when this component is
/// created. Inactive objects do not count, nor do those in layers that are only for show.
class NavSurface : public Component {
public:
  /// Rebuilds the mesh after the objects have changed. Agents on the old mesh move onto the new one by themselves.
  void Build();

  const NavMesh& GetMesh() const { return *_mesh; }

  /// The triangles of an object and its descendants that go into the mesh.
  static NavTriangles TrianglesOf(const Transform& root);

  RECORD(_cell)

private:
  void Created() override { Build(); }
  void Enabled() override;
  void Disabled() override;

  float _cell = 0.2f;  // the voxel size, in metres
  std::unique_ptr<NavMesh> _mesh;
};

}  // namespace Engine
