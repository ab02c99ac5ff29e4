/*
 * Finds the ground under decals by raycasts and builds the mesh and layer mask they need. Callers
 * pass a start point above the ground, since the rays go downwards from it.
 */
#include "rendering/decals/RenderingExtensions.h"

#include "engine/physics/Physics.h"
#include "engine/scene/Layers.h"

namespace Rendering::RenderingExtensions {

namespace {
constexpr float MaxRaycastDistance = 10;
}

std::optional<GroundPlace> ProjectDecalOnSurface(Vector3 start, uint32_t layers) {
  // The first ray gives the position; the hits of the other three span the triangle for the
  // normal.
  constexpr std::array<Vector3, 4> ways{{{0, -1, 0}, {0, -1, 0.6f}, {0.6f, -1, 0}, {-0.3f, -1, -0.3f}}};
  std::array<Vector3, 4> struck;
  for (size_t i = 0; i < ways.size(); i++) {
    auto hit = Physics::Raycast(start, ways[i], MaxRaycastDistance, layers);
    if (!hit) return std::nullopt;
    struck[i] = hit->Point;
  }
  // The order of the factors makes the normal point up: on flat ground one unit below, the cross
  // product of (0.6, 0, -0.6) and (-0.3, 0, -0.9) has y = 0.72. Hits on one line give a zero
  // product, hence Up.
  Vector3 normal = Normalize(glm::cross(struck[2] - struck[1], struck[3] - struck[1]));
  return GroundPlace{struck[0], IsZero(normal) ? Up : normal};
}

std::optional<GroundPlace> ProjectDecalOnSurfaceOneRay(Vector3 start, uint32_t layers) {
  auto hit = Physics::Raycast(start, -Up, MaxRaycastDistance, layers);
  if (!hit) return std::nullopt;
  return GroundPlace{hit->Point, hit->Normal};
}

std::unique_ptr<Mesh> CreateQuad() {
  MeshData data;
  data.Positions = {{-0.5f, -0.5f, 0}, {0.5f, -0.5f, 0}, {-0.5f, 0.5f, 0}, {0.5f, 0.5f, 0}};
  data.Normals.assign(4, -Forward);
  data.Uvs = {{0, 0}, {1, 0}, {0, 1}, {1, 1}};
  // Both triangles wind the same way, and the cross product of their edges points to -z like the
  // normals.
  data.Indices = {0, 2, 1, 2, 3, 1};
  return std::make_unique<Mesh>(std::move(data), "Quad");
}

uint32_t LayerMask(std::span<const std::string> layers) {
  uint32_t mask = 0;
  for (const std::string& layer : layers) mask |= Layers::Bit(Layers::Number(layer));
  return mask;
}

}  // namespace Rendering::RenderingExtensions
