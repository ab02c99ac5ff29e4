#include "Brush.h"

#include "Chance.h"

#include <glm/gtc/constants.hpp>

namespace Art {

namespace {

/// One stroke. Its edge is where the distance from its middle, counted in its own size, reaches 1.
class Stroke {
public:
  /// Of the strokes that a line strews with "times", each has its own place, size, turn and shade.
  Stroke(const Line& line, const Palette& palette, int copy)
      : _line(line),
        _tint(palette.Find(line.Text("color", "white"), line)),
        _centre(Pair("at", 0.5f)),
        _size(Pair("size", 0.45f)),
        _soft(std::max(line.Number("soft", 0.1f), 0.01f)),
        _strength(line.Number("alpha", 1)),
        _turn(line.Number("turn", 0)) {
    static const std::set<std::string> known{"dot", "ring", "star", "splat"};
    if (!known.contains(line.Command())) line.Fail("unknown in a brush");
    if (line.Has("times")) {
      int seed = static_cast<int>(line.Number("seed", 1));
      auto chance = [&](int what) { return Chance(copy, seed * 10 + what); };
      _centre = {chance(0), chance(1)};
      _size *= glm::mix(0.6f, 1.4f, chance(2));
      _turn += line.Number("lean", 180) * (chance(3) * 2 - 1);
      _tint *= 1 + line.Number("vary", 0) * (chance(4) * 2 - 1);
    }
    _turn = glm::radians(_turn);
  }

  /// Lays it over the picture. On one that repeats, what goes over an edge comes in again at the other side.
  void PaintOn(Picture& picture, bool repeats) const {
    glm::vec2 pixels(picture.Width(), picture.Height());
    float reach = std::max(_size.x, _size.y) * 1.3f;  // the longest tongue of a splat
    glm::ivec2 low(0), high(pixels);
    if (repeats) {
      low = glm::floor((_centre - reach) * pixels);
      high = glm::ceil((_centre + reach) * pixels);
    }
    auto wrap = [](int at, int size) { return (at % size + size) % size; };
    for (int y = low.y; y < high.y; y++)
      for (int x = low.x; x < high.x; x++)
        Blend(At((glm::vec2(x, y) + 0.5f) / pixels),
              picture.At(wrap(x, picture.Width()), picture.Height() - 1 - wrap(y, picture.Height())));
  }

private:
  void Blend(glm::vec4 paint, glm::vec4& pixel) const {
    if (_line.Has("carve")) {
      pixel.a *= 1 - paint.a;
      return;
    }
    float alpha = paint.a + pixel.a * (1 - paint.a);
    // Pixels that nobody sees have the nearest colour too, or edges would turn dark when they are blended.
    LinearColor tint = alpha > 0 ? (LinearColor(paint) * paint.a + LinearColor(pixel) * pixel.a * (1 - paint.a)) / alpha
                                 : LinearColor(paint);
    pixel = glm::vec4(tint, alpha);
  }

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
  Picture picture(128, 128);
  bool repeats = false;
  for (auto& line : lines) {
    if (line.Is("pixels")) {
      picture = Picture(std::stoi(line.Word(1)), std::stoi(line.Word(2)));
      repeats = line.Has("repeat");
    } else if (line.Is("fill")) {
      picture = Picture(picture.Width(), picture.Height(), glm::vec4(palette.Find(line.Word(1), line), 1));
    } else {
      for (int i = 0; i < static_cast<int>(line.Number("times", 1)); i++)
        Stroke(line, palette, i).PaintOn(picture, repeats);
    }
  }
  return picture;
}

}  // namespace Art
