#pragma once
#include "engine/assets/Mesh.h"
#include "engine/base/Math.h"

/// Ground projection and geometry that all decals share.
namespace Rendering::RenderingExtensions {

/// Where something flat lies on the ground.
struct GroundPlace {
  Vector3 Position;
  Vector3 Normal;
};

/// The ground below a point, as level as four rays around it find it. None when one of them strikes nothing.
std::optional<GroundPlace> ProjectDecalOnSurface(Vector3 start, uint32_t layers);
/// The same by one ray straight down, for the edges of the ground.
std::optional<GroundPlace> ProjectDecalOnSurfaceOneRay(Vector3 start, uint32_t layers);

/// How far above the ground it lies.
inline constexpr float DecalHeight = 0.05f;

/// A square of one metre that stands upright and looks back.
std::unique_ptr<Mesh> CreateQuad();

/// The bit mask of the layers with these names. Throws for an unknown name.
uint32_t LayerMask(std::span<const std::string> layers);

}  // namespace Rendering::RenderingExtensions
