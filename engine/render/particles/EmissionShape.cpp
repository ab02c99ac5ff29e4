/*
 * Picks a random start position and direction for a particle, according to the kind of shape. Only
 * a figure depends on the given matrix, because its points come from a mesh in world space.
 */
#include "engine/render/particles/EmissionShape.h"

#include "engine/base/Random.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/scene/PartField.h"

namespace Engine {

DESCRIBE(EmissionShape)

namespace {

Vector3 RandomDirection() { return Random::Rotation() * Forward; }

EmissionShape::Start SampleCone(const EmissionShape& shape) {
  // The farther from the axis a particle starts, the more its direction tilts outwards.
  Vector2 position = Random::InsideUnitCircle();
  // The position is still inside the unit circle here, so the radius does not affect the lean:
  // halfway out, an angle of 25 degrees gives 12.5.
  float lean = glm::radians(shape.Angle) * glm::length(position);
  Vector2 outwards = Normalize(position);
  return {Vector3(position * shape.Radius, 0), Vector3(outwards * std::sin(lean), std::cos(lean))};
}

EmissionShape::Start SampleRing(const EmissionShape& shape) {
  float angle = Random::Range(0.0f, 2 * glm::pi<float>());
  Vector3 outwards(std::cos(angle), 0, std::sin(angle));
  // A thickness of 0.2 places starts between 0.8 and 1 times the radius, and 0 puts them exactly
  // on the rim.
  return {outwards * shape.Radius * (1 - Random::Range(0.0f, Clamp01(shape.Thickness))), outwards};
}

}  // namespace

std::optional<EmissionShape::Start> EmissionShape::Sample(const Matrix4& worldToObject) const {
  switch (Kind) {
    case EmissionKind::Point:
      return Start{Vector3(0), RandomDirection()};
    case EmissionKind::Sphere: {
      Vector3 direction = RandomDirection();
      // The cube root spreads the starts evenly through the volume; without it they would crowd at
      // the centre. A draw of 0.125 lands at half the radius.
      return Start{direction * Radius * std::cbrt(Random::Range(0.0f, 1.0f)), direction};
    }
    case EmissionKind::Box: {
      Vector3 position(Random::Range(-0.5f, 0.5f), Random::Range(-0.5f, 0.5f), Random::Range(-0.5f, 0.5f));
      return Start{position * Size, Forward};
    }
    case EmissionKind::Cone:
      return SampleCone(*this);
    case EmissionKind::Ring:
      return SampleRing(*this);
    case EmissionKind::Figure: {
      auto point = Body ? Body->RandomSurfacePoint() : std::nullopt;
      if (!point) return {};
      // The w of 1 applies the matrix's translation to the point, and the w of 0 keeps it out of
      // the normal.
      return Start{Vector3(worldToObject * Vector4(point->first, 1)),
                   Normalize(Vector3(worldToObject * Vector4(point->second, 0)))};
    }
  }
  return {};
}

}  // namespace Engine
