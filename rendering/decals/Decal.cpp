/*
 * Places an object on the ground when it is created, then gives subclasses their turn through
 * SetupDecal.
 */
#include "rendering/decals/Decal.h"

#include "engine/base/Random.h"
#include "engine/scene/PartField.h"
#include "rendering/decals/RenderingExtensions.h"

namespace Rendering {

DESCRIBE(Decal)

void Decal::ProjectDecal() {
  using namespace RenderingExtensions;
  constexpr float Jitter = 0.02f;  // keeps overlapping decals out of one plane
  Vector3 start = GetTransform().Position() + Up;
  uint32_t layers = LayerMask(_layers);
  auto ground = ProjectDecalOnSurface(start, layers);
  // The first attempt fails if any of its four rays misses, as at a ledge; one ray straight down
  // may still hit.
  if (!ground) ground = ProjectDecalOnSurfaceOneRay(start, layers);
  if (ground)
    GetTransform().SetPose(ground->Position + Up * (DecalHeight + Random::Range(-Jitter, Jitter)),
                           FromTo(Up, ground->Normal));
  SetupDecal();
}

}  // namespace Rendering
