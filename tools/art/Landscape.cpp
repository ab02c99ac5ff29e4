#include "Landscape.h"

#include "Chance.h"
#include "Figures.h"
#include "Paving.h"
#include "Route.h"
#include "Shading.h"
#include "Solids.h"

namespace Art {

namespace {

/// Adds a mesh to the land in square chunks of this side length, or in one piece without one.
void AddCut(Model& land, std::string_view name, const Mesh& whole, std::optional<float> side) {
  std::map<std::pair<int, int>, std::pair<Mesh, std::unordered_map<uint32_t, uint32_t>>> squares;
  for (size_t i = 0; i < whole.Triangles.size(); i += 3) {
    Vector3 corner = side ? whole.Vertices[whole.Triangles[i]].Position / *side : Vector3(0);
    auto& [mesh, places] = squares[{static_cast<int>(std::floor(corner.x)), static_cast<int>(std::floor(corner.z))}];
    for (size_t j = i; j < i + 3; j++) {
      auto [place, added] = places.emplace(whole.Triangles[j], static_cast<uint32_t>(mesh.Vertices.size()));
      if (added) mesh.Vertices.push_back(whole.Vertices[whole.Triangles[j]]);
      mesh.Triangles.push_back(place->second);
    }
  }
  for (auto& [square, content] : squares) {
    content.first.Name = side ? fmt::format("{} {} {}", name, square.first, square.second) : std::string(name);
    land.Meshes.push_back(std::move(content.first));
  }
}

/// The collision box of a piece: the bounds of the part that a unit could walk into.
std::optional<Mesh> BoxOf(const Model& piece) {
  constexpr float Flat = 0.1f, Step = 0.3f, Head = 2.2f;
  Vector3 low(1e9f), high(-1e9f);
  for (const Mesh& mesh : piece.Meshes)
    for (const Vertex& vertex : mesh.Vertices)
      if (mesh.Name != "Leaves" && vertex.Position.y > Flat && vertex.Position.y < Head) {
        low = glm::min(low, vertex.Position);
        high = glm::max(high, vertex.Position);
      }
  if (high.y < Step) return {};
  low.y -= Flat;
  Mesh box = MakeBlock((high - low) / 2.0f, 0, glm::vec2(1));
  for (Vertex& vertex : box.Vertices) vertex.Position += (low + high) / 2.0f;
  return box;
}

}  // namespace

Model Landscape::Build(const std::vector<Line>& lines, SourceReader& reader) {
  _land = {};
  _ground = _things = _leaves = _paving = _walls = {};
  _hollows = {};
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
    else if (line.Is("paint"))
      Paint(line);
    else if (line.Is("wall"))
      RaiseWall(line);
    else if (line.Is("hollow"))
      _hollows.Add(line);
    else if (line.Is("lamp"))
      _land.Lamps.push_back({line.Triple("at", Vector3(0)), line.Number("range", 6), line.Number("strength", 1),
                             _palette.Find(line.Text("color", "white"), line), line.Has("soft")});
    else if (line.Is("place"))
      Place(line, reader);
    else if (line.Is("scatter"))
      Scatter(line, reader);
    else if (line.Is("row"))
      SetRow(line, reader);
    else if (!line.Is("map"))  // drawn when the land is complete
      line.Fail("unknown in a landscape");
  }
  _ground.SmoothNormals();
  Mesh unshaded = _ground, around = _things;
  around.Append(_leaves);
  Model shaded;
  shaded.Meshes = {std::move(_ground), std::move(_walls)};
  BakeShading(shaded, 2.2f, around);
  _ground = std::move(shaded.Meshes[0]);
  _walls = std::move(shaded.Meshes[1]);
  WearShade(unshaded);
  // Paving and small instanced meshes take the shade of the ground below them.
  for (auto& vertex : _paving.Vertices) vertex.Tint *= GroundAt({vertex.Position.x, vertex.Position.z}).Tint;
  for (auto& [square, growths] : _land.Small)
    for (Growth& growth : growths)
      for (size_t i = 0; i < growth.Instances.size(); i += 6)
        growth.Instances[i + 5] = GroundAt({growth.Instances[i], growth.Instances[i + 2]}).Tint.g;
  if (!_hollows.IsEmpty()) {
    for (Mesh* mesh : {&_ground, &_walls}) Shine(_things, *mesh, [this](Vector3 at) { return AwayFromSeam(at); });
    for (Mesh* mesh : {&_things, &_walls}) _hollows.Fade(*mesh);
    _hollows.CutFloor(_ground);
  }

  std::optional<float> side;
  if (!_isRoom) side = 8;
  // The draw order: occluders first, so that only the visible pixels of the ground are shaded.
  AddCut(_land, "Things", _things, side);
  AddCut(_land, "Walls", _walls, side);
  AddCut(_land, "Leaves", _leaves, side);
  AddCut(_land, "Paving", _paving, side);
  AddCut(_land, "Ground", _ground, side);
  if (!_isRoom) AddCut(_land, "Sides", _land.Sides, {});
  return std::move(_land);
}

void Landscape::MakeGround(const Line& line) {
  auto size = line.Numbers("size");
  if (size.size() != 2) line.Fail("needs a size in x and z");
  _land.Ground = line.Text("material", "Materials/Lands/Meadow");
  _land.Walls = line.Text("walls", _land.Ground);
  _isRoom = line.Has("room");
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
      vertex.Tint = glm::mix(warm, cool, Noise({x, z}, 0.2f) * 0.65f + Noise({x + 70, z}, 0.7f) * 0.35f);
    }
  for (int row = 0; row + 1 < _rows; row++)
    for (int column = 0; column + 1 < _columns; column++) {
      auto a = static_cast<uint32_t>(row * _columns + column), b = a + static_cast<uint32_t>(_columns);
      // Alternating the quads' diagonals hides the grid.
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
    float distance = route.DistanceTo(place) + (Noise(place, 0.6f) - 0.5f) * rough * 2;
    float bare = wear * (1 - glm::smoothstep(half - soft, half + soft, distance));
    vertex.Bare = 1 - (1 - vertex.Bare) * (1 - bare);  // rounds the corners where trails meet
  }
}

void Landscape::Pave(const Line& line) {
  Mesh stones = LayStones(line, _palette);
  for (auto& vertex : stones.Vertices) vertex.Position.y += GroundAt({vertex.Position.x, vertex.Position.z}).Position.y;
  _paving.Append(stones);
}

void Landscape::Paint(const Line& line) {
  LinearColor tint = _palette.Find(line.Text("color", "white"), line);
  Vector3 centre = line.Triple("at", Vector3(0)), size = line.Triple("size", Vector3(1));
  for (Mesh* mesh : {&_ground, &_walls})
    for (Vertex& vertex : mesh->Vertices) {
      float distance = glm::length((vertex.Position - centre) / size);
      float share = line.Number("strength", 1) * (1 - glm::smoothstep(0.3f, 1.0f, distance));
      vertex.Tint = glm::mix(vertex.Tint, tint, share);
    }
}

void Landscape::RaiseWall(const Line& line) {
  auto places = line.Numbers("via");
  if (places.size() < 4 || places.size() % 2) line.Fail("needs the x and z of two places at least");
  float height = line.Number("height", 2), thick = line.Number("thick", 1), rough = line.Number("rough", 0);
  LinearColor tint = _palette.Find(line.Text("color", "white"), line);
  size_t last = places.size() / 2 - 1;
  auto inner = [&](size_t at) { return glm::vec2(places[at * 2], places[at * 2 + 1]); };
  auto left = [&](size_t at) {  // of the segment that begins there
    glm::vec2 way = glm::normalize(inner(at + 1) - inner(at));
    return glm::vec2(-way.y, way.x);
  };
  auto outer = [&](size_t at) {
    glm::vec2 before = left(at ? at - 1 : 0), after = left(std::min(at, last - 1));
    return inner(at) + (before + after) * (thick / (1 + glm::dot(before, after)));  // corners are as thick as the rest
  };
  for (size_t i = 0; i < last; i++) {
    Mesh wall = MakeBlock(Vector3(1, height / 2, 1), 0, glm::vec2(1));
    for (Vertex& vertex : wall.Vertices) {
      size_t end = vertex.Position.x < 0 ? i : i + 1;
      glm::vec2 place = vertex.Position.z < 0 ? inner(end) : outer(end);
      vertex.Position = {place.x, vertex.Position.y + height / 2 + line.Number("up", 0), place.y};
      vertex.Tint = tint;
    }
    wall.Remove([](const auto& corners) { return corners[0].y + corners[1].y + corners[2].y < 0.01f; });
    // The tops are left out of the collision mesh, or they would count as walkable ground.
    Mesh sides = wall;
    sides.Remove([](const auto& corners) { return corners[0].y == corners[1].y && corners[1].y == corners[2].y; });
    _land.Sides.Append(sides);
    wall.Refine(line.Number("cell", 2.4f));
    for (Vertex& vertex : wall.Vertices) {
      Vector3 at = vertex.Position;
      auto bulge = [&](float shift) { return Noise({at.x + at.y * 1.3f + shift, at.z + at.y * 0.9f}, 0.7f) * 2 - 1; };
      vertex.Position += Vector3(bulge(0), at.y > 0.01f ? bulge(5) * 0.4f : 0, bulge(9)) * rough;
    }
    wall.ComputeNormals(line.Number("crease", 40));
    _walls.Append(wall);
  }
}

void Landscape::WearShade(const Mesh& unshaded) {
  for (size_t i = 0; i < _ground.Vertices.size(); i++) {
    Vertex& vertex = _ground.Vertices[i];
    LinearColor shade = vertex.Tint / unshaded.Vertices[i].Tint;
    if (_isRoom) {
      // Both rooms shade the seam between them. So that they match, its shade depends only on the position.
      glm::vec2 away = glm::abs(glm::vec2(vertex.Position.x, vertex.Position.z));
      float seam = glm::mix(1.0f, 0.6f, glm::smoothstep(1.8f, 3.6f, std::min(away.x, away.y)));
      shade = glm::mix(LinearColor(seam), shade, AwayFromSeam(vertex.Position));
      vertex.Tint = unshaded.Vertices[i].Tint * shade;
    }
    vertex.Bare = std::max(vertex.Bare, 0.8f * glm::smoothstep(0.95f, 0.6f, shade.g));
  }
}

float Landscape::AwayFromSeam(Vector3 place) const {
  if (!_isRoom) return 1;
  float half = static_cast<float>(_columns - 1) * _cell / 2;
  return glm::smoothstep(0.0f, 1.6f, half - std::max(std::abs(place.x), std::abs(place.z)));
}

float Landscape::Noise(glm::vec2 place, float density) const {
  if (!_isRoom) return Waves(place.x * density, place.y * density);
  float width = static_cast<float>(_columns - 1) * _cell;
  auto count = static_cast<int>(std::lround(width * density));
  place *= static_cast<float>(count) / width;
  return Waves(place.x, place.y, count);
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
  auto places = line.Numbers("at");  // x, z and yaw of each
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
    float turn = glm::degrees(std::atan2(-way.y, way.x));  // its x axis points along the row
    Put(line, piece, route.At(along, 0), turn + line.Number("turn", 0), line.Number("size", 1));
  }
}

void Landscape::Scatter(const Line& line, SourceReader& reader) {
  const Model& piece = Piece(line.Word(1), reader);
  auto area = Area(line);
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
  auto append = [&](Mesh mesh, Mesh& sum) {
    for (auto& vertex : mesh.Vertices) {
      vertex.Position = foot + rotation * vertex.Position * size;
      vertex.Normal = rotation * vertex.Normal;
    }
    sum.Append(mesh);
  };
  for (const Mesh& mesh : piece.Meshes) append(mesh, mesh.Name == "Leaves" ? _leaves : _things);
  if (auto box = BoxOf(piece); box && !line.Has("open")) append(*box, _land.Boxes);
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
