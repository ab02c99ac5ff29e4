/*
 * Builds a mesh of paving stones along a route. LayStones divides the width into rows and each row
 * into stones with uneven joints, and MakeStone shapes one stone from its bed. Random choices
 * depend on the seed, row and stone number, so the same line gives the same paving.
 */
#include "Paving.h"

#include "Chance.h"
#include "Route.h"

namespace Art {

namespace {

/// Where a stone lies on its route: from left to right, and from near to far.
struct Bed {
  float Left, Right, Near, Far;
};

/// A flat stone with cut corners and flanks that go down into the ground.
Mesh MakeStone(const Route& route, const Bed& bed, float height, LinearColor tint) {
  // The top is this much smaller than the bed on each side, which makes the flanks slope.
  constexpr float Wear = 0.055f;
  glm::vec2 middle(bed.Left + bed.Right, bed.Near + bed.Far), half(bed.Right - bed.Left, bed.Far - bed.Near);
  middle /= 2;
  half /= 2;
  // Corners are cut by 0.4 of the shorter half side: a stone of 0.6 by 0.75 loses 0.12.
  float corner = std::min(half.x, half.y) * 0.4f;
  Mesh mesh;
  auto add = [&](glm::vec2 offset, float y, float shade) {
    // Points are placed through the route, so stones bend with its curves.
    glm::vec2 place = route.At(middle.y + offset.y, middle.x + offset.x);
    Vertex& vertex = mesh.Vertices.emplace_back();
    vertex.Position = {place.x, y, place.y};
    vertex.Tint = tint * shade;
  };
  // Adds eight points round the stone, two for each cut corner. A negative inset reaches beyond
  // the bed.
  auto addOutline = [&](float inset, float y, float shade) {
    glm::vec2 outer = half - inset, inner = outer - corner;
    for (glm::vec2 offset : {glm::vec2(-inner.x, -outer.y),
                             {inner.x, -outer.y},
                             {outer.x, -inner.y},
                             {outer.x, inner.y},
                             {inner.x, outer.y},
                             {-inner.x, outer.y},
                             {-outer.x, inner.y},
                             {-outer.x, -inner.y}})
      add(offset, y, shade);
  };
  add({0, 0}, height, 1.05f);
  addOutline(Wear, height, 1);
  addOutline(-0.01f, -0.01f, 0.3f);  // the flanks of two neighbours meet in a dark joint
  constexpr uint32_t Count = 8;
  // Vertex 0 is the centre, 1 to 8 the upper outline and 9 to 16 the lower. Each step makes one
  // triangle of the top and two of the flank; the last one joins 8 back to 1.
  for (uint32_t i = 0; i < Count; i++) {
    uint32_t inner = 1 + i, next = 1 + (i + 1) % Count;
    for (uint32_t corner : {0u, next, inner, inner, next, next + Count, inner, next + Count, inner + Count})
      mesh.Triangles.push_back(corner);
  }
  return mesh;
}

}  // namespace

Mesh LayStones(const Line& line, const Palette& palette) {
  Route route(line);
  LinearColor light = palette.Find(line.Text("color", "stonePale"), line),
              dark = palette.Find(line.Text("dark", line.Text("color", "stonePale") + "*0.8"), line);
  float width = line.Number("width", 1), size = line.Number("stone", 0.6f);
  float gaps = line.Number("gaps", 0);
  // Rows are stretched to fill the width: a width of 2 with stones of 0.6 makes 3 rows of 0.667.
  int rows = std::max(1, static_cast<int>(std::lround(width / size))), seed = static_cast<int>(line.Number("seed", 1));
  Mesh stones;
  for (int row = 0; row < rows; row++) {
    float left = width * (static_cast<float>(row) / static_cast<float>(rows) - 0.5f);
    float right = left + width / static_cast<float>(rows);
    // Outer rows of a ring are longer and have more stones.
    float length = 0;
    constexpr int Looks = 64;
    for (int i = 0; i < Looks; i++)
      length += glm::distance(route.At(route.Length() * static_cast<float>(i) / Looks, right),
                              route.At(route.Length() * static_cast<float>(i + 1) / Looks, right));
    // Stones are about 1.25 times as long as the stone size: 10 along the route with size 0.6
    // makes 13.
    int count = std::max(1, static_cast<int>(std::lround(length / size / 1.25f)));
    // Neighbours ask for the same joint and so share an edge. The remainder gives the last joint
    // the shift of the first, so a ring closes without a gap or overlap.
    auto joint = [&](int i) {
      float shift = Chance(i % count, seed * 100 + row) * 0.5f - 0.25f;
      return route.Length() * (static_cast<float>(i) + shift) / static_cast<float>(count);
    };
    for (int i = 0; i < count; i++) {
      // The factor 7 keeps the rolls of one stone apart from the next one's, and the 50 keeps them
      // apart from the joints' in paving of up to 50 rows.
      auto chance = [&](int what) { return Chance(i * 7 + what, seed * 100 + row + 50); };
      // The joints stay where they are, so a skipped stone leaves a hole of its own size.
      if (chance(0) < gaps) continue;
      stones.Append(MakeStone(route, {left, right, joint(i), joint(i + 1)}, 0.015f + chance(1) * 0.02f,
                              glm::mix(light, dark, chance(2))));
    }
  }
  // MakeStone sets no normals, so they are computed once for all stones.
  stones.ComputeNormals(180);
  return stones;
}

}  // namespace Art
