/*
 * Turns lines of text into a picture, working through them in order so that later lines paint over
 * earlier ones. A line that sets the size or fills the picture starts a new one and drops what was
 * painted before. Slabs and patches compute each pixel from noise, while other lines become one or
 * more strokes, which turn a pixel's distance from their middle into an alpha and blend it in.
 * Randomness comes only from the seeds in the lines, so the same lines give the same picture.
 */
#include "Brush.h"

#include "Chance.h"

#include <glm/gtc/constants.hpp>

namespace Art {

namespace {

/// One stroke. Its edge is where the distance from its middle, counted in its own size, reaches 1.
class Stroke {
public:
  /// Each copy that a line scatters with "times" has its own position, size, rotation and shade.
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
      // A copy uses the numbers 0 to 4, and seeds lie 10 apart, so seed 1 reads 10 to 14 and seed
      // 2 reads 20 to 24 without sharing any.
      auto chance = [&](int what) { return Chance(copy, seed * 10 + what); };
      _centre = {chance(0), chance(1)};
      _size *= glm::mix(0.6f, 1.4f, chance(2));
      // Still in degrees: a lean of 20 turns copies by up to 20 to either side, and the default of
      // 180 allows any direction.
      _turn += line.Number("lean", 180) * (chance(3) * 2 - 1);
      _tint *= 1 + line.Number("vary", 0) * (chance(4) * 2 - 1);
    }
    _turn = glm::radians(_turn);
  }

  /// Blends the stroke over the image. On a tiling image it wraps around the edges.
  void PaintOn(Picture& picture, bool repeats) const {
    glm::vec2 pixels(picture.Width(), picture.Height());
    // The sines of a splat add up to at most 0.34 * (1/2 + ... + 1/8) = 0.584. With the 0.62 they
    // start from, a tongue ends at 1.204 sizes, within the 1.3.
    float reach = std::max(_size.x, _size.y) * 1.3f;  // the longest tongue of a splat
    // Without tiling every pixel is visited, even far from the stroke, so that Blend can give a
    // colour to those that stay transparent.
    glm::ivec2 low(0), high(pixels);
    if (repeats) {
      // The box may leave the picture. At gets the unwrapped place and only the pixel is wrapped,
      // so a stroke cut by the right edge goes on at the left.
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
    // Colours are stored without alpha multiplied in, hence the division below. Paint of alpha 0.5
    // over a pixel of alpha 0.5 gives alpha 0.75 and a colour that is two thirds paint.
    float alpha = paint.a + pixel.a * (1 - paint.a);
    // Transparent pixels get the nearest colour too, or edges would turn dark when they are blended.
    LinearColor tint = alpha > 0 ? (LinearColor(paint) * paint.a + LinearColor(pixel) * pixel.a * (1 - paint.a)) / alpha
                                 : LinearColor(paint);
    pixel = glm::vec4(tint, alpha);
  }

  glm::vec4 At(glm::vec2 place) const {
    glm::vec2 away = place - _centre;
    // Turns the offset back by the stroke's rotation and divides by its size, so the shapes below
    // can be measured as if upright and of radius 1.
    away = glm::vec2(std::cos(_turn) * away.x + std::sin(_turn) * away.y,
                     std::cos(_turn) * away.y - std::sin(_turn) * away.x) /
           _size;
    float distance = glm::length(away), angle = std::atan2(away.y, away.x);
    if (_line.Is("ring")) {
      float width = _line.Number("width", 0.2f);
      // Measures from the middle of the band instead: with width 0.2 that lies at 0.9, and both
      // 0.8 and 1 come out as 1, the edge.
      distance = std::abs(distance - 1 + width / 2) / (width / 2);
    } else if (_line.Is("star")) {
      float points = _line.Number("points", 4), wave = 0.5f + 0.5f * std::cos(angle * points);
      // The wave is 1 at a tip and 0 halfway between two, where the star reaches only as far as
      // its waist. A higher "sharp" makes the points narrower.
      distance /= glm::mix(_line.Number("waist", 0.2f), 1.0f, std::pow(wave, _line.Number("sharp", 4)));
    } else if (_line.Is("splat")) {
      // Uneven tongues all around, the same for the same seed.
      float seed = _line.Number("seed", 1), reach = 0.62f;
      // Whole multiples of the angle make the outline meet itself where atan2 jumps from pi to
      // -pi.
      for (int i = 2; i < 9; i++) {
        auto count = static_cast<float>(i);
        reach += 0.34f / count * std::sin(angle * count + seed * count * 12.9898f);
      }
      distance /= std::max(reach, 0.2f);
    }
    // Full strength up to 1 - soft, then fading to nothing at 1. The constructor keeps soft at
    // 0.01 or more because smoothstep needs two different edges.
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

/// Covers a fraction of the image with soft patches, such as plaster, moss or water.
void AddPatches(const Line& line, const Palette& palette, Picture& picture) {
  LinearColor tint = palette.Find(line.Text("color", "white"), line);
  int count = static_cast<int>(line.Number("count", 4)), seed = static_cast<int>(line.Number("seed", 1));
  float share = line.Number("share", 0.5f), soft = line.Number("soft", 0.02f), strength = line.Number("alpha", 1);
  for (int y = 0; y < picture.Height(); y++)
    for (int x = 0; x < picture.Width(); x++) {
      glm::vec2 at((static_cast<float>(x) + 0.5f) / static_cast<float>(picture.Width()),
                   (static_cast<float>(y) + 0.5f) / static_cast<float>(picture.Height()));
      float height = 0, weight = 0.55f;
      // Each layer repeats after as many waves as fit across the picture, so opposite edges match.
      for (int waves : {count, count * 3, count * 9}) {
        auto number = static_cast<float>(waves);
        height += weight * Waves(at.x * number + static_cast<float>(seed), at.y * number, waves);
        weight *= 0.5f;
      }
      // The weights 0.55, 0.275 and 0.1375 add up to 0.9625, so the division brings the height to
      // 0 to 1. A share of 0.3 then covers what rises above 0.7, fading over "soft" to either
      // side.
      float cover = strength * glm::smoothstep(-soft, soft, height / 0.9625f - 1 + share);
      glm::vec4& pixel = picture.At(x, y);
      pixel = glm::vec4(glm::mix(LinearColor(pixel), tint, cover), std::max(pixel.a, cover));
    }
}

/// Lays flat stones in rows over the whole picture. They are a little lighter on the side from which the light comes.
void LaySlabs(const Line& line, const Palette& palette, Picture& picture) {
  LinearColor light = palette.Find(line.Text("color", "white"), line),
              dark = palette.Find(line.Text("dark", line.Text("color", "white") + "*0.8"), line),
              gap = palette.Find(line.Text("gap", "black"), line);
  int rows = static_cast<int>(line.Number("rows", 4)), columns = static_cast<int>(line.Number("columns", 4));
  if (rows < 1 || columns < 1) line.Fail("needs a row and a column at least");
  int seed = static_cast<int>(line.Number("seed", 1)) * 100;
  // As fractions of a row: the gap between two stones, how far their corners are worn, and how crooked their edges are.
  float joint = line.Number("joint", 0.05f), worn = line.Number("worn", 0.12f), crooked = line.Number("rough", 0.04f);
  float relief = line.Number("relief", 0.12f), uneven = line.Number("uneven", 0.3f);
  float wide = static_cast<float>(rows) / static_cast<float>(columns);  // a stone, measured in rows
  constexpr int Grain = 48;
  for (int y = 0; y < picture.Height(); y++)
    for (int x = 0; x < picture.Width(); x++) {
      glm::vec2 at((static_cast<float>(x) + 0.5f) / static_cast<float>(picture.Width()),
                   1 - (static_cast<float>(y) + 0.5f) / static_cast<float>(picture.Height()));
      // The second sample swaps the axes and is shifted by 7, so that the sideways and upward
      // displacements differ.
      glm::vec2 grain(Waves(at.x * Grain, at.y * Grain, Grain), Waves(at.y * Grain, at.x * Grain + 7, Grain));
      at += (grain - 0.5f) * crooked / static_cast<float>(rows);
      float height = at.y * static_cast<float>(rows);
      // The displacement can push the height below 0 or up to the number of rows, so the row wraps
      // round.
      int row = (static_cast<int>(std::floor(height)) + rows) % rows;
      float along = at.x * static_cast<float>(columns) + (row % 2 ? 0.5f : 0) + Chance(row, seed) * 0.3f;
      // Each stone begins a little sooner or later than its neighbours below.
      auto edge = [&](float number) {
        // Wrapping the column gives the first edge of a row and the one just past its end the same
        // shift, so the row closes.
        int column = (static_cast<int>(number) % columns + columns) % columns;
        return number + (Chance(column, seed + 1 + row) - 0.5f) * uneven;
      };
      // With an unevenness of 0.3 an edge lies at most 0.15 from its whole number, so one step
      // either way finds the stone: 2.05 belongs to stone 1 if edge 2 is at 2.1.
      float number = std::floor(along);
      if (along < edge(number)) number--;
      if (along >= edge(number + 1)) number++;
      float left = edge(number), right = edge(number + 1);
      glm::vec2 half((right - left) * wide / 2, 0.5f);
      glm::vec2 away((along - (left + right) / 2) * wide, height - std::floor(height) - 0.5f);
      // Distance to a rectangle with rounded corners, in rows: positive inside the stone, 0 on its
      // edge. In the middle of a square stone with the default joint it is 0.5 - 0.025 = 0.475.
      glm::vec2 corner = glm::abs(away) - (half - joint / 2 - worn);
      float inside = worn - glm::length(glm::max(corner, glm::vec2(0))) - std::min(std::max(corner.x, corner.y), 0.0f);

      int column = (static_cast<int>(number) % columns + columns) % columns;
      // The offset of 40 keeps these numbers apart from those of the edges as long as there are
      // fewer than 40 rows.
      LinearColor stone = glm::mix(light, dark, Chance(column, seed + 40 + row));
      stone *= 1 + (Waves(at.x * 17, at.y * 17, 17) - 0.5f) * 0.16f + (grain.x - 0.5f) * 0.1f;
      float rim = 1 - glm::smoothstep(0.0f, 0.09f, inside);
      // Light comes from the upper left. At the default relief of 0.12 the lit rim is multiplied
      // by up to 1.12 and the other by down to 0.808.
      stone *= 1 + relief * rim * (glm::dot(away / half, glm::vec2(-0.5f, 1)) > 0 ? 1.0f : -1.6f);
      glm::vec4& pixel = picture.At(x, y);
      float cover = glm::smoothstep(-0.012f, 0.012f, inside);
      // Without a "gap" colour the joints show what earlier lines painted. The result is opaque in
      // either case.
      pixel = glm::vec4(glm::mix(line.Has("gap") ? gap : LinearColor(pixel), stone, cover), 1);
    }
}

}  // namespace

Picture PaintStrokes(const std::vector<Line>& lines, const Palette& palette) {
  Picture picture(128, 128);
  bool repeats = false;
  for (auto& line : lines) {
    if (line.Is("pixels")) {
      picture = Picture(static_cast<int>(line.Number(1)), static_cast<int>(line.Number(2)));
      repeats = line.Has("repeat");
    } else if (line.Is("fill")) {
      picture = Picture(picture.Width(), picture.Height(), glm::vec4(palette.Find(line.Word(1), line), 1));
    } else if (line.Is("slabs")) {
      LaySlabs(line, palette, picture);
    } else if (line.Is("patches")) {
      AddPatches(line, palette, picture);
    } else {
      for (int i = 0; i < static_cast<int>(line.Number("times", 1)); i++)
        Stroke(line, palette, i).PaintOn(picture, repeats);
    }
  }
  return picture;
}

}  // namespace Art
