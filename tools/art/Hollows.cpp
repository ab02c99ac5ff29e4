#include "Hollows.h"

namespace Art {

namespace {

constexpr float Dark = 3;  // metres beyond the walls

}  // namespace

void Hollows::Add(const Line& line) { _hollows.push_back({Area(line), line.Number("corner", 0), !line.Has("deep")}); }

float Hollows::Beyond(Vector3 place, Which which) const {
  float nearest = 1e9f;
  for (auto& [area, corner, hasFloor] : _hollows) {
    if (which == Which::WithFloor && !hasFloor) continue;
    auto [left, low, right, high] = area;
    glm::vec2 way = glm::max(glm::vec2(left - place.x, low - place.z), glm::vec2(place.x - right, place.z - high));
    nearest = std::min(nearest, std::max(0.0f, glm::length(glm::max(way + corner, glm::vec2(0))) - corner));
  }
  return nearest;
}

void Hollows::Fade(Mesh& mesh) const {
  for (Vertex& vertex : mesh.Vertices) {
    float light = 1 - glm::smoothstep(0.2f, Dark, Beyond(vertex.Position, Which::All));
    vertex.Tint *= glm::mix(light, 1.0f, vertex.Glow);
  }
  mesh.Remove([this](const std::array<Vector3, 3>& corners) {
    // The camera looks north, and the land may be turned a little.
    Vector3 normal = Normalize(glm::cross(corners[1] - corners[0], corners[2] - corners[0]));
    return (normal.z > 0.92f && normal.y < 0.05f) ||
           std::ranges::all_of(corners, [this](Vector3 corner) { return Beyond(corner, Which::All) > Dark; });
  });
}

void Hollows::CutFloor(Mesh& ground) const {
  ground.Remove([this](const std::array<Vector3, 3>& corners) {
    return std::ranges::all_of(corners, [this](Vector3 corner) { return Beyond(corner, Which::WithFloor) > 0.3f; });
  });
}

void Shine(const Mesh& things, Mesh& surface, const std::function<float(Vector3)>& share) {
  struct Ember {
    Vector3 Place{0};
    LinearColor Light{0};
  };
  std::vector<Ember> embers;
  for (size_t i = 0; i < things.Triangles.size(); i += 3) {
    Ember ember;
    float glow = 0;
    for (size_t corner = i; corner < i + 3; corner++) {
      const Vertex& vertex = things.Vertices[things.Triangles[corner]];
      ember.Place += vertex.Position / 3.0f;
      ember.Light += vertex.Tint / 3.0f;
      glow += vertex.Glow / 3;
    }
    if (glow < 0.3f) continue;
    ember.Light *= glow * 0.12f * std::sqrt(glm::length(things.FaceNormal(i / 3)));  // small flames count for more
    embers.push_back(ember);
  }
  for (Vertex& vertex : surface.Vertices) {
    LinearColor light(0);
    for (const Ember& ember : embers) {
      Vector3 way = ember.Place - vertex.Position;
      light += ember.Light / (glm::dot(way, way) + 0.4f);
    }
    vertex.Tint += glm::min(light, LinearColor(0.8f)) * share(vertex.Position);
  }
}

}  // namespace Art
