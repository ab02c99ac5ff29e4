/*
 * Turns a list of distance shapes into a skinned mesh. The shapes are merged into one distance
 * field, which is negative inside; Wrap samples it on a grid and lays a fine mesh along its zero
 * level. Build then simplifies that mesh, pulls the vertices back onto the field, evens them out
 * and finally takes normals and bone weights from the shapes. The field stays the reference
 * throughout, so each step that moves vertices ends by correcting them against it.
 */
#include "Flesh.h"

#include <meshoptimizer.h>

namespace Art {

namespace {

float ConeDistance(Vector3 point, Vector3 a, Vector3 b, float r1, float r2) {
  Vector3 axis = b - a;
  float length2 = glm::dot(axis, axis), difference = r1 - r2;
  float side = length2 - difference * difference;
  // One end ball contains the other, as with radii 0.3 and 0.1 only 0.15 apart, so there is no
  // slanted side. Two equal points end up here too, which keeps the divisions below from meeting a
  // zero length.
  if (side <= 0) return std::min(glm::distance(point, a) - r1, glm::distance(point, b) - r2);
  Vector3 offset = point - a;
  float y = glm::dot(offset, axis), z = y - length2;
  Vector3 away = offset * length2 - axis * y;
  float x2 = glm::dot(away, away), y2 = y * y * length2, z2 = z * z * length2;
  float k = (difference > 0 ? 1.0f : difference < 0 ? -1.0f : 0.0f) * difference * difference * x2;
  // Beyond the far end the nearest surface is the ball at b, before the near end the ball at a,
  // and otherwise the slanted side. The comparisons use squares scaled by the axis length, which
  // saves roots and divisions.
  if ((z > 0 ? 1 : -1) * side * z2 > k) return std::sqrt(x2 + z2) / length2 - r2;
  if ((y > 0 ? 1 : -1) * side * y2 < k) return std::sqrt(x2 + y2) / length2 - r1;
  return (std::sqrt(x2 * side / length2) + y * difference) / length2 - r1;
}

}  // namespace

float Shape::Distance(Vector3 point) const {
  if (Type == Cone) return ConeDistance(point, Start, End, Size.x, Size.y);
  Vector3 local = glm::inverse(Turn) * (point - Start);
  if (Type == Ball) {
    if (Size.x == Size.y && Size.y == Size.z) return glm::length(local) - Size.x;
    float outer = glm::length(local / Size), inner = glm::length(local / (Size * Size));
    // An estimate that is exact on the surface, where outer is 1. With half sizes 0.1, 0.2, 0.1
    // and a point 0.3 up it gives 1.5 * 0.5 / 7.5 = 0.1. The centre would divide by zero, so it
    // returns the smallest half size.
    return inner > 0 ? outer * (outer - 1) / inner : -std::min({Size.x, Size.y, Size.z});
  }
  // The box is shrunk by Round and the distance reduced by it again, so rounding wears the corners
  // without making the box larger.
  Vector3 beyond = glm::abs(local) - Size + Round;
  return glm::length(glm::max(beyond, 0.0f)) + std::min(std::max({beyond.x, beyond.y, beyond.z}), 0.0f) - Round;
}

// Shapes apply in list order: a carving one cuts only what comes before it.
float Flesh::Distance(Vector3 point) const {
  float distance = 1e9f;
  for (auto& shape : Shapes) {
    float other = shape.Distance(point);
    if (shape.Carve) other = -other;
    float gap = std::abs(distance - other), blend = std::max(shape.Blend, 1e-5f);
    // Surfaces blend only where their distances differ by less than the blend. Where they are
    // equal the effect is strongest, a quarter of it: 0.005 for a blend of 0.02.
    float flow = std::max(blend - gap, 0.0f);
    flow = flow * flow / (4 * blend);
    distance = shape.Carve ? std::max(distance, other) + flow : std::min(distance, other) - flow;
  }
  return distance;
}

Vector3 Flesh::Normal(Vector3 point) const {
  float step = Cell * 0.3f;
  Vector3 x(step, 0, 0), y(0, step, 0), z(0, 0, step);
  // The slope of the field, measured a little to both sides on each axis. The tiny upward part
  // gives a direction where the slope is zero, which could not be normalized.
  return glm::normalize(Vector3(Distance(point + x) - Distance(point - x), Distance(point + y) - Distance(point - y),
                                Distance(point + z) - Distance(point - z)) +
                        Vector3(0, 1e-9f, 0));
}

void Flesh::Skin(Vertex& vertex) const {
  std::map<int, float> nearest;
  for (auto& shape : Shapes) {
    if (shape.Carve) continue;
    auto [entry, added] = nearest.emplace(shape.Bone, 1e9f);
    entry->second = std::min(entry->second, shape.Distance(vertex.Position));
  }
  float closest = 1e9f;
  for (auto& [bone, distance] : nearest) closest = std::min(closest, distance);
  std::vector<std::pair<float, int>> shares;
  for (auto& [bone, distance] : nearest) {
    // The closest bone always has a share of 1. At a softness of 0.06, a bone 0.03 further away
    // has 0.5, squared 0.25, so the weights become 0.8 and 0.2.
    float share = std::max(0.0f, 1 - (distance - closest) / Softness);
    if (share > 0) shares.emplace_back(share * share, bone);
  }
  std::sort(shares.rbegin(), shares.rend());
  // Sorted from the strongest down, so cutting to four drops the weakest, and the rest are scaled
  // to add up to 1.
  shares.resize(std::min<size_t>(shares.size(), 4));
  float sum = 0;
  for (auto& share : shares) sum += share.first;
  vertex.Weights = {};
  for (size_t i = 0; i < shares.size(); i++) {
    vertex.Bones[i] = static_cast<uint8_t>(shares[i].second);
    vertex.Weights[i] = shares[i].first / sum;
  }
}

Mesh Flesh::Wrap() const {
  // Surface nets: one vertex in each cell that the surface crosses, one quad across each edge that it cuts.
  Vector3 low(1e9f), high(-1e9f);
  for (auto& shape : Shapes) {
    if (shape.Carve) continue;
    Vector3 reach(std::max({shape.Size.x, shape.Size.y, shape.Type == Shape::Cone ? 0 : shape.Size.z}));
    // The corner of a turned box can lie the square root of 3, about 1.73, times its largest half
    // size away.
    if (shape.Type == Shape::Box) reach *= 1.75f;
    Vector3 end = shape.Type == Shape::Cone ? shape.End : shape.Start;
    low = glm::min(low, glm::min(shape.Start, end) - reach);
    high = glm::max(high, glm::max(shape.Start, end) + reach);
  }
  // The margin keeps the outermost samples outside the shapes, so that the surface closes within
  // the grid, and leaves some room for bulges from blending.
  low -= Cell * 2;
  glm::ivec3 count = glm::ivec3((high - low) / Cell) + 4;
  auto index = [&](glm::ivec3 at) { return (static_cast<size_t>(at.z) * count.y + at.y) * count.x + at.x; };

  // Halving Cell takes about eight times the memory and samples, each of which visits all shapes.
  std::vector<float> distances(static_cast<size_t>(count.x) * count.y * count.z);
  for (int z = 0; z < count.z; z++)
    for (int y = 0; y < count.y; y++)
      for (int x = 0; x < count.x; x++) distances[index({x, y, z})] = Distance(low + Vector3(x, y, z) * Cell);

  Mesh mesh;
  std::vector<uint32_t> vertices(distances.size());
  for (int z = 0; z + 1 < count.z; z++)
    for (int y = 0; y + 1 < count.y; y++)
      for (int x = 0; x + 1 < count.x; x++) {
        Vector3 sum(0);
        int crossings = 0;
        for (int axis = 0; axis < 3; axis++)
          for (int side = 0; side < 4; side++) {
            glm::ivec3 from(x, y, z), step(0);
            from[(axis + 1) % 3] += side & 1;
            from[(axis + 2) % 3] += side >> 1;
            step[axis] = 1;
            float a = distances[index(from)], b = distances[index(from + step)];
            if ((a < 0) == (b < 0)) continue;
            // Places the crossing by linear interpolation: -0.01 and 0.03 put it a quarter along
            // the edge. The cell's vertex is the mean of its crossings.
            sum += Vector3(from) + Vector3(step) * (a / (a - b));
            crossings++;
          }
        if (!crossings) continue;
        vertices[index({x, y, z})] = static_cast<uint32_t>(mesh.Vertices.size());
        mesh.Vertices.emplace_back().Position = low + sum / static_cast<float>(crossings) * Cell;
      }

  for (int z = 1; z + 1 < count.z; z++)
    for (int y = 1; y + 1 < count.y; y++)
      for (int x = 1; x + 1 < count.x; x++)
        for (int axis = 0; axis < 3; axis++) {
          glm::ivec3 at(x, y, z), step(0), left(0), down(0);
          step[axis] = 1;
          left[(axis + 1) % 3] = -1;
          down[(axis + 2) % 3] = -1;
          bool inside = distances[index(at)] < 0;
          if (inside == (distances[index(at + step)] < 0)) continue;
          // The four cells around a cut edge each have a vertex, since that edge crosses the
          // surface in all of them. Swapping two corners keeps the quad facing outwards when the
          // inside lies on the other end.
          uint32_t a = vertices[index(at)], b = vertices[index(at + left)], c = vertices[index(at + left + down)],
                   d = vertices[index(at + down)];
          if (!inside) std::swap(b, d);
          for (uint32_t corner : {a, b, c, a, c, d}) mesh.Triangles.push_back(corner);
        }
  return mesh;
}

void Flesh::Relax(Mesh& mesh) const {
  // Vertices slide along the surface towards the middle of their neighbours, which leaves no sliver triangles. The tips
  // of horns and hair stay where they are.
  struct Neighbours {
    Vector3 Sum{0};
    float Reach = 0, Count = 0;
  };
  std::vector<Neighbours> around(mesh.Vertices.size());
  // Sums are gathered before any vertex moves, so the result does not depend on the order of the
  // vertices.
  for (size_t i = 0; i < mesh.Triangles.size(); i++) {
    uint32_t from = mesh.Triangles[i], to = mesh.Triangles[i % 3 == 2 ? i - 2 : i + 1];
    Vector3 a = mesh.Vertices[from].Position, b = mesh.Vertices[to].Position;
    around[from] = {around[from].Sum + b, around[from].Reach + glm::distance(a, b), around[from].Count + 1};
    around[to] = {around[to].Sum + a, around[to].Reach + glm::distance(a, b), around[to].Count + 1};
  }
  for (size_t i = 0; i < mesh.Vertices.size(); i++) {
    Vector3& position = mesh.Vertices[i].Position;
    float count = std::max(around[i].Count, 1.0f);
    Vector3 normal = Normal(position), way = around[i].Sum / count - position;
    float depth = glm::dot(way, normal);
    // A vertex that stands out by more than half its average edge length is a tip: with edges of
    // 0.02, anything beyond 0.01 stays.
    if (std::abs(depth) > around[i].Reach / count * 0.5f) continue;
    position += (way - normal * depth) * 0.5f;
    position -= Normal(position) * Distance(position) * 0.8f;
  }
}

Mesh Flesh::Build() const {
  Mesh fine = Wrap();
  std::vector<uint32_t> kept(fine.Triangles.size());
  // The simplified triangles still refer to the fine vertices, of which there has to be at least
  // one. The error limit is wide, so mostly the triangle count decides when to stop.
  kept.resize(meshopt_simplify(kept.data(), fine.Triangles.data(), fine.Triangles.size(), &fine.Vertices[0].Position.x,
                               fine.Vertices.size(), sizeof(Vertex), Triangles * 3, 1.0f));
  Mesh mesh;
  std::unordered_map<uint32_t, uint32_t> places;
  for (uint32_t index : kept) {
    // Copies only the vertices still in use, numbered in order of first use.
    auto [place, added] = places.emplace(index, static_cast<uint32_t>(mesh.Vertices.size()));
    if (added) {
      Vector3& position = mesh.Vertices.emplace_back(fine.Vertices[index]).Position;
      // Each step removes 80% of the measured distance, so three leave about 0.8% where the field
      // is exact. Less than a full step avoids overshooting where it is only an estimate.
      for (int step = 0; step < 3; step++) position -= Normal(position) * Distance(position) * 0.8f;
    }
    mesh.Triangles.push_back(place->second);
  }
  for (int round = 0; round < 2 && !Sharp; round++) Relax(mesh);
  // Comes after the last move, since normals and weights depend on the final positions.
  for (auto& vertex : mesh.Vertices) {
    vertex.Normal = Normal(vertex.Position);
    vertex.Tint = Tint;
    Skin(vertex);
  }
  return mesh;
}

}  // namespace Art
