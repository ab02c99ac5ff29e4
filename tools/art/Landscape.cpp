#include "Landscape.h"

#include "Chance.h"
#include "Figures.h"
#include "Paving.h"
#include "Route.h"
#include "Shading.h"

namespace Art {

namespace {

/// Adds a mesh to the land in squares with this side.
void AddCut(Model& land, std::string_view name, const Mesh& whole, float side) {
  std::map<std::pair<int, int>, std::pair<Mesh, std::unordered_map<uint32_t, uint32_t>>> squares;
  for (size_t i = 0; i < whole.Triangles.size(); i += 3) {
    Vector3 corner = whole.Vertices[whole.Triangles[i]].Position;
    auto& [mesh, places] =
        squares[{static_cast<int>(std::floor(corner.x / side)), static_cast<int>(std::floor(corner.z / side))}];
    for (size_t j = i; j < i + 3; j++) {
      auto [place, added] = places.emplace(whole.Triangles[j], static_cast<uint32_t>(mesh.Vertices.size()));
      if (added) mesh.Vertices.push_back(whole.Vertices[whole.Triangles[j]]);
      mesh.Triangles.push_back(place->second);
    }
  }
  for (auto& [square, content] : squares) {
    content.first.Name = fmt::format("{} {} {}", name, square.first, square.second);
    land.Meshes.push_back(std::move(content.first));
  }
}

}  // namespace

Model Landscape::Build(const std::vector<Line>& lines, SourceReader& reader) {
  for (auto& line : lines) {
    if (line.Is("ground"))
      MakeGround(line);
    else if (_ground.Vertices.empty())
      line.Fail("needs ground first");
    else if (line.Is("hill"))
      Raise(line);
    else if (line.Is("trail"))
      LayTrail(line);
    else if (line.Is("pave"))
      Pave(line);
    else if (line.Is("place"))
      Place(line, reader);
    else if (line.Is("scatter"))
      Scatter(line, reader);
    else if (line.Is("row"))
      SetRow(line, reader);
    else if (!line.Is("map"))  // drawn when the land is complete
      line.Fail("unknown in a landscape");
  }
  _ground.ComputeNormals(180);
  Mesh unshaded = _ground, around = _things;
  around.Append(_leaves);
  Model ground;
  ground.Meshes.push_back(std::move(_ground));
  BakeShading(ground, 2.2f, around);
  _ground = std::move(ground.Meshes[0]);
  WearShade(unshaded);
  // Stones and what is small have the shade of the ground on which they lie.
  for (auto& vertex : _paving.Vertices) vertex.Tint *= GroundAt({vertex.Position.x, vertex.Position.z}).Tint;
  for (auto& [square, growths] : _land.Small)
    for (Growth& growth : growths)
      for (size_t i = 0; i < growth.Instances.size(); i += 6)
        growth.Instances[i + 5] = GroundAt({growth.Instances[i], growth.Instances[i + 2]}).Tint.g;

  constexpr float Side = 8;
  // They are drawn in this order: what covers others comes first, so that the ground is painted only where it is seen.
  AddCut(_land, "Things", _things, Side);
  AddCut(_land, "Leaves", _leaves, Side);
  AddCut(_land, "Paving", _paving, Side);
  AddCut(_land, "Ground", _ground, Side);
  return std::move(_land);
}

void Landscape::MakeGround(const Line& line) {
  auto size = line.Numbers("size");
  if (size.size() != 2) line.Fail("needs a size in x and z");
  _land.Ground = line.Text("material", "Materials/Lands/Meadow");
  _cell = line.Number("cell", 0.5f);
  _columns = static_cast<int>(size[0] / _cell) + 1;
  _rows = static_cast<int>(size[1] / _cell) + 1;
  LinearColor warm = _palette.Find(line.Text("color", "white"), line),
              cool = _palette.Find(line.Text("dark", "white"), line);
  for (int row = 0; row < _rows; row++)
    for (int column = 0; column < _columns; column++) {
      Vertex& vertex = _ground.Vertices.emplace_back();
      float x = (static_cast<float>(column) - static_cast<float>(_columns - 1) / 2) * _cell,
            z = (static_cast<float>(row) - static_cast<float>(_rows - 1) / 2) * _cell;
      vertex.Position = {x, 0, z};
      vertex.Tint = glm::mix(warm, cool, Waves(x * 0.2f, z * 0.2f) * 0.65f + Waves(x * 0.7f + 50, z * 0.7f) * 0.35f);
    }
  for (int row = 0; row + 1 < _rows; row++)
    for (int column = 0; column + 1 < _columns; column++) {
      auto a = static_cast<uint32_t>(row * _columns + column), b = a + static_cast<uint32_t>(_columns);
      // Every other square is cut the other way, which hides the grid.
      if ((row + column) % 2)
        _ground.Triangles.insert(_ground.Triangles.end(), {a, b, b + 1, a, b + 1, a + 1});
      else
        _ground.Triangles.insert(_ground.Triangles.end(), {a, b, a + 1, b, b + 1, a + 1});
    }
}

void Landscape::Raise(const Line& line) {
  Vector3 centre = line.Triple("at", Vector3(0)), size = line.Triple("size", Vector3(5));
  for (auto& vertex : _ground.Vertices) {
    Vector3 away = (vertex.Position - centre) / size;
    float distance = glm::length(glm::vec2(away.x, away.z));
    vertex.Position.y += size.y * (1 - glm::smoothstep(0.2f, 1.0f, distance));
  }
}

void Landscape::LayTrail(const Line& line) {
  Route route(line);
  float half = line.Number("width", 2) / 2, rough = line.Number("rough", 0.3f), soft = line.Number("soft", 0.5f);
  float wear = line.Number("wear", 1);
  for (auto& vertex : _ground.Vertices) {
    glm::vec2 place(vertex.Position.x, vertex.Position.z);
    float distance = route.DistanceTo(place) + (Waves(place.x * 0.6f, place.y * 0.6f) - 0.5f) * rough * 2;
    float bare = wear * (1 - glm::smoothstep(half - soft, half + soft, distance));
    vertex.Bare = 1 - (1 - vertex.Bare) * (1 - bare);  // rounds the corners where trails meet
  }
}

void Landscape::Pave(const Line& line) {
  Mesh stones = LayStones(line, _palette);
  for (auto& vertex : stones.Vertices) vertex.Position.y += GroundAt({vertex.Position.x, vertex.Position.z}).Position.y;
  _paving.Append(stones);
}

void Landscape::WearShade(const Mesh& unshaded) {
  for (size_t i = 0; i < _ground.Vertices.size(); i++) {
    float light = _ground.Vertices[i].Tint.g / unshaded.Vertices[i].Tint.g;
    _ground.Vertices[i].Bare = std::max(_ground.Vertices[i].Bare, 0.8f * glm::smoothstep(0.95f, 0.6f, light));
  }
}

Vertex Landscape::GroundAt(glm::vec2 place) const {
  glm::vec2 last(_columns - 1, _rows - 1);
  glm::vec2 at = glm::clamp(place / _cell + last / 2.0f, glm::vec2(0), last - 0.001f), low = glm::floor(at);
  size_t first = static_cast<size_t>(low.y) * _columns + static_cast<size_t>(low.x);
  Vertex sum;
  sum.Position = {place.x, 0, place.y};
  sum.Tint = LinearColor(0);
  for (size_t corner = 0; corner < 4; corner++) {
    const Vertex& vertex = _ground.Vertices[first + corner % 2 + corner / 2 * _columns];
    glm::vec2 near = at - low;
    float share = (corner % 2 ? near.x : 1 - near.x) * (corner / 2 ? near.y : 1 - near.y);
    sum.Position.y += vertex.Position.y * share;
    sum.Tint += vertex.Tint * share;
    sum.Bare += vertex.Bare * share;
  }
  return sum;
}

const Model& Landscape::Piece(const std::string& source, SourceReader& reader) {
  auto found = _pieces.find(source);
  if (found == _pieces.end()) found = _pieces.emplace(source, _figures.Read(source, reader).Model).first;
  return found->second;
}

void Landscape::Place(const Line& line, SourceReader& reader) {
  const Model& piece = Piece(line.Word(1), reader);
  auto places = line.Numbers("at");  // x, z and turn of each
  if (places.empty() || places.size() % 3) line.Fail("needs x, z and a turn for each");
  for (size_t i = 0; i < places.size(); i += 3)
    Put(line, piece, {places[i], places[i + 1]}, places[i + 2], line.Number("size", 1));
}

void Landscape::SetRow(const Line& line, SourceReader& reader) {
  const Model& piece = Piece(line.Word(1), reader);
  Route route(line);
  int count = std::max(1, static_cast<int>(std::lround(route.Length() / line.Number("step", 2))));
  float step = route.Length() / static_cast<float>(count);
  for (int i = 0; i < count; i++) {
    float along = (static_cast<float>(i) + 0.5f) * step;
    glm::vec2 way = route.At(along + step / 4, 0) - route.At(along - step / 4, 0);
    float turn = glm::degrees(std::atan2(-way.y, way.x));  // its x leads along the row
    Put(line, piece, route.At(along, 0), turn + line.Number("turn", 0), line.Number("size", 1));
  }
}

void Landscape::Scatter(const Line& line, SourceReader& reader) {
  const Model& piece = Piece(line.Word(1), reader);
  auto area = line.Numbers("area");
  if (area.size() != 4) line.Fail("needs the least and the greatest x and z of its area");
  int seed = static_cast<int>(line.Number("seed", 1)) * 1000;
  float dense = line.Number("dense", 1), size = line.Number("size", 1);
  for (int i = 0; i < static_cast<int>(line.Number("count", 10)); i++) {
    glm::vec2 place(glm::mix(area[0], area[2], Chance(seed + i, 1)), glm::mix(area[1], area[3], Chance(seed + i, 2)));
    float bare = GroundAt(place).Bare;
    if (bare > 0.3f || (line.Has("beside") && bare < 0.02f)) continue;
    if (Waves(place.x * 0.3f + static_cast<float>(seed), place.y * 0.3f) > dense) continue;
    Put(line, piece, place, Chance(seed + i, 3) * 360, size * glm::mix(0.75f, 1.25f, Chance(seed + i, 4)));
  }
}

void Landscape::Put(const Line& line, const Model& piece, glm::vec2 place, float turn, float size) {
  Vector3 foot = GroundAt(place).Position + Up * line.Number("up", 0);
  if (line.Has("small")) return PutSmall(line, piece, foot, turn, size);
  Quaternion rotation = FromEuler({0, turn, 0});
  for (Mesh mesh : piece.Meshes) {
    for (auto& vertex : mesh.Vertices) {
      vertex.Position = foot + rotation * vertex.Position * size;
      vertex.Normal = rotation * vertex.Normal;
    }
    (mesh.Name == "Leaves" ? _leaves : _things).Append(mesh);
  }
}

void Landscape::PutSmall(const Line& line, const Model& piece, Vector3 foot, float turn, float size) {
  constexpr float side = 10;
  std::vector<Growth>& square =
      _land.Small[{static_cast<int>(std::floor(foot.x / side)), static_cast<int>(std::floor(foot.z / side))}];
  std::string model = line.Word(1).substr(0, line.Word(1).rfind('.'));
  for (const Mesh& mesh : piece.Meshes) {
    std::string name = model + "#" + mesh.Name;
    auto same = std::ranges::find(square, name, &Growth::Mesh);
    if (same == square.end())
      same = square.insert(same, {name, line.Has("still") ? "Materials/Pebbles" : "Materials/Grass", {}});
    same->Instances.insert(same->Instances.end(), {foot.x, foot.y, foot.z, turn, size, 1});
  }
}

}  // namespace Art
