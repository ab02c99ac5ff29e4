#pragma once
#include "Mesh.h"

namespace Art {

/// Hard-edged primitives at the origin. The caller sets colour, bones and position.

/// A box with bevelled edges. Its top is as wide as the taper says, 1 being straight walls.
Mesh MakeBlock(Vector3 halfSize, float bevel, glm::vec2 taper);
Mesh MakeBall(Vector3 radius, int sides);
/// A profile of radius and height pairs, from bottom to top, revolved around the y axis.
Mesh MakeLathe(const std::vector<float>& profile, int sides, bool open);
/// A flat outline of x and y pairs, counter-clockwise as seen from its front, with a thickness and bevelled rims.
Mesh MakePlate(const std::vector<float>& outline, float thickness, float bevel);
/// Thin blades side by side, each a tip above two neighbouring feet. All numbers are x, y and z of one after the other.
Mesh MakeBlades(const std::vector<float>& feet, const std::vector<float>& tips);

/// One cross-section of a tube.
struct Ring {
  Vector3 Centre{0};
  glm::vec2 Size{0.1f};  // half width and half depth
  Quaternion Turn{1, 0, 0, 0};
  std::array<uint8_t, 4> Bones{};
  std::array<float, 4> Weights{1, 0, 0, 0};
  LinearColor Tint{1};
};

/// A surface lofted through rings: sleeves, skirts, blades, horns. Square 0 gives round cross-sections, 1 nearly square
/// ones. Leave the ends open where they are covered.
Mesh MakeTube(std::vector<Ring> rings, int sides, float square, bool open);

}  // namespace Art
