/*
 * Holds a shared mesh or one of its own, which takes precedence until a shared one is set.
 */
#include "engine/scene/MeshFilter.h"

#include "engine/assets/Model.h"
#include "engine/scene/PartField.h"

namespace Engine {

DESCRIBE(MeshFilter)

void MeshFilter::SetMesh(const Mesh* mesh) {
  _mesh = mesh;
  _own.reset();
}

void MeshFilter::SetMesh(std::unique_ptr<Mesh> own) {
  _mesh = nullptr;
  _own = std::move(own);
}

Mesh& MeshFilter::OwnMesh() {
  if (!_own) {
    if (!_mesh) throw std::logic_error("there is no mesh to write");
    // _mesh stays set, but GetMesh returns the copy from now on.
    _own = std::make_unique<Mesh>(*_mesh);
  }
  return *_own;
}

}  // namespace Engine
