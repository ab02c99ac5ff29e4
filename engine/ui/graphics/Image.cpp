/*
 * Turns an image's rectangle, sprite and fill settings into textured triangles. Build settles the
 * UV area and the rectangle to draw, then a radial fill becomes a fan over the whole picture,
 * while other fills are split by Slice and trimmed by AddWithin. Both routes move through
 * rectangle and UV by the same shares, so a partial fill uncovers the picture without squeezing
 * it.
 */
#include "engine/ui/graphics/Image.h"

#include "engine/render/MaterialField.h"
#include "engine/scene/PartField.h"

namespace Engine {

DESCRIBE(Image)

namespace {

struct Piece {
  Rect Area;
  Rect Uv;
};

Vector2 Mix(const Rect& rect, Vector2 share) { return rect.Position + rect.Size * share; }

// The part of a piece that lies within a range of an axis.
void AddWithin(VertexBuilder& triangles, const Piece& piece, int axis, float from, float to, const Color& tint) {
  float length = piece.Area.Size[axis];
  if (length <= 0) return;
  Vector2 first(0), last(1);
  // Turns the range into shares of the piece: a piece from 10 to 30 and a range from 0 to 15 give
  // 0 to 0.25. A piece outside the range gets two equal shares and is dropped.
  first[axis] = Clamp01((from - piece.Area.Position[axis]) / length);
  last[axis] = Clamp01((to - piece.Area.Position[axis]) / length);
  if (first[axis] >= last[axis]) return;
  auto cut = [&](const Rect& rect) { return Rect{Mix(rect, first), rect.Size * (last - first)}; };
  triangles.AddRect(cut(piece.Area), cut(piece.Uv), tint);
}

// A triangle fan around the centre, starting at the top.
void AddRadial(VertexBuilder& triangles, const Piece& piece, float amount, const Color& tint) {
  constexpr float Corner = 1 / 8.0f;
  auto add = [&](Vector2 share) { return triangles.AddVertex(Mix(piece.Area, share), tint, Mix(piece.Uv, share)); };
  auto edge = [&](float turn) {
    float angle = turn * 360 / DegreesPerRadian;
    Vector2 way(std::sin(angle), std::cos(angle));
    // Dividing by the larger component pushes the direction out to the edge of the square: an
    // eighth of a turn gives (1, 1), the upper right corner.
    return way / std::max(std::abs(way.x), std::abs(way.y)) * 0.5f + 0.5f;
  };
  uint32_t middle = add(Vector2(0.5f));
  uint32_t last = add(edge(0));
  // Stops at the corners, at 1/8, 3/8, 5/8 and 7/8 of a turn, because a triangle that spanned one
  // would cut it off. An amount of 0.5 gives edges at 0.125, 0.375 and 0.5.
  for (float turn = Corner; turn < amount + 2 * Corner; turn += 2 * Corner) {
    uint32_t next = add(edge(std::min(turn, amount)));
    triangles.AddTriangle(middle, last, next);
    last = next;
    if (turn >= amount) break;
  }
}

// Nine-slicing along the sprite's border: corners keep their size, the rest stretches. Where there is no room for them,
// the corners shrink, and keep their aspect ratio.
std::vector<Piece> Slice(const Rect& area, const Sprite& sprite, const Rect& uv, float borderScale) {
  if (sprite.Border == Vector4(0)) return {{area, uv}};
  Vector2 low = Vector2(sprite.Border.x, sprite.Border.y);
  Vector2 high = Vector2(sprite.Border.z, sprite.Border.w);
  Vector2 room = area.Size / glm::max(low + high, Vector2(1e-3f));
  // Borders of 10 and 10 in a width of 12 leave room for a scale of 0.6; if that is the smallest,
  // both axes use it.
  float scale = std::min({borderScale, room.x, room.y});
  std::array<Vector2, 4> places, parts;
  for (int axis : {0, 1}) {
    float begin = area.Min()[axis], end = area.Max()[axis];
    float uvBegin = uv.Min()[axis], uvEnd = uv.Max()[axis], pixel = uv.Size[axis] / sprite.Area.Size[axis];
    const float place[] = {begin, begin + low[axis] * scale, end - high[axis] * scale, end};
    const float part[] = {uvBegin, uvBegin + low[axis] * pixel, uvEnd - high[axis] * pixel, uvEnd};
    for (size_t i = 0; i < 4; i++) {
      places[i][axis] = place[i];
      parts[i][axis] = part[i];
    }
  }
  std::vector<Piece> pieces;
  for (size_t y = 0; y < 3; y++) {
    for (size_t x = 0; x < 3; x++) {
      auto cell = [&](const std::array<Vector2, 4>& corners) {
        Vector2 corner(corners[x].x, corners[y].y);
        return Rect{corner, Vector2(corners[x + 1].x, corners[y + 1].y) - corner};
      };
      pieces.push_back({cell(places), cell(parts)});
    }
  }
  return pieces;
}

Rect KeepProportions(const Rect& area, Vector2 picture) {
  Vector2 size = picture * std::min(area.Size.x / picture.x, area.Size.y / picture.y);
  return {area.Center() - size * 0.5f, size};
}

}  // namespace

void Image::Build(VertexBuilder& triangles, const Rect& area) {
  // Copies the ImageLook part alone, for HasChanged to compare. It comes before the early returns,
  // so that an empty image counts as built too.
  _shown = *this;
  Rect uv{{0, 0}, {1, 1}};
  Rect shown = area;
  const Sprite* picture = StatePicture ? StatePicture : Picture.Value();
  if (picture) {
    uv = picture->Uv();
    if (KeepAspect) shown = KeepProportions(area, picture->Area.Size);
    triangles.SetPicture(picture->Texture);
  }

  float amount = FillMethod == ImageFill::Whole ? 1 : Clamp01(FillAmount);
  if (amount <= 0) return;
  if (FillMethod == ImageFill::Radial) return AddRadial(triangles, {shown, uv}, amount, Tint);
  int axis = FillMethod == ImageFill::Vertical ? 1 : 0;
  float from = shown.Min()[axis];
  float to = from + shown.Size[axis] * amount;
  // Slices the full rectangle before trimming, so the corners stay put while the fill grows.
  for (const Piece& piece : picture ? Slice(shown, *picture, uv, BorderScale) : std::vector<Piece>{{shown, uv}})
    AddWithin(triangles, piece, axis, from, to, Tint);
}

}  // namespace Engine
