#include "Shading.h"

#include "Cores.h"
#include "RayTree.h"

#include <glm/gtc/constants.hpp>

namespace Art {

namespace {

constexpr int RayCount = 64;
// The colour of full occlusion: never black, and slightly violet, which looks warmer than grey.
constexpr LinearColor Depth{0.26f, 0.2f, 0.3f};

/// Directions spread over a hemisphere, more of them near its pole.
std::array<Vector3, RayCount> MakeRays() {
  std::array<Vector3, RayCount> rays;
  for (int i = 0; i < RayCount; i++) {
    float share = (static_cast<float>(i) + 0.5f) / RayCount, angle = static_cast<float>(i) * 2.399963f;
    rays[i] = {std::sqrt(share) * std::cos(angle), std::sqrt(1 - share), std::sqrt(share) * std::sin(angle)};
  }
  return rays;
}

/// What a point on a surface sees around it.
struct Surroundings {
  float Light = 0;        // fraction of the light that reaches it
  bool Enclosed = false;  // sees only back faces, so it is never visible
};

Surroundings LookAround(const RayTree& tree, Vector3 position, Vector3 normal, float reach) {
  static const auto rays = MakeRays();
  Vector3 side = glm::normalize(glm::cross(normal, std::abs(normal.y) < 0.9f ? Up : Right));
  Vector3 other = glm::cross(normal, side);
  float light = 0, sum = 0;
  int enclosed = 0;
  for (auto& ray : rays) {
    Vector3 direction = side * ray.x + normal * ray.y + other * ray.z;
    float weight = 0.65f + 0.35f * direction.y;  // most light comes from above
    sum += weight;
    auto hit = tree.Cast(position + normal * 0.004f, direction, reach);
    if (hit && !hit->Front) enclosed++;
    light += weight * (hit ? std::sqrt(hit->Distance / reach) : 1);
  }
  return {light / sum, enclosed > RayCount * 9 / 10};
}

}  // namespace

void BakeShading(Model& model, float reach, const Mesh& around) {
  Mesh whole = model.Whole();
  whole.Append(around);
  RayTree tree(whole);
  auto forEach = [&](size_t count, const auto& work) {
    if (whole.Vertices.size() > 5000)
      OnAllCores(count, work);  // a large mesh would otherwise run on one core
    else
      for (size_t i = 0; i < count; i++) work(i);
  };
  for (auto& mesh : model.Meshes) {
    std::vector<char> enclosed(mesh.Vertices.size()), hidden(mesh.Triangles.size() / 3);
    forEach(enclosed.size(), [&](size_t i) {
      Vertex& vertex = mesh.Vertices[i];
      Surroundings around = LookAround(tree, vertex.Position, vertex.Normal, reach);
      enclosed[i] = around.Enclosed;
      float open = Clamp01(around.Light * 1.12f);
      vertex.Tint *= glm::mix(glm::mix(Depth, LinearColor(1), open), LinearColor(1), vertex.Glow);
    });
    forEach(hidden.size(), [&](size_t i) {
      const uint32_t* corners = &mesh.Triangles[i * 3];
      hidden[i] = enclosed[corners[0]] && enclosed[corners[1]] && enclosed[corners[2]];
      // A long triangle can have its vertices inside other parts and its middle in the open.
      for (int corner = 0; hidden[i] && corner < 3; corner++) {
        const Vertex &a = mesh.Vertices[corners[corner]], &b = mesh.Vertices[corners[(corner + 1) % 3]];
        hidden[i] = LookAround(tree, (a.Position + b.Position) / 2.0f, a.Normal, reach).Enclosed;
      }
    });
    std::vector<uint32_t> seen;
    for (size_t i = 0; i < mesh.Triangles.size(); i++)
      if (!hidden[i / 3]) seen.push_back(mesh.Triangles[i]);
    mesh.Triangles = std::move(seen);
  }
}

}  // namespace Art
