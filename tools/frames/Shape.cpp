#include "Shape.h"

namespace Art {

Shape::Shape(const Line& line, glm::vec2 size) : _middle(size / 2.0f), _half(size / 2.0f) {
  auto place = [&](float x, float y) { return glm::vec2(x < 0 ? size.x + x : x, y < 0 ? size.y + y : y); };
  if (line.Has("ball")) {
    std::vector<float> ball = line.Numbers("ball");
    if (ball.size() != 3) line.Fail("a ball has a place and a radius");
    _middle = place(ball[0], ball[1]);
    _half = glm::vec2(_corner = ball[2]);
    return;
  }
  _isArea = line.Has("area");
  if (_isArea || line.Has("line")) {
    std::vector<float> numbers = line.Numbers(_isArea ? "area" : "line");
    for (size_t i = 0; i + 1 < numbers.size(); i += 2) _points.push_back(place(numbers[i], numbers[i + 1]));
    if (_points.size() < 2) line.Fail("a path has two points at least");
    _width = line.Number("width", 0);
    return;
  }
  std::vector<float> insets = line.Numbers("inset");
  float inset = insets.empty() ? 0 : insets[0];
  _half -= glm::vec2(inset, insets.size() > 1 ? insets[1] : inset);
  _corner = std::min(line.Number("corner", 0), std::min(_half.x, _half.y));
  _isHollow = line.Has("hollow");
}

float Shape::Distance(glm::vec2 place) const { return _points.empty() ? DistanceToBox(place) : DistanceToPath(place); }

float Shape::DistanceToBox(glm::vec2 place) const {
  glm::vec2 fromMiddle = glm::abs(place - _middle);
  if (_isHollow) {
    glm::vec2 beyond = fromMiddle - _half;
    float box = glm::length(glm::max(beyond, 0.0f)) + std::min(std::max(beyond.x, beyond.y), 0.0f);
    return std::max(box, _corner - glm::length(fromMiddle - _half));
  }
  glm::vec2 beyond = fromMiddle - (_half - _corner);
  return glm::length(glm::max(beyond, 0.0f)) + std::min(std::max(beyond.x, beyond.y), 0.0f) - _corner;
}

float Shape::DistanceToPath(glm::vec2 place) const {
  float nearest = 1e9f;
  bool isInside = false;
  size_t count = _points.size();
  for (size_t i = 0; i < (_isArea ? count : count - 1); i++) {
    glm::vec2 from = _points[i], to = _points[(i + 1) % count], way = to - from;
    float share = std::clamp(glm::dot(place - from, way) / glm::dot(way, way), 0.0f, 1.0f);
    nearest = std::min(nearest, glm::length(place - from - way * share));
    if ((from.y > place.y) != (to.y > place.y) && place.x < from.x + (place.y - from.y) / way.y * way.x)
      isInside = !isInside;
  }
  return (_isArea && isInside ? -nearest : nearest) - _width / 2;
}

glm::vec2 Shape::Outward(glm::vec2 place) const {
  glm::vec2 way(Distance(place + glm::vec2(0.5f, 0)) - Distance(place - glm::vec2(0.5f, 0)),
                Distance(place + glm::vec2(0, 0.5f)) - Distance(place - glm::vec2(0, 0.5f)));
  float length = glm::length(way);
  return length > 0 ? way / length : way;
}

}  // namespace Art
