#pragma once
#include "Source.h"

namespace Art {

/// The path of a trail or a row of stones: a smooth curve through the points after "via", or a circle given by "round"
/// (x, z and radius).
class Route {
public:
  explicit Route(const Line& line);

  float Length() const { return _lengths.back(); }
  /// The distance of a position from the centre line.
  float DistanceTo(glm::vec2 place) const;
  /// The position `along` metres from the start and `aside` metres to the right.
  glm::vec2 At(float along, float aside) const;

private:
  void Add(glm::vec2 point);

  std::vector<glm::vec2> _points;
  std::vector<float> _lengths;  // from the start to each point
};

}  // namespace Art
