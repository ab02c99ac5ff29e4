/*
 * Finds the nearest triangle a ray hits without testing them all. The constructor computes
 * triangle centres, and Build sorts the triangles into a binary tree of boxes, halving the list
 * until four or fewer remain. Cast walks that tree with a small stack, and Surface turns its hit
 * into a blended vertex. The mesh is referenced, not copied, so changing it after construction
 * leaves the boxes out of date.
 */
#include "RayTree.h"

namespace Art {

RayTree::RayTree(const Mesh& mesh) : _mesh(mesh) {
  auto count = static_cast<uint32_t>(mesh.Triangles.size() / 3);
  for (uint32_t i = 0; i < count; i++) {
    _order.push_back(i);
    Vector3 sum(0);
    for (int corner = 0; corner < 3; corner++) sum += mesh.Vertices[mesh.Triangles[i * 3 + corner]].Position;
    _centres.push_back(sum / 3.0f);
  }
  if (count) Build(0, count);
}

void RayTree::Build(uint32_t first, uint32_t count) {
  // An index rather than a reference, because the recursion grows the list and may move the nodes.
  size_t index = _nodes.size();
  _nodes.emplace_back();
  Vector3 low(1e30f), high(-1e30f), centreLow(1e30f), centreHigh(-1e30f);
  for (uint32_t i = first; i < first + count; i++) {
    for (int corner = 0; corner < 3; corner++) {
      const Vector3& point = _mesh.Vertices[_mesh.Triangles[_order[i] * 3 + corner]].Position;
      low = glm::min(low, point);
      high = glm::max(high, point);
    }
    centreLow = glm::min(centreLow, _centres[_order[i]]);
    centreHigh = glm::max(centreHigh, _centres[_order[i]]);
  }
  // Stored as a leaf at first; it becomes an inner node below if it has to be split.
  _nodes[index] = {low, high, first, count};
  if (count <= 4) return;

  Vector3 size = centreHigh - centreLow;
  // Splits where the centres spread widest, so that the halves overlap little.
  int axis = size.x > size.y && size.x > size.z ? 0 : size.y > size.z ? 1 : 2;
  // Splitting by number always ends, even if all centres coincide: 5 triangles become 2 and 3.
  uint32_t half = count / 2;
  std::nth_element(_order.begin() + first, _order.begin() + first + half, _order.begin() + first + count,
                   [&](uint32_t a, uint32_t b) { return _centres[a][axis] < _centres[b][axis]; });
  Build(first, half);
  // The first child directly follows its parent, so its index needs no storing. The second gets
  // the next free index, which is known only once the whole first half is built.
  _nodes[index].First = static_cast<uint32_t>(_nodes.size());
  _nodes[index].Count = 0;
  _nodes[index].Axis = axis;
  Build(first + half, count - half);
}

std::optional<RayTree::Hit> RayTree::Cast(Vector3 origin, Vector3 direction, float length) const {
  if (_nodes.empty()) return {};
  // Starting at the full length makes anything farther away fail the distance test.
  Hit best{length};
  bool found = false;
  Vector3 inverse = 1.0f / direction;
  // Each inner node takes one entry off and puts two on, so the stack grows by one per level.
  // Halving a 32-bit count stays far below 64 levels.
  std::array<uint32_t, 64> waiting;
  size_t depth = 0;
  waiting[depth++] = 0;
  while (depth) {
    uint32_t index = waiting[--depth];
    const Node& node = _nodes[index];
    Vector3 a = (node.Low - origin) * inverse, b = (node.High - origin) * inverse;
    Vector3 near = glm::min(a, b), far = glm::max(a, b);
    // The ray is inside the box between the last entry and the first exit. Limiting the exit to
    // the best hit skips boxes that lie behind it.
    float enter = std::max({near.x, near.y, near.z, 0.0f}), leave = std::min({far.x, far.y, far.z, best.Distance});
    if (!(enter <= leave)) continue;
    if (!node.Count) {
      // Visit the nearer child first: a hit there often rules out the other one.
      bool isForward = direction[node.Axis] > 0;
      waiting[depth++] = isForward ? node.First : index + 1;
      // The last one added is taken first.
      waiting[depth++] = isForward ? index + 1 : node.First;
      continue;
    }
    for (uint32_t i = node.First; i < node.First + node.Count; i++) {
      const uint32_t* corners = &_mesh.Triangles[_order[i] * 3];
      Vector3 p = _mesh.Vertices[corners[0]].Position;
      Vector3 e1 = _mesh.Vertices[corners[1]].Position - p, e2 = _mesh.Vertices[corners[2]].Position - p;
      // The Möller-Trumbore test: it solves for the distance and two barycentric weights at once,
      // and leaves as soon as one is out of range. A determinant near 0 means a ray along the
      // triangle's plane or a triangle without area.
      Vector3 cross = glm::cross(direction, e2);
      float determinant = glm::dot(e1, cross);
      if (std::abs(determinant) < 1e-14f) continue;
      Vector3 offset = origin - p;
      float u = glm::dot(offset, cross) / determinant;
      if (u < 0 || u > 1) continue;
      Vector3 second = glm::cross(offset, e1);
      float v = glm::dot(direction, second) / determinant;
      if (v < 0 || u + v > 1) continue;
      float distance = glm::dot(e2, second) / determinant;
      if (distance <= 0 || distance >= best.Distance) continue;
      // The determinant is positive when the cross product of the two edges points against the
      // ray, which makes it the front. The index is that of the mesh, not the place in the sorted
      // order.
      best = {distance, _order[i], u, v, determinant > 0};
      found = true;
    }
  }
  if (!found) return {};
  return best;
}

Vertex RayTree::Surface(const Hit& hit) const {
  const uint32_t* corners = &_mesh.Triangles[hit.Triangle * 3];
  const Vertex &a = _mesh.Vertices[corners[0]], &b = _mesh.Vertices[corners[1]], &c = _mesh.Vertices[corners[2]];
  float u = hit.U, v = hit.V, w = 1 - u - v;
  // Bone indices cannot be blended, so they are taken whole: weights of 0.5, 0.2 and 0.3 pick the
  // first vertex.
  Vertex result = w >= u && w >= v ? a : u >= v ? b : c;  // bones of the nearest vertex
  result.Position = a.Position * w + b.Position * u + c.Position * v;
  result.Normal = glm::normalize(a.Normal * w + b.Normal * u + c.Normal * v);
  result.Tint = a.Tint * w + b.Tint * u + c.Tint * v;
  result.Glow = a.Glow * w + b.Glow * u + c.Glow * v;
  result.Bare = a.Bare * w + b.Bare * u + c.Bare * v;
  return result;
}

}  // namespace Art
