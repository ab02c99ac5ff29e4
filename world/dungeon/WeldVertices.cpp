#include "world/dungeon/WeldVertices.h"

#include "engine/scene/SceneObject.h"

namespace Features::Dungeon {

namespace {

constexpr float Reach = 0.4f;

/// A spatial grid of the vertices, by x and z.
class Columns {
public:
  explicit Columns(const std::vector<Vector3>& points) : _next(points.size()) {
    _least = Vector2(std::numeric_limits<float>::max());
    Vector2 most = -_least;
    for (const Vector3& point : points) {
      _least = glm::min(_least, Vector2(point.x, point.z));
      most = glm::max(most, Vector2(point.x, point.z));
    }
    _size = CellOf({most.x, 0, most.y}) + 1;
    _first.assign(static_cast<size_t>(_size.x) * _size.y, None);
    for (size_t i = 0; i < points.size(); i++) {
      int& first = _first[PlaceOf(CellOf(points[i]))];
      _next[i] = std::exchange(first, static_cast<int>(i));
    }
  }

  /// Calls visit with the index of each vertex that may lie within reach.
  template <class F>
  void VisitNear(Vector3 point, F visit) const {
    Vector2Int cell = CellOf(point), least = glm::max(cell - 1, Vector2Int(0)), most = glm::min(cell + 1, _size - 1);
    for (int z = least.y; z <= most.y; z++)
      for (int x = least.x; x <= most.x; x++)
        for (int i = _first[PlaceOf({x, z})]; i != None; i = _next[i]) visit(static_cast<size_t>(i));
  }

private:
  static constexpr int None = -1;

  Vector2Int CellOf(Vector3 point) const { return Vector2Int((Vector2(point.x, point.z) - _least) / Reach); }
  size_t PlaceOf(Vector2Int cell) const { return static_cast<size_t>(cell.y) * _size.x + cell.x; }

  Vector2 _least{0};
  Vector2Int _size{0};
  std::vector<int> _first;  // head of each cell's linked list of vertices
  std::vector<int> _next;   // the next vertex in the same cell
};

}  // namespace

void WeldVertices(std::span<MeshFilter* const> filters) {
  std::vector<Vector3> points;
  for (MeshFilter* filter : filters)
    for (const Vector3& position : filter->OwnMesh().Data().Positions)
      points.push_back(filter->GetObject().GetTransform().PointToWorld(position));
  if (points.empty()) return;

  // Once a vertex has pulled its neighbours, no unwelded vertex is near them, so each vertex moves at most once.
  Columns columns(points);
  std::vector<bool> isWelded(points.size());
  for (size_t i = 0; i < points.size(); i++) {
    if (isWelded[i]) continue;
    columns.VisitNear(points[i], [&](size_t other) {
      if (isWelded[other] || glm::distance(points[other], points[i]) >= Reach) return;
      points[other] = points[i];
      isWelded[other] = true;
    });
  }

  auto point = points.begin();
  for (MeshFilter* filter : filters) {
    std::vector<Vector3> positions(filter->GetMesh()->Data().Positions.size());
    for (Vector3& position : positions) position = filter->GetObject().GetTransform().PointToLocal(*point++);
    filter->OwnMesh().SetPositions(std::move(positions));
  }
}

}  // namespace Features::Dungeon
