#include "Frame.h"

#include "Chance.h"
#include "Shape.h"

namespace Art {

namespace {

/// Runs along the edge, so that it can be stretched with the sprite.
float Grain(float distance, glm::vec2 place) {
  float along = place.x + place.y;
  return Waves(distance * 0.55f, along * 0.02f) * 0.65f + Waves(distance * 1.7f, along * 0.05f) * 0.35f - 0.5f;
}

/// How much of a pixel a layer covers, from the pixel's signed distance to the shape.
class Coverage {
public:
  explicit Coverage(const Line& line) : _reach(line.Number("reach", 8)), _thick(line.Number("thick", 4)) {
    auto kind = std::ranges::find(Kinds, line.Command());
    if (kind == std::end(Kinds)) line.Fail("unknown layer");
    _kind = static_cast<Kind>(kind - std::begin(Kinds));
  }

  float At(float distance) const {
    float inside = std::clamp(0.5f - distance, 0.0f, 1.0f);
    switch (_kind) {
      case Kind::Rim:
        return inside * std::clamp(0.5f + distance + _thick, 0.0f, 1.0f);
      case Kind::Shade:
        return inside * Square(std::clamp(1 + distance / _reach, 0.0f, 1.0f));
      case Kind::Shadow:
        return Square(std::clamp(1 - distance / _reach, 0.0f, 1.0f));
      default:
        return inside;
    }
  }

  /// The distance to the nearest edge of what is covered: a rim has one on either side.
  float ToEdge(float distance) const {
    float toInner = -distance - _thick;
    return _kind == Kind::Rim ? std::max(distance, toInner) : distance;
  }

private:
  enum class Kind { Plate, Rim, Shade, Shadow };
  static constexpr std::string_view Kinds[] = {"plate", "rim", "shade", "shadow"};
  static float Square(float share) { return share * share; }

  Kind _kind;
  float _reach;
  float _thick;
};

}  // namespace

Frame::Frame(const Line& line) : _name(line.Word(1)), _border(line.Numbers("border")), _picture(0, 0) {
  std::vector<float> size = line.Numbers("size");
  if (size.empty()) line.Fail("a sprite has a size");
  _size = glm::vec2(size[0], size.size() > 1 ? size[1] : size[0]);
  if (_border.size() == 1) _border.resize(4, _border[0]);
  if (!_border.empty() && _border.size() != 4) line.Fail("a border is one number or four");
  _picture = Picture(static_cast<int>(_size.x), static_cast<int>(_size.y));
}

void Frame::AddLayer(const Line& line, const Palette& palette) {
  Shape shape(line, _size);
  LinearColor upper = palette.Find(line.Text("color", "black"), line);
  LinearColor lower = line.Has("to") ? palette.Find(line.Text("to", ""), line) : upper;
  float alpha = line.Number("alpha", 1), drop = line.Number("drop", 0);
  float bevel = line.Number("bevel", 0), grain = line.Number("grain", 0);
  Coverage cover(line);

  Picture layer(_picture.Width(), _picture.Height());
  for (int y = 0; y < layer.Height(); y++) {
    for (int x = 0; x < layer.Width(); x++) {
      glm::vec2 place(static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f);
      float distance = shape.Distance(place - glm::vec2(0, drop));
      float edge = cover.ToEdge(distance);
      LinearColor color = glm::mix(upper, lower, place.y / _size.y);
      if (bevel > 0 && edge > -bevel) {
        float light = -shape.Outward(place).y * (1 + edge / bevel);
        color *= 1 + (light > 0 ? 0.9f : 0.6f) * std::clamp(light, -1.0f, 1.0f);
      }
      if (grain > 0) color *= 1 + grain * Grain(edge, place);
      layer.At(x, y) = glm::vec4(color, cover.At(distance) * alpha);
    }
  }
  _picture.Draw(layer, 0, 0);
}

}  // namespace Art
