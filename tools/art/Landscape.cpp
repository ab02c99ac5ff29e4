#include "Landscape.h"

#include "Figures.h"
#include "Shading.h"

namespace Art {

namespace {

/// A number from 0 to 1 that is always the same for the same place.
float Chance(int x, int y) {
  uint32_t bits = static_cast<uint32_t>(x) * 374761393u + static_cast<uint32_t>(y) * 668265263u;
  bits = (bits ^ (bits >> 13)) * 1274126177u;
  return static_cast<float>((bits ^ (bits >> 16)) & 0xffff) / 65535.0f;
}

/// Soft hills between 0 and 1, one about every unit.
float Waves(float x, float y) {
  float left = std::floor(x), low = std::floor(y);
  int column = static_cast<int>(left), row = static_cast<int>(low);
  float u = glm::smoothstep(0.0f, 1.0f, x - left), v = glm::smoothstep(0.0f, 1.0f, y - low);
  return glm::mix(glm::mix(Chance(column, row), Chance(column + 1, row), u),
                  glm::mix(Chance(column, row + 1), Chance(column + 1, row + 1), u), v);
}

}  // namespace

Model Landscape::Build(const std::vector<Line>& lines, SourceReader& reader) {
  for (auto& line : lines) {
    if (line.Is("ground"))
      MakeGround(line);
    else if (line.Is("hill"))
      Raise(line);
    else if (line.Is("trail"))
      LayTrail(line);
    else if (line.Is("place"))
      Place(line, reader);
    else if (line.Is("scatter"))
      Scatter(line, reader);
    else if (line.Is("spot"))
      _spots.push_back({line.Word(1), line.Triple("at", Vector3(0)), FromEuler({0, line.Number("turn", 0), 0})});
    else
      line.Fail("unknown in a landscape");
  }
  PaintGround();
  Model land = Cut(14);
  BakeShading(land, 2.2f);
  land.Spots = std::move(_spots);
  land.IsLand = true;
  return land;
}

void Landscape::MakeGround(const Line& line) {
  auto size = line.Numbers("size");
  if (size.size() != 2) line.Fail("needs a size in x and z");
  _cell = line.Number("cell", 0.8f);
  _columns = static_cast<int>(size[0] / _cell) + 1;
  _rows = static_cast<int>(size[1] / _cell) + 1;
  _surfaces.push_back(
      {_palette.Find(line.Text("color", "grass"), line), _palette.Find(line.Text("dark", "grassDark"), line)});
  _ground.Vertices.resize(static_cast<size_t>(_columns) * _rows);
  for (size_t i = 0; i < _ground.Vertices.size(); i++) _ground.Vertices[i].Position = GridPlace(i);
  for (int row = 0; row + 1 < _rows; row++)
    for (int column = 0; column + 1 < _columns; column++) {
      auto a = static_cast<uint32_t>(row * _columns + column), b = a + static_cast<uint32_t>(_columns);
      // Every other square is cut the other way, which hides the grid.
      if ((row + column) % 2)
        _ground.Triangles.insert(_ground.Triangles.end(), {a, b, b + 1, a, b + 1, a + 1});
      else
        _ground.Triangles.insert(_ground.Triangles.end(), {a, b, a + 1, b, b + 1, a + 1});
    }
  _surfaceOf.resize(_ground.Triangles.size() / 3);
}

Vector3 Landscape::GridPlace(size_t vertex) const {
  auto column = static_cast<float>(vertex % _columns), row = static_cast<float>(vertex / _columns);
  return {(column - static_cast<float>(_columns - 1) / 2) * _cell, 0,
          (row - static_cast<float>(_rows - 1) / 2) * _cell};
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
  auto points = line.Numbers("via");
  if (points.size() < 4) line.Fail("needs two places at least");
  float width = line.Number("width", 2) / 2, rough = line.Number("rough", 0.5f);
  // How far outside of the trail a place lies; negative on it.
  auto outside = [&](Vector3 place) {
    glm::vec2 here(place.x, place.z);
    float nearest = 1e9f;
    for (size_t at = 0; at + 3 < points.size(); at += 2) {
      glm::vec2 from(points[at], points[at + 1]), way = glm::vec2(points[at + 2], points[at + 3]) - from;
      float share = Clamp01(glm::dot(here - from, way) / std::max(glm::dot(way, way), 1e-6f));
      nearest = std::min(nearest, glm::distance(here, from + way * share));
    }
    return nearest - width + (Waves(here.x * 0.6f, here.y * 0.6f) - 0.5f) * rough * 2;
  };
  // Vertices near the edge move onto it, so that it is drawn as a clean line. None goes so far that a triangle turns
  // over, since two surfaces in one place flicker. It tries again when its neighbours have moved.
  for (int attempt = 0; attempt < 3; attempt++)
    for (size_t i = 0; i < _ground.Vertices.size(); i++) {
      Vector3& place = _ground.Vertices[i].Position;
      float gap = outside(place), step = _cell * 0.2f;
      if (std::abs(gap) > _cell * 0.7f) continue;
      Vector3 away(outside(place + Right * step) - gap, 0, outside(place + Forward * step) - gap);
      Vector3 before = place, moved = place - Normalize(away) * gap;
      if (glm::distance(OnGround(moved), OnGround(GridPlace(i))) >= _cell * 0.75f) continue;
      for (float way = 1; way > 0; way -= 0.25f) {
        place = glm::mix(before, moved, way);
        if (!IsFoldedAt(i)) break;
        place = before;
      }
    }
  _surfaces.push_back({_palette.Find(line.Text("color", "path"), line),
                       _palette.Find(line.Text("dark", line.Text("color", "path") + "*0.85"), line),
                       line.Has("tiles")});
  for (size_t i = 0; i < _surfaceOf.size(); i++) {
    Vector3 middle(0);
    for (size_t corner = 0; corner < 3; corner++)
      middle += _ground.Vertices[_ground.Triangles[i * 3 + corner]].Position / 3.0f;
    if (outside(middle) < 0) _surfaceOf[i] = _surfaces.size() - 1;
  }
}

bool Landscape::IsFoldedAt(size_t vertex) const {
  int column = static_cast<int>(vertex % _columns), row = static_cast<int>(vertex / _columns);
  for (int z = std::max(row - 1, 0); z <= std::min(row, _rows - 2); z++)
    for (int x = std::max(column - 1, 0); x <= std::min(column, _columns - 2); x++) {
      size_t square = (static_cast<size_t>(z) * (_columns - 1) + x) * 6;  // two triangles
      for (size_t at : {square, square + 3}) {
        auto corner = [&](size_t i) { return _ground.Vertices[_ground.Triangles[at + i]].Position; };
        Vector3 up = glm::cross(corner(1) - corner(0), corner(2) - corner(0));
        if (up.y < _cell * _cell * 0.02f) return true;
      }
    }
  return false;
}

void Landscape::PaintGround() {
  _ground.ComputeNormals(180);
  Mesh painted;
  std::map<std::tuple<uint32_t, size_t, float>, uint32_t> places;
  for (size_t i = 0; i < _ground.Triangles.size(); i++) {
    size_t surface = _surfaceOf[i / 3];
    auto& [light, dark, tiles] = _surfaces[surface];
    Vertex vertex = _ground.Vertices[_ground.Triangles[i]];
    float x = vertex.Position.x, z = vertex.Position.z;
    // Paving stones are each of one shade, soft ground changes from place to place.
    float shade = tiles ? Chance(static_cast<int>(i / 6), 7)
                        : Waves(x * 0.25f, z * 0.25f) * 0.7f + Waves(x * 0.9f + 50, z * 0.9f) * 0.3f;
    vertex.Tint = glm::mix(light, dark, shade);
    auto [place, added] = places.emplace(std::tuple(_ground.Triangles[i], surface, tiles ? shade : 0),
                                         static_cast<uint32_t>(painted.Vertices.size()));
    if (added) painted.Vertices.push_back(vertex);
    painted.Triangles.push_back(place->second);
  }
  _ground = std::move(painted);
}

Vector3 Landscape::PlaceAt(float x, float z) const {
  int column =
      std::clamp(static_cast<int>(std::lround(x / _cell + static_cast<float>(_columns - 1) / 2)), 0, _columns - 1);
  int row = std::clamp(static_cast<int>(std::lround(z / _cell + static_cast<float>(_rows - 1) / 2)), 0, _rows - 1);
  return {x, _ground.Vertices.empty() ? 0 : _ground.Vertices[static_cast<size_t>(row) * _columns + column].Position.y,
          z};
}

bool Landscape::IsOnTrail(Vector3 place) const {
  size_t nearest = 0;
  float least = 1e9f;
  for (size_t i = 0; i < _surfaceOf.size(); i++)
    if (float distance = glm::distance(_ground.Vertices[_ground.Triangles[i * 3]].Position, place); distance < least) {
      least = distance;
      nearest = i;
    }
  return _surfaceOf[nearest] != 0;
}

const Model& Landscape::Piece(const std::string& source, SourceReader& reader) {
  auto found = _pieces.find(source);
  if (found == _pieces.end()) found = _pieces.emplace(source, _figures.ReadUnshaded(source, reader)).first;
  return found->second;
}

void Landscape::Place(const Line& line, SourceReader& reader) {
  const Model& piece = Piece(line.Word(1), reader);
  auto places = line.Numbers("at");  // x, z and turn of each
  if (places.empty() || places.size() % 3) line.Fail("needs x, z and a turn for each");
  for (size_t i = 0; i < places.size(); i += 3) {
    Vector3 place = PlaceAt(places[i], places[i + 1]);
    place.y += line.Number("up", 0);
    Put(piece, place, FromEuler({0, places[i + 2], 0}), line.Number("size", 1));
  }
}

void Landscape::Scatter(const Line& line, SourceReader& reader) {
  const Model& piece = Piece(line.Word(1), reader);
  auto area = line.Numbers("area");
  if (area.size() != 4) line.Fail("needs the least and the greatest x and z of its area");
  int seed = static_cast<int>(line.Number("seed", 1)) * 1000;
  for (int i = 0; i < static_cast<int>(line.Number("count", 10)); i++) {
    float x = glm::mix(area[0], area[2], Chance(seed + i, 1)), z = glm::mix(area[1], area[3], Chance(seed + i, 2));
    Vector3 place = PlaceAt(x, z);
    if (IsOnTrail(place)) continue;
    Put(piece, place, FromEuler({0, Chance(seed + i, 3) * 360, 0}), glm::mix(0.75f, 1.25f, Chance(seed + i, 4)));
  }
}

void Landscape::Put(const Model& piece, Vector3 place, Quaternion turn, float size) {
  Mesh mesh = piece.Whole();
  for (auto& vertex : mesh.Vertices) {
    vertex.Position = place + turn * vertex.Position * size;
    vertex.Normal = turn * vertex.Normal;
  }
  _things.Append(mesh);
}

Model Landscape::Cut(float side) const {
  Model land;
  for (auto [name, whole] : {std::pair("Ground", &_ground), std::pair("Things", &_things)}) {
    std::map<std::pair<int, int>, std::pair<Mesh, std::unordered_map<uint32_t, uint32_t>>> squares;
    for (size_t i = 0; i < whole->Triangles.size(); i += 3) {
      Vector3 corner = whole->Vertices[whole->Triangles[i]].Position;
      auto& [mesh, places] =
          squares[{static_cast<int>(std::floor(corner.x / side)), static_cast<int>(std::floor(corner.z / side))}];
      for (size_t j = i; j < i + 3; j++) {
        auto [place, added] = places.emplace(whole->Triangles[j], static_cast<uint32_t>(mesh.Vertices.size()));
        if (added) mesh.Vertices.push_back(whole->Vertices[whole->Triangles[j]]);
        mesh.Triangles.push_back(place->second);
      }
    }
    for (auto& [square, content] : squares) {
      content.first.Name = fmt::format("{} {} {}", name, square.first, square.second);
      land.Meshes.push_back(std::move(content.first));
    }
  }
  return land;
}

}  // namespace Art
