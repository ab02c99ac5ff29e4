#pragma once
#include "engine/assets/Mesh.h"
#include "engine/base/Record.h"
#include "engine/scene/Component.h"
#include "engine/scene/Optional.h"

namespace Engine {

/// Holds the mesh that its object uses for rendering, navigation and collision.
class MeshFilter : public Component {
public:
  /// Null when no mesh was set.
  const Mesh* GetMesh() const { return _own ? _own.get() : _mesh.Value(); }
  void SetMesh(const Mesh* mesh);
  /// Takes a mesh that was made for this object alone.
  void SetMesh(std::unique_ptr<Mesh> own);

  /// The mesh for writing: the first call takes a copy for this object alone. Throws when there is no mesh.
  Mesh& OwnMesh();

  RECORD(_mesh)

private:
  Optional<const Mesh*> _mesh;  // shared with all that use the same file
  std::unique_ptr<Mesh> _own;
};

}  // namespace Engine
