#include "Shading.h"

#include "RayTree.h"

#include <glm/gtc/constants.hpp>

namespace Art {

namespace {

constexpr int RayCount = 64;
// What is left where no light comes: never black, and a little towards violet, which looks warmer than grey.
constexpr LinearColor Depth{0.26f, 0.2f, 0.3f};

/// Directions spread over a half sphere, more of them near its pole.
std::array<Vector3, RayCount> MakeRays() {
  std::array<Vector3, RayCount> rays;
  for (int i = 0; i < RayCount; i++) {
    float share = (static_cast<float>(i) + 0.5f) / RayCount, angle = static_cast<float>(i) * 2.399963f;
    rays[i] = {std::sqrt(share) * std::cos(angle), std::sqrt(1 - share), std::sqrt(share) * std::sin(angle)};
  }
  return rays;
}

}  // namespace

void BakeShading(Model& model, float reach) {
  static const auto rays = MakeRays();
  Mesh whole = model.Whole();
  RayTree tree(whole);
  for (auto& mesh : model.Meshes) {
    std::vector<bool> inside(mesh.Vertices.size());
    for (size_t i = 0; i < mesh.Vertices.size(); i++) {
      Vertex& vertex = mesh.Vertices[i];
      Vector3 side = glm::normalize(std::abs(vertex.Normal.y) < 0.9f ? glm::cross(vertex.Normal, Vector3(0, 1, 0))
                                                                     : glm::cross(vertex.Normal, Vector3(1, 0, 0)));
      Vector3 other = glm::cross(vertex.Normal, side);
      float light = 0, sum = 0;
      int enclosed = 0;
      for (auto& ray : rays) {
        Vector3 direction = side * ray.x + vertex.Normal * ray.y + other * ray.z;
        float weight = 0.65f + 0.35f * direction.y;  // most light comes from above
        sum += weight;
        auto hit = tree.Cast(vertex.Position + vertex.Normal * 0.004f, direction, reach);
        if (hit && !hit->Front) enclosed++;
        light += weight * (hit ? std::sqrt(hit->Distance / reach) : 1);
      }
      inside[i] = enclosed > RayCount * 9 / 10;
      float open = glm::clamp(light / sum * 1.12f, 0.0f, 1.0f);
      vertex.Tint *= glm::mix(glm::mix(Depth, LinearColor(1), open), LinearColor(1), vertex.Glow);
    }
    std::vector<uint32_t> seen;
    for (size_t i = 0; i < mesh.Triangles.size(); i += 3) {
      auto corner = mesh.Triangles.begin() + static_cast<long>(i);
      if (!inside[corner[0]] || !inside[corner[1]] || !inside[corner[2]]) seen.insert(seen.end(), corner, corner + 3);
    }
    mesh.Triangles = std::move(seen);
  }
}

}  // namespace Art
