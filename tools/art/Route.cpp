/*
 * Turns a source line into a chain of points with the length of the way up to each. The
 * constructor samples a circle or a curve through Add, which keeps both lists equally long;
 * DistanceTo and At then work on the straight pieces between the points. At least two points
 * always exist, which At relies on.
 */
#include "Route.h"

#include <glm/gtc/constants.hpp>
#include <glm/gtx/spline.hpp>

namespace Art {

Route::Route(const Line& line) {
  if (line.Has("round")) {
    auto circle = line.Numbers("round");
    if (circle.size() != 3) line.Fail("needs the x, z and radius of its circle");
    constexpr int Steps = 96;
    // The last step repeats the first point and so closes the circle; At recognises a closed route
    // by that.
    for (int i = 0; i <= Steps; i++) {
      float angle = 2 * glm::pi<float>() * static_cast<float>(i) / Steps;
      Add(glm::vec2(circle[0], circle[1]) + glm::vec2(std::sin(angle), std::cos(angle)) * circle[2]);
    }
    return;
  }
  auto numbers = line.Numbers("via");
  if (numbers.size() < 4 || numbers.size() % 2) line.Fail("needs the x and z of two places at least");
  std::vector<glm::vec2> places;
  for (size_t i = 0; i < numbers.size(); i += 2) places.emplace_back(numbers[i], numbers[i + 1]);
  constexpr int Steps = 8;
  Add(places[0]);
  // At either end the missing neighbour is replaced by the end point itself. Each piece skips its
  // step 0, which the piece before has already added.
  for (size_t i = 0; i + 1 < places.size(); i++)
    for (int step = 1; step <= Steps; step++)
      Add(glm::catmullRom(places[i ? i - 1 : 0], places[i], places[i + 1], places[std::min(i + 2, places.size() - 1)],
                          static_cast<float>(step) / Steps));
}

void Route::Add(glm::vec2 point) {
  _lengths.push_back(_points.empty() ? 0 : _lengths.back() + glm::distance(point, _points.back()));
  _points.push_back(point);
}

float Route::DistanceTo(glm::vec2 place) const {
  float nearest = 1e9f;
  for (size_t i = 0; i + 1 < _points.size(); i++) {
    glm::vec2 way = _points[i + 1] - _points[i];
    // The lower limit avoids a division by zero where two points coincide.
    float share = Clamp01(glm::dot(place - _points[i], way) / std::max(glm::dot(way, way), 1e-6f));
    nearest = std::min(nearest, glm::distance(place, _points[i] + way * share));
  }
  return nearest;
}

glm::vec2 Route::At(float along, float aside) const {
  // With lengths 0, 2 and 5, 3 along gives next = 2 and a share of 1/3. Positions before the start
  // or past the end extend the first or last piece, since the share isn't limited.
  size_t next = static_cast<size_t>(std::ranges::upper_bound(_lengths, along) - _lengths.begin());
  next = std::clamp<size_t>(next, 1, _points.size() - 1);
  // The direction changes softly from each point to the next, or stones would overlap in the bends.
  bool isClosed = glm::distance(_points.front(), _points.back()) < 0.01f;
  auto direction = [&](size_t at) {
    size_t last = _points.size() - 1;
    // On a closed route the first and last point are the same, so the neighbour lies one further.
    size_t before = at ? at - 1 : isClosed ? last - 1 : 0, after = at < last ? at + 1 : isClosed ? 1 : last;
    return Normalize(_points[after] - _points[before]);
  };
  float share = (along - _lengths[next - 1]) / std::max(_lengths[next] - _lengths[next - 1], 1e-6f);
  glm::vec2 way = Normalize(glm::mix(direction(next - 1), direction(next), share));
  return glm::mix(_points[next - 1], _points[next], share) + glm::vec2(way.y, -way.x) * aside;
}

}  // namespace Art
