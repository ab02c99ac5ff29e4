/*
 * Builds the basic meshes: blocks, balls, lathed bodies, plates, blades and tubes. Balls become
 * lathe profiles and lathes become rings, so MakeTube makes all round bodies. Blocks and plates
 * are put together by AddFace, which gives each face its own vertices, while tubes and blades
 * share theirs between neighbouring triangles. Plates also need Fill, which expects an outline
 * that runs counter-clockwise.
 */
#include "Solids.h"

#include <glm/gtc/constants.hpp>

namespace Art {

namespace {

// The corners have to go round a flat, convex face. `outside` only needs to point roughly
// outwards, since just the sign of the dot product counts.
void AddFace(Mesh& mesh, std::initializer_list<Vector3> corners, Vector3 outside) {
  // The winding follows from the outward side, so callers needn't order the vertices.
  std::vector<Vector3> points(corners);
  Vector3 normal = glm::cross(points[1] - points[0], points[2] - points[0]);
  if (glm::dot(normal, outside) < 0) std::reverse(points.begin(), points.end());
  auto first = static_cast<uint32_t>(mesh.Vertices.size());
  for (auto& point : points) mesh.Vertices.emplace_back().Position = point;
  // A fan around the first corner: four corners give the triangles 0 1 2 and 0 2 3.
  for (uint32_t i = 2; i < points.size(); i++)
    for (uint32_t corner : {first, first + i - 1, first + i}) mesh.Triangles.push_back(corner);
}

/// Triangulates a flat outline by ear clipping.
std::vector<uint32_t> Fill(const std::vector<glm::vec2>& outline) {
  auto cross = [](glm::vec2 a, glm::vec2 b) { return a.x * b.y - a.y * b.x; };
  std::vector<uint32_t> left, triangles;
  for (uint32_t i = 0; i < outline.size(); i++) left.push_back(i);
  // Each round cuts off one corner, so an outline of n points gives n - 2 triangles.
  while (left.size() > 2) {
    size_t ear = 0;
    for (; ear < left.size(); ear++) {
      uint32_t a = left[(ear + left.size() - 1) % left.size()], b = left[ear], c = left[(ear + 1) % left.size()];
      // Skips corners that bend inwards or lie on a straight line, as they can't be an ear.
      if (cross(outline[b] - outline[a], outline[c] - outline[a]) <= 0) continue;
      // No other point may lie in the triangle or on its border, or the cut would cross the
      // outline.
      bool free = std::none_of(left.begin(), left.end(), [&](uint32_t i) {
        return i != a && i != b && i != c && cross(outline[b] - outline[a], outline[i] - outline[a]) >= 0 &&
               cross(outline[c] - outline[b], outline[i] - outline[b]) >= 0 &&
               cross(outline[a] - outline[c], outline[i] - outline[c]) >= 0;
      });
      if (free) break;
    }
    // When no ear is found, as can happen with an outline that crosses itself, the first corner is
    // cut off anyway, so that the loop ends.
    if (ear == left.size()) ear = 0;
    triangles.insert(triangles.end(),
                     {left[(ear + left.size() - 1) % left.size()], left[ear], left[(ear + 1) % left.size()]});
    left.erase(left.begin() + static_cast<long>(ear));
  }
  return triangles;
}

}  // namespace

// `half` reaches from the centre to each face, and its y must not be zero. `taper` scales the top
// in x and z; the bottom keeps its size.
Mesh MakeBlock(Vector3 half, float bevel, glm::vec2 taper) {
  Mesh mesh;
  // The corner on the face of one axis, drawn in from the two edges.
  auto corner = [&](glm::ivec3 sign, int axis) {
    Vector3 point = Vector3(sign) * half;
    for (int i = 0; i < 3; i++)
      if (i != axis) point[i] -= static_cast<float>(sign[i]) * bevel;
    // Runs from 0 at the bottom to 1 at the top, so a taper of 0.5 halves the top and leaves three
    // quarters at mid-height.
    float up = (point.y / half.y + 1) / 2;
    point.x *= 1 + (taper.x - 1) * up;
    point.z *= 1 + (taper.y - 1) * up;
    return point;
  };
  for (int axis = 0; axis < 3; axis++) {
    // The other two axes in cyclic order. Each face adds only its two edges towards u; over three
    // axes and two sides this makes all 12 edges, each once.
    int u = (axis + 1) % 3, v = (axis + 2) % 3;
    for (int side : {-1, 1}) {
      auto at = [&](int a, int b) {
        glm::ivec3 sign;
        sign[axis] = side;
        sign[u] = a;
        sign[v] = b;
        return sign;
      };
      Vector3 out(0);
      out[axis] = static_cast<float>(side);
      AddFace(mesh,
              {corner(at(-1, -1), axis), corner(at(1, -1), axis), corner(at(1, 1), axis), corner(at(-1, 1), axis)},
              out);
      if (bevel <= 0) continue;
      for (int end : {-1, 1}) {  // the edge between this face and the next one
        Vector3 edge(0);
        edge[axis] = static_cast<float>(side);
        edge[u] = static_cast<float>(end);
        AddFace(mesh,
                {corner(at(end, -1), axis), corner(at(end, 1), axis), corner(at(end, 1), u), corner(at(end, -1), u)},
                edge);
      }
    }
  }
  if (bevel > 0)
    for (int i = 0; i < 8; i++) {
      // The three lowest bits of i choose the signs: 5 is the corner at +x, -y, +z.
      glm::ivec3 sign(i & 1 ? 1 : -1, i & 2 ? 1 : -1, i & 4 ? 1 : -1);
      // The bevels leave a triangular gap at each corner, between the points of its three faces.
      AddFace(mesh, {corner(sign, 0), corner(sign, 1), corner(sign, 2)}, Vector3(sign));
    }
  return mesh;
}

Mesh MakeBall(Vector3 radius, int sides) {
  std::vector<float> profile;
  // At least three rings, so that a ball with few sides keeps its volume. Eight sides give four
  // steps from pole to pole.
  int rings = std::max(sides / 2, 3);
  for (int i = 0; i <= rings; i++) {
    float angle = glm::pi<float>() * static_cast<float>(i) / static_cast<float>(rings);
    profile.insert(profile.end(), {std::sin(angle), -std::cos(angle)});
  }
  // The profile is a half circle of radius 1 from bottom to top. The caps shrink to points at the
  // poles, and MakeTube drops their triangles.
  Mesh mesh = MakeLathe(profile, sides, false);
  for (auto& vertex : mesh.Vertices) vertex.Position *= radius;
  return mesh;
}

Mesh MakeLathe(const std::vector<float>& profile, int sides, bool open) {
  std::vector<Ring> rings;
  // The numbers are pairs of radius and height; a single one left at the end is ignored.
  for (size_t i = 0; i + 1 < profile.size(); i += 2)
    rings.push_back({.Centre = Vector3(0, profile[i + 1], 0), .Size = glm::vec2(profile[i])});
  return MakeTube(rings, sides, 0, open);
}

Mesh MakePlate(const std::vector<float>& numbers, float thickness, float bevel) {
  std::vector<glm::vec2> outline;
  for (size_t i = 0; i + 1 < numbers.size(); i += 2) outline.emplace_back(numbers[i], numbers[i + 1]);
  float area = 0;
  for (size_t i = 0; i < outline.size(); i++) {
    glm::vec2 a = outline[i], b = outline[(i + 1) % outline.size()];
    // Twice the signed area, negative for a clockwise outline. Fill, the inset and the outward
    // sides below all depend on the direction.
    area += a.x * b.y - a.y * b.x;
  }
  if (area < 0) std::reverse(outline.begin(), outline.end());

  std::vector<glm::vec2> inner;
  for (size_t i = 0; i < outline.size(); i++) {
    // Neighbouring points must differ, and the first must not be repeated at the end, or this
    // would normalize a zero vector.
    glm::vec2 before = glm::normalize(outline[i] - outline[(i + outline.size() - 1) % outline.size()]);
    glm::vec2 after = glm::normalize(outline[(i + 1) % outline.size()] - outline[i]);
    glm::vec2 in(-before.y - after.y, before.x + after.x);
    // The sum of both inward normals is scaled so that the inset lies `bevel` away from both
    // edges: on a straight line length2 is 4, at a right angle 2. The minimum stops sharp tips
    // from moving too far in.
    float length2 = std::max(glm::dot(in, in), 0.5f);
    inner.push_back(outline[i] + in * (2 * bevel / length2));
  }
  Mesh mesh;
  // Inner has the same points in the same order, so the triangles of the outline fit it too.
  auto triangles = Fill(outline);
  // A thickness of 0.2 with a bevel of 0.03 leaves a rim from -0.07 to 0.07. At a bevel of half
  // the thickness or more the rim vanishes and the slopes meet in an edge.
  float half = thickness / 2, rim = std::max(half - bevel, 0.0f);
  for (float side : {-1.0f, 1.0f}) {
    Vector3 out(0, 0, side);
    for (size_t i = 0; i < triangles.size(); i += 3)
      AddFace(mesh,
              {Vector3(inner[triangles[i]], half * side), Vector3(inner[triangles[i + 1]], half * side),
               Vector3(inner[triangles[i + 2]], half * side)},
              out);
  }
  for (size_t i = 0; i < outline.size(); i++) {
    size_t next = (i + 1) % outline.size();
    glm::vec2 a = outline[i], b = outline[next];
    Vector3 away(b.y - a.y, a.x - b.x, 0);
    if (rim > 0) AddFace(mesh, {Vector3(a, -rim), Vector3(b, -rim), Vector3(b, rim), Vector3(a, rim)}, away);
    if (bevel > 0)
      for (float side : {-1.0f, 1.0f})
        AddFace(mesh,
                {Vector3(a, rim * side), Vector3(b, rim * side), Vector3(inner[next], half * side),
                 Vector3(inner[i], half * side)},
                away);
  }
  return mesh;
}

// Each blade stands on two neighbouring feet and ends in one tip, so n feet carry n - 1 blades.
// Three feet and two tips give the triangles 0 1 3 and 1 2 4; surplus tips form none.
Mesh MakeBlades(const std::vector<float>& feet, const std::vector<float>& tips) {
  Mesh mesh;
  for (auto* numbers : {&feet, &tips})
    for (size_t i = 0; i + 2 < numbers->size(); i += 3)
      mesh.Vertices.emplace_back().Position = {(*numbers)[i], (*numbers)[i + 1], (*numbers)[i + 2]};
  auto firstTip = static_cast<uint32_t>(feet.size() / 3), end = static_cast<uint32_t>(mesh.Vertices.size());
  for (uint32_t foot = 0, tip = firstTip; foot + 1 < firstTip && tip < end; foot++, tip++)
    for (uint32_t corner : {foot, foot + 1, tip}) mesh.Triangles.push_back(corner);
  return mesh;
}

Mesh MakeTube(std::vector<Ring> rings, int sides, float square, bool open) {
  // Rings may lead up or down; the surface always faces outwards.
  float rise = 0;
  for (size_t i = 0; i + 1 < rings.size(); i++)
    rise += glm::dot(rings[i].Turn * Up, rings[i + 1].Centre - rings[i].Centre);
  // The triangles below assume that each ring lies above the one before, seen along its own up
  // axis; otherwise they would face inwards.
  if (rise < 0) std::ranges::reverse(rings);

  Mesh mesh;
  auto add = [&](const Ring& ring, Vector3 position) {
    Vertex vertex;
    vertex.Position = position;
    vertex.Bones = ring.Bones;
    vertex.Weights = ring.Weights;
    vertex.Tint = ring.Tint;
    mesh.Vertices.push_back(vertex);
  };
  auto count = static_cast<uint32_t>(sides);
  for (auto& ring : rings)
    for (int i = 0; i < sides; i++) {
      // Half a step on, so that a tube of four sides is a box and not a diamond.
      float angle = 2 * glm::pi<float>() * (static_cast<float>(i) + 0.5f) / static_cast<float>(sides);
      glm::vec2 round(std::sin(angle), std::cos(angle));
      // With `square` at 0 the power is 2 and the ring stays a circle. At 1 it is 8, which pushes
      // a diagonal point from 0.71 to about 0.92 in x and z, close to a square.
      float power = 2 + square * 6;
      round /= std::pow(std::pow(std::abs(round.x), power) + std::pow(std::abs(round.y), power), 1 / power);
      add(ring, ring.Centre + ring.Turn * Vector3(round.x * ring.Size.x, 0, round.y * ring.Size.y));
    }
  auto triangle = [&](uint32_t a, uint32_t b, uint32_t c) {
    if (glm::length(glm::cross(mesh.Vertices[b].Position - mesh.Vertices[a].Position,
                               mesh.Vertices[c].Position - mesh.Vertices[a].Position)) < 1e-9f)
      return;  // the tip of a cone
    mesh.Triangles.insert(mesh.Triangles.end(), {a, b, c});
  };
  for (uint32_t ring = 0; ring + 1 < rings.size(); ring++)
    for (uint32_t i = 0; i < count; i++) {
      // The last vertex of a ring connects back to its first: with 8 sides, i = 7 in ring 1 joins
      // 15 and 8.
      uint32_t a = ring * count + i, b = ring * count + (i + 1) % count;
      triangle(a, b, b + count);
      triangle(a, b + count, a + count);
    }
  if (open) return mesh;
  auto last = static_cast<uint32_t>(rings.size() - 1) * count;
  // The caps reuse the vertices of the end rings. They wind in opposite directions, so that the
  // first faces down and the last up.
  for (uint32_t i = 2; i < count; i++) {
    triangle(0, i, i - 1);
    triangle(last, last + i - 1, last + i);
  }
  return mesh;
}

}  // namespace Art
