#pragma once
#include "engine/assets/Mesh.h"
#include "engine/base/Math.h"

/// Ground projection and geometry that all decals share.
namespace Rendering::RenderingExtensions {

/// A point on the ground and the surface normal there.
struct GroundPlace {
  Vector3 Position;
  Vector3 Normal;
};

/// The ground below a point, with the normal estimated from three more raycasts around it. Nullopt if any ray misses.
std::optional<GroundPlace> ProjectDecalOnSurface(Vector3 start, uint32_t layers);
/// The same with a single downward raycast, for the edges of the ground.
std::optional<GroundPlace> ProjectDecalOnSurfaceOneRay(Vector3 start, uint32_t layers);

/// A decal's offset above the ground, in metres.
inline constexpr float DecalHeight = 0.05f;

/// A one-metre quad in the xy plane, facing -z.
std::unique_ptr<Mesh> CreateQuad();

/// The bit mask of the layers with these names. Throws for an unknown name.
uint32_t LayerMask(std::span<const std::string> layers);

}  // namespace Rendering::RenderingExtensions
