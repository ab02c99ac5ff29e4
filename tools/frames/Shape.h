#pragma once
#include "Source.h"

namespace Art {

/// An outline on a sprite, as a signed distance function: negative inside. Positions are pixels from the upper left
/// corner, or from the right or lower edge when they are negative.
class Shape {
public:
  /// "box" with an inset, a corner and perhaps "hollow" corners, "ball" at a place, or the "line" or the "area" through
  /// some points.
  Shape(const Line& line, glm::vec2 size);

  float Distance(glm::vec2 place) const;
  /// The outward normal of the shape.
  glm::vec2 Outward(glm::vec2 place) const;

private:
  float DistanceToBox(glm::vec2 place) const;
  float DistanceToPath(glm::vec2 place) const;

  glm::vec2 _middle{0}, _half{0};
  float _corner = 0;
  bool _isHollow = false;
  std::vector<glm::vec2> _points;
  float _width = 0;
  bool _isArea = false;
};

}  // namespace Art
