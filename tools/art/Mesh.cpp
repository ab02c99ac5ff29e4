/*
 * Joins, shades, splits and thins triangle meshes. Triangles holds three vertex indices per face,
 * and the methods keep these in step with Vertices. Both ways to get normals sum up FaceNormal
 * over the faces that meet: ComputeNormals rebuilds the vertex list to allow hard edges, while
 * SmoothNormals writes into the vertices as they stand.
 */
#include "Mesh.h"

namespace Art {

void Mesh::Append(const Mesh& other) {
  // The appended indices count from zero in their own mesh, so they are shifted by the number of
  // vertices already here.
  auto first = static_cast<uint32_t>(Vertices.size());
  Vertices.insert(Vertices.end(), other.Vertices.begin(), other.Vertices.end());
  for (uint32_t index : other.Triangles) Triangles.push_back(first + index);
}

// Not normalised: its length is twice the area of the triangle, so large faces weigh more in a sum
// of normals.
Vector3 Mesh::FaceNormal(size_t triangle) const {
  const Vector3& a = Vertices[Triangles[triangle * 3]].Position;
  return glm::cross(Vertices[Triangles[triangle * 3 + 1]].Position - a,
                    Vertices[Triangles[triangle * 3 + 2]].Position - a);
}

void Mesh::ComputeNormals(float creaseDegrees) {
  // Groups the triangle corners by position, whichever vertex they use.
  struct Corner {
    size_t Index;
    Vector3 Normal;
  };
  std::map<std::array<int, 3>, std::vector<Corner>> corners;
  auto place = [this](size_t corner) {
    // Rounds to steps of 1/20000, so that tiny differences don't part corners: 0.5 and 0.50001
    // both give 10000.
    glm::ivec3 cell(glm::round(Vertices[Triangles[corner]].Position * 20000.0f));
    return std::array{cell.x, cell.y, cell.z};
  };
  for (size_t i = 0; i < Triangles.size(); i++) corners[place(i)].push_back({i, FaceNormal(i / 3)});

  std::vector<Vertex> vertices;
  std::vector<uint32_t> triangles(Triangles.size());
  float limit = std::cos(glm::radians(creaseDegrees));
  for (auto& [cell, meeting] : corners) {
    size_t first = vertices.size();
    for (auto& corner : meeting) {
      // The tiny offset keeps the normal of a triangle without area from being divided by zero.
      Vector3 own = glm::normalize(corner.Normal + Vector3(1e-12f)), sum(0);
      for (auto& other : meeting)
        if (glm::dot(own, glm::normalize(other.Normal + Vector3(1e-12f))) > limit) sum += other.Normal;
      Vertex vertex = Vertices[Triangles[corner.Index]];
      vertex.Normal = glm::normalize(sum + Vector3(1e-12f));
      // Searches only the vertices made for this position. Corners share one if normal, tint and
      // bones agree; otherwise the vertex is split, which makes the hard edge.
      size_t at = first;
      while (at < vertices.size() && (glm::distance(vertices[at].Normal, vertex.Normal) > 0.01f ||
                                      vertices[at].Tint != vertex.Tint || vertices[at].Bones != vertex.Bones))
        at++;
      if (at == vertices.size()) vertices.push_back(vertex);
      triangles[corner.Index] = static_cast<uint32_t>(at);
    }
  }
  Vertices = std::move(vertices);
  Triangles = std::move(triangles);
}

void Mesh::SmoothNormals() {
  std::vector<Vector3> sums(Vertices.size(), Vector3(0));
  for (size_t i = 0; i < Triangles.size(); i++) sums[Triangles[i]] += FaceNormal(i / 3);
  for (size_t i = 0; i < sums.size(); i++) Vertices[i].Normal = Normalize(sums[i]);
}

void Mesh::Refine(float longest) {
  for (size_t i = 0; i < Triangles.size();) {
    std::array<uint32_t, 3> corners{Triangles[i], Triangles[i + 1], Triangles[i + 2]};
    auto length = [&](size_t edge) {
      return glm::distance(Vertices[corners[edge]].Position, Vertices[corners[(edge + 1) % 3]].Position);
    };
    size_t edge = 0;
    for (size_t other : {1, 2})
      if (length(other) > length(edge)) edge = other;
    if (length(edge) <= longest) {
      i += 3;
      continue;
    }
    uint32_t a = corners[edge], b = corners[(edge + 1) % 3], c = corners[(edge + 2) % 3];
    auto middle = static_cast<uint32_t>(Vertices.size());
    Vertex vertex = Vertices[a];
    vertex.Position = (vertex.Position + Vertices[b].Position) / 2.0f;
    Vertices.push_back(vertex);
    // The half at a stays in place and the other goes to the end. As i doesn't advance, the first
    // is measured again, and the loop reaches the second later: an edge of 4 with a limit of 1 is
    // cut to 2, then to 1.
    std::ranges::copy(std::array{a, middle, c}, Triangles.begin() + static_cast<long>(i));
    Triangles.insert(Triangles.end(), {middle, b, c});
  }
}

void Mesh::Remove(const std::function<bool(const std::array<Vector3, 3>&)>& isUnwanted) {
  std::vector<uint32_t> left;
  for (size_t i = 0; i < Triangles.size(); i += 3) {
    const uint32_t* corners = &Triangles[i];
    if (!isUnwanted({Vertices[corners[0]].Position, Vertices[corners[1]].Position, Vertices[corners[2]].Position}))
      left.insert(left.end(), corners, corners + 3);
  }
  // Vertices stay, even those that no triangle uses any more, so the remaining indices are still
  // valid.
  Triangles = std::move(left);
}

}  // namespace Art
