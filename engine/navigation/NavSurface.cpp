/*
 * Gathers the triangles of an object tree in world space and makes a navigation mesh from them.
 * Collect walks the tree and appends to one shared list, which Build hands to a new NavMesh.
 * Enabling and disabling only add the finished mesh to Navigation or take it out.
 */
#include "engine/navigation/NavSurface.h"

#include "engine/base/Describe.h"
#include "engine/navigation/Navigation.h"
#include "engine/scene/Layers.h"
#include "engine/scene/MeshFilter.h"

namespace Engine {
namespace {

void Collect(const Transform& transform, NavTriangles& triangles) {
  const SceneObject& object = transform.GetObject();
  // Returning here skips the children too, whereas a layer for show leaves out only the object's
  // own mesh.
  if (!object.IsSwitchedOn()) return;
  const auto* filter = Layers::ForShow() & Layers::Bit(object.Layer()) ? nullptr : object.Find<MeshFilter>();
  if (const Mesh* mesh = filter ? filter->GetMesh() : nullptr) {
    int first = int(triangles.Vertices.size());
    Matrix4 toWorld = transform.ToWorld();
    // A mirroring scale reverses the winding, so two corners are swapped below to keep floors
    // facing up.
    bool isMirrored = glm::determinant(glm::mat3(toWorld)) < 0;
    for (const Vector3& position : mesh->Data().Positions)
      triangles.Vertices.push_back(Vector3(toWorld * Vector4(position, 1)));
    const std::vector<uint32_t>& indices = mesh->Data().Indices;
    for (size_t i = 0; i + 2 < indices.size(); i += 3)
      for (int corner : {0, isMirrored ? 2 : 1, isMirrored ? 1 : 2})
        triangles.Indices.push_back(first + int(indices[i + corner]));
  }
  for (const Transform* child : transform.Children()) Collect(*child, triangles);
}

}  // namespace

NavTriangles NavSurface::TrianglesOf(const Transform& root) {
  NavTriangles triangles;
  Collect(root, triangles);
  return triangles;
}

void NavSurface::Build() {
  NavSettings settings;
  settings.Cell = _cell;
  // Agents must leave while the old mesh still exists, because the next line destroys it.
  if (_mesh) Navigation::Clear(*_mesh);
  _mesh = std::make_unique<NavMesh>(TrianglesOf(GetTransform()), settings);
}

void NavSurface::Enabled() {
  if (_mesh) Navigation::Add(*this);  // else it could not be built
}

void NavSurface::Disabled() { Navigation::Remove(*this); }

}  // namespace Engine

DESCRIBE(Engine::NavSurface)
