#include "LandMap.h"

#include "RayTree.h"

namespace Art {

namespace {

constexpr int Size = 512;

/// How walkable each pixel of the map is: 0 under obstacles and on steep slopes, 1 on trails.
class Ground {
public:
  Ground(const Model& land, glm::vec2 least, glm::vec2 most) : _shares(Size * Size) {
    Mesh ground, solid;
    for (const Mesh& mesh : land.Meshes) {
      if (mesh.Name.starts_with("Ground")) ground.Append(mesh);
      if (mesh.Name.starts_with("Ground") || mesh.Name.starts_with("Things") || mesh.Name.starts_with("Walls"))
        solid.Append(mesh);
    }
    constexpr float Sky = 50, Level = 1;  // metres: what is higher or lower is no ground
    RayTree tree(solid), soil(ground);
    for (int y = 0; y < Size; y++)
      for (int x = 0; x < Size; x++) {
        glm::vec2 place = glm::mix(least, most, (glm::vec2(x, y) + 0.5f) / static_cast<float>(Size));
        Vector3 eye(place.x, Sky, place.y);
        auto top = tree.Cast(eye, -Up, Sky + Level), floor = soil.Cast(eye, -Up, Sky + Level);
        if (top && floor && top->Distance > Sky - Level && floor->Distance - top->Distance < 0.3f)
          _shares[static_cast<size_t>(y) * Size + x] = 0.5f + 0.5f * soil.Surface(*floor).Bare;
      }
    KeepWhatIsConnectedToTheMiddle();
  }
  float At(int x, int y) const {
    return x < 0 || y < 0 || x >= Size || y >= Size ? 0 : _shares[static_cast<size_t>(y) * Size + x];
  }
  /// The same with soft borders between ways and meadows.
  float SoftlyAt(int x, int y) const {
    constexpr int Reach = 5;
    float sum = 0, count = 0;
    for (int i = x - Reach; At(x, y) > 0 && i <= x + Reach; i++)
      for (int j = y - Reach; j <= y + Reach; j++) {
        sum += At(i, j);
        count += At(i, j) > 0;
      }
    return sum / std::max(count, 1.0f);
  }

private:
  /// Removes the unreachable ground behind the walls.
  void KeepWhatIsConnectedToTheMiddle() {
    auto fromMiddle = [](int place) { return std::hypot(place % Size - Size / 2, place / Size - Size / 2); };
    int nearest = 0;
    for (int place = 0; place < Size * Size; place++)
      if (_shares[place] > 0 && fromMiddle(place) < fromMiddle(nearest)) nearest = place;

    std::vector<float> kept(_shares.size());
    std::vector<int> places{nearest};
    while (!places.empty()) {
      int place = places.back(), x = place % Size, y = place / Size;
      places.pop_back();
      if (At(x, y) == 0) continue;
      kept[place] = std::exchange(_shares[place], 0.0f);
      if (x > 0) places.push_back(place - 1);
      if (x < Size - 1) places.push_back(place + 1);
      if (y > 0) places.push_back(place - Size);
      if (y < Size - 1) places.push_back(place + Size);
    }
    _shares = std::move(kept);
  }

  std::vector<float> _shares;  // row by row, starting at the smallest z
};

}  // namespace

LandMap DrawMap(const Model& land, const Line& line) {
  auto area = Area(line);
  glm::vec2 least(area[0], area[1]), most(area[2], area[3]);
  Ground ground(land, least, most);
  const LinearColor border = FromHex("#bf8c66"), fill = FromHex("#80664d");

  LandMap map{line.Word(1), Picture(Size, Size), {}};
  for (int y = 0; y < Size; y++)
    for (int x = 0; x < Size; x++) {
      float own = ground.SoftlyAt(x, y), edge = 0, shadow = 0;
      for (int i = 0; i < 25; i++) {
        Vector2Int way(i % 5 - 2, i / 5 - 2);
        if (way.x * way.x + way.y * way.y <= 4 && (ground.At(x + way.x, y + way.y) > 0) != (own > 0)) edge = 1;
        shadow += (ground.At(x + way.x - 3, y + way.y + 3) > 0) * 0.8f / 25;
      }
      LinearColor color = glm::mix(fill * (0.6f + own * 0.8f), border, edge);
      float cover = glm::mix(own * 0.75f, 1.0f, edge), alpha = cover + shadow * (1 - cover);
      map.Pixels.At(x, Size - 1 - y) = glm::vec4(color * cover / std::max(alpha, 0.001f), alpha);
    }
  map.Settings = fmt::format(
      "{{ \"Offset\": [{}, 0, {}], \"Size\": [{}, 10, {}], \"Minimap\": \"Textures/Rendered/Minimap/{}\" }}\n", least.x,
      least.y, most.x - least.x, most.y - least.y, map.Name);
  return map;
}

}  // namespace Art
