#include "Brush.h"

#include <glm/gtc/constants.hpp>

namespace Art {

namespace {

/// One stroke. Its edge is where the distance from its middle, counted in its own size, reaches 1.
class Stroke {
public:
  Stroke(const Line& line, const Palette& palette)
      : _line(line),
        _tint(palette.Find(line.Text("color", "white"), line)),
        _centre(Pair("at", 0.5f)),
        _size(Pair("size", 0.45f)),
        _soft(std::max(line.Number("soft", 0.1f), 0.01f)),
        _strength(line.Number("alpha", 1)),
        _turn(glm::radians(line.Number("turn", 0))) {
    static const std::set<std::string> known{"dot", "ring", "star", "splat"};
    if (!known.contains(line.Command())) line.Fail("unknown in a brush");
  }

  bool Carves() const { return _line.Has("carve"); }

  glm::vec4 At(glm::vec2 place) const {
    glm::vec2 away = place - _centre;
    away = glm::vec2(std::cos(_turn) * away.x + std::sin(_turn) * away.y,
                     std::cos(_turn) * away.y - std::sin(_turn) * away.x) /
           _size;
    float distance = glm::length(away), angle = std::atan2(away.y, away.x);
    if (_line.Is("ring")) {
      float width = _line.Number("width", 0.2f);
      distance = std::abs(distance - 1 + width / 2) / (width / 2);
    } else if (_line.Is("star")) {
      float points = _line.Number("points", 4), wave = 0.5f + 0.5f * std::cos(angle * points);
      distance /= glm::mix(_line.Number("waist", 0.2f), 1.0f, std::pow(wave, _line.Number("sharp", 4)));
    } else if (_line.Is("splat")) {
      // Uneven tongues all around, the same for the same seed.
      float seed = _line.Number("seed", 1), reach = 0.62f;
      for (int i = 2; i < 9; i++) {
        auto count = static_cast<float>(i);
        reach += 0.34f / count * std::sin(angle * count + seed * count * 12.9898f);
      }
      distance /= std::max(reach, 0.2f);
    }
    return {_tint, _strength * (1 - glm::smoothstep(1 - _soft, 1.0f, distance))};
  }

private:
  glm::vec2 Pair(std::string_view option, float fallback) const {
    auto numbers = _line.Numbers(option);
    if (numbers.empty()) return glm::vec2(fallback);
    return {numbers[0], numbers.size() > 1 ? numbers[1] : numbers[0]};
  }

  const Line& _line;
  LinearColor _tint;
  glm::vec2 _centre, _size;
  float _soft, _strength, _turn;
};

}  // namespace

Picture PaintStrokes(const std::vector<Line>& lines, const Palette& palette) {
  int width = 128, height = 128;
  std::vector<Stroke> strokes;
  for (auto& line : lines) {
    if (line.Is("pixels")) {
      width = std::stoi(line.Word(1));
      height = std::stoi(line.Word(2));
    } else {
      strokes.emplace_back(line, palette);
    }
  }
  Picture picture(width, height);
  for (int y = 0; y < height; y++)
    for (int x = 0; x < width; x++) {
      glm::vec2 place((static_cast<float>(x) + 0.5f) / static_cast<float>(width),
                      1 - (static_cast<float>(y) + 0.5f) / static_cast<float>(height));
      glm::vec4& pixel = picture.At(x, y);
      for (auto& stroke : strokes) {
        glm::vec4 paint = stroke.At(place);
        if (stroke.Carves()) {
          pixel.a *= 1 - paint.a;
          continue;
        }
        float alpha = paint.a + pixel.a * (1 - paint.a);
        // Pixels that nobody sees have the nearest colour too, or edges would turn dark when they are blended.
        LinearColor tint = alpha > 0
                               ? (LinearColor(paint) * paint.a + LinearColor(pixel) * pixel.a * (1 - paint.a)) / alpha
                               : LinearColor(paint);
        pixel = glm::vec4(tint, alpha);
      }
    }
  return picture;
}

}  // namespace Art
