#pragma once
#include "Source.h"

namespace Art {

/// Where a trail or a row of stones leads: in soft bends through the places behind "via", or "round" a place (x, z and
/// radius).
class Route {
public:
  explicit Route(const Line& line);

  float Length() const { return _lengths.back(); }
  /// How far a place lies from its middle line.
  float DistanceTo(glm::vec2 place) const;
  /// The place so many metres from its start and so many to its right.
  glm::vec2 At(float along, float aside) const;

private:
  void Add(glm::vec2 point);

  std::vector<glm::vec2> _points;
  std::vector<float> _lengths;  // from the start to each point
};

}  // namespace Art
