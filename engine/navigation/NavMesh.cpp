/*
 * Answers nearest-point, ray, path and area queries on walkable ground held as Detour tiles.
 * Ground owns the tiles, the Detour mesh that points into them and the query object; the
 * constructor switches off small islands before the first query. Point-based queries begin with
 * Find, which turns a point into a polygon and a place on it, as Detour's ray and path searches
 * need for a start. FindPath then goes through FindWay, which CrowdAgent also calls directly.
 * Polygons whose flags are 0 are left out of the queries, Paint and Area.
 */
#include "engine/navigation/NavMesh.h"

#include <DetourCommon.h>
#include <DetourNavMesh.h>
#include <DetourNavMeshQuery.h>

#include "engine/base/Triangle.h"

namespace Engine {
namespace {

constexpr int MaxSearched = 2048;  // polygons that one path search visits
constexpr float TargetRadius = 5;  // how far off the mesh a path's goal may be

const dtQueryFilter Everywhere;

/// Keeps the nearest of all polygons that Detour offers. Detour's own search uses a box in place of a sphere and
/// tolerates differences in height.
class NearestPolygon : public dtPolyQuery {
public:
  NearestPolygon(const dtNavMeshQuery& query, Vector3 point, float radius)
      : _query(query), _point(point), _best(radius * radius) {}

  void process(const dtMeshTile*, dtPoly**, dtPolyRef* references, int count) override {
    for (int i = 0; i < count; i++) {
      Vector3 closest;
      if (dtStatusFailed(_query.closestPointOnPoly(references[i], &_point.x, &closest.x, nullptr))) continue;
      float distance = glm::dot(closest - _point, closest - _point);
      if (distance > _best || (distance == _best && Polygon)) continue;
      _best = distance;
      Polygon = references[i];
      Place = closest;
    }
  }

  dtPolyRef Polygon = 0;
  Vector3 Place{0};

private:
  const dtNavMeshQuery& _query;
  Vector3 _point;
  float _best;
};

Vector3 ToVector(const float* values) { return {values[0], values[1], values[2]}; }

}  // namespace

float NavPath::Length() const {
  float length = 0;
  for (size_t i = 1; i < Corners.size(); i++) length += glm::distance(Corners[i - 1], Corners[i]);
  return length;
}

struct NavMesh::Ground {
  NavTiles Tiles;  // the mesh reads and links them in place
  dtNavMesh Mesh;
  dtNavMeshQuery Query;

  explicit Ground(NavTiles tiles) : Tiles(std::move(tiles)) {
    // Rounds the tile count up to a power of two, at least 2: five tiles give 3 bits, hence room
    // for 8 tiles and 1 << 19 polygons in each.
    int bits = 1;
    while ((1u << bits) < Tiles.Tiles.size()) bits++;
    dtNavMeshParams parameters{};
    dtVcopy(parameters.orig, &Tiles.Origin.x);
    parameters.tileWidth = parameters.tileHeight = Tiles.Size;
    parameters.maxTiles = 1 << bits;
    parameters.maxPolys = 1 << (22 - bits);  // Detour's polygon references have no more bits
    bool ready = dtStatusSucceed(Mesh.init(&parameters));
    // Flag 0 leaves the data in the ownership of Tiles, which is declared before Mesh and so
    // destroyed after it. The first failure skips the remaining tiles.
    for (auto& tile : Tiles.Tiles)
      ready = ready && dtStatusSucceed(Mesh.addTile(tile.data(), int(tile.size()), 0, 0, nullptr));
    if (!ready || dtStatusFailed(Query.init(&Mesh, MaxSearched)))
      throw std::runtime_error("The walkable ground is too large for one surface");
  }

  /// Calls visit(reference, tile, polygon) for every polygon.
  template <class F>
  void EachPolygon(F&& visit) const {
    for (int i = 0; i < Mesh.getMaxTiles(); i++) {
      const dtMeshTile* tile = static_cast<const dtNavMesh&>(Mesh).getTile(i);
      if (!tile->header) continue;
      dtPolyRef base = Mesh.getPolyRefBase(tile);
      for (int k = 0; k < tile->header->polyCount; k++) visit(base | dtPolyRef(k), *tile, tile->polys[k]);
    }
  }

  /// Calls visit(triangle) for each triangle of a polygon's detail mesh.
  template <class F>
  static void EachTriangle(const dtMeshTile& tile, const dtPoly& polygon, F&& visit) {
    // The index comes from the polygon's address, so polygon must refer into tile.polys and not to
    // a copy.
    const dtPolyDetail& detail = tile.detailMeshes[&polygon - tile.polys];
    for (unsigned int i = 0; i < detail.triCount; i++) {
      const unsigned char* corners = &tile.detailTris[(detail.triBase + i) * 4];
      // Numbers below vertCount pick the polygon's own vertices, others the detail vertices: with
      // 4 vertices, number 5 is detail vertex vertBase + 1.
      auto corner = [&](unsigned char number) {
        return ToVector(number < polygon.vertCount
                            ? &tile.verts[polygon.verts[number] * 3]
                            : &tile.detailVerts[(detail.vertBase + number - polygon.vertCount) * 3]);
      };
      visit(Triangle{corner(corners[0]), corner(corners[1]), corner(corners[2])});
    }
  }

  static float AreaOf(const dtMeshTile& tile, const dtPoly& polygon) {
    float area = 0;
    EachTriangle(tile, polygon, [&](const Triangle& triangle) {
      // The y part of the cross product is twice the area seen from above; its sign depends on the
      // winding, hence the abs.
      area += std::abs(glm::cross(triangle.B - triangle.A, triangle.C - triangle.A).y) / 2;
    });
    return area;
  }

  /// Disables small disconnected islands, so that no agent is sent there.
  void DropIslands(float smallest) {
    struct Island {
      float Area = 0;
      std::vector<dtPolyRef> Polygons;
    };
    std::vector<Island> islands;
    std::unordered_set<dtPolyRef> seen;
    EachPolygon([&](dtPolyRef first, const dtMeshTile&, const dtPoly&) {
      if (!seen.insert(first).second) return;
      Island& island = islands.emplace_back();
      island.Polygons.push_back(first);
      // A flood fill: the list grows while it is read, so it needs an index, as push_back may
      // invalidate iterators. seen keeps a polygon from entering a second time.
      for (size_t i = 0; i < island.Polygons.size(); i++) {
        const dtMeshTile* tile = nullptr;
        const dtPoly* polygon = nullptr;
        Mesh.getTileAndPolyByRefUnsafe(island.Polygons[i], &tile, &polygon);
        island.Area += AreaOf(*tile, *polygon);
        for (unsigned int link = polygon->firstLink; link != DT_NULL_LINK; link = tile->links[link].next)
          if (dtPolyRef next = tile->links[link].ref; seen.insert(next).second) island.Polygons.push_back(next);
      }
    });
    float largest = 0;
    for (const Island& island : islands) largest = std::max(largest, island.Area);
    // smallest is a fraction of the largest island: with 200 square metres and 0.1, islands under
    // 20 lose their flags. Detour's default filter then rejects them, although their polygons stay
    // in the mesh.
    for (const Island& island : islands)
      if (island.Area < largest * smallest)
        for (dtPolyRef polygon : island.Polygons) Mesh.setPolyFlags(polygon, 0);
  }
};

NavMesh::NavMesh(const NavTriangles& triangles, const NavSettings& settings)
    : _ground(std::make_unique<Ground>(BuildNavTiles(triangles, settings))) {
  _ground->DropIslands(settings.SmallestIsland);
}

NavMesh::~NavMesh() = default;

dtNavMeshQuery& NavMesh::Query() const { return _ground->Query; }

NavMesh::Polygon NavMesh::Find(Vector3 point, float radius, Vector3& place) const {
  // Mostly the ground is right there, and a small box spares looking at all polygons around.
  for (float reach : {std::min(radius, 0.5f), radius}) {
    // Anything found within the small reach is nearer than whatever lies outside it, so the second
    // round is needed only after a miss.
    NearestPolygon nearest(_ground->Query, point, reach);
    Vector3 box(reach);
    _ground->Query.queryPolygons(&point.x, &box.x, &Everywhere, &nearest);
    // After a miss this is the origin, so callers must check the returned polygon before they use
    // place.
    place = nearest.Place;
    if (nearest.Polygon) return nearest.Polygon;
  }
  return 0;
}

std::optional<Vector3> NavMesh::Nearest(Vector3 point, float radius) const {
  Vector3 place;
  return Find(point, radius, place) ? std::optional(place) : std::nullopt;
}

NavTrace NavMesh::Trace(Vector3 from, Vector3 to) const {
  Vector3 start;
  dtPolyRef polygon = Find(from, Reach, start);
  if (!polygon) return {.Blocked = true, .End = from};

  Polygons passed;
  dtRaycastHit hit{};
  hit.path = passed.data();
  hit.maxPath = MaxPolygons;
  if (dtStatusFailed(_ground->Query.raycast(polygon, &start.x, &to.x, &Everywhere, 0, &hit)))
    return {.Blocked = true, .End = start};

  // Detour reports t as the part of the way walked, or a huge value when nothing is hit. A 10
  // metre walk with t = 0.3 ends 3 metres from start.
  NavTrace trace{.Blocked = hit.t <= 1, .End = to};
  if (trace.Blocked) {
    trace.End = start + (to - start) * hit.t;
    trace.Normal = ToVector(hit.hitNormal);
    if (glm::dot(trace.Normal, to - start) > 0) trace.Normal = -trace.Normal;
  }
  // The ray ignores height, so the end is put back onto the last polygon passed.
  if (hit.pathCount) {
    Vector3 end = trace.End;
    _ground->Query.closestPointOnPoly(passed[hit.pathCount - 1], &end.x, &trace.End.x, nullptr);
  }
  return trace;
}

int NavMesh::FindWay(Polygon first, Vector3 start, Vector3 goal, Polygons& polygons, Vector3& end,
                     PathStatus& status) const {
  status = PathStatus::Invalid;
  Polygon last = Find(goal, TargetRadius, end);
  if (!last) return 0;
  const dtNavMeshQuery& query = _ground->Query;

  // Most paths are straight. The A* search, which goes from edge to edge, would bend them and take longer.
  dtRaycastHit hit{};
  hit.path = polygons.data();
  hit.maxPath = MaxPolygons;
  query.raycast(first, &start.x, &end.x, &Everywhere, 0, &hit);
  int count = hit.pathCount;
  // A free ray can still end on another polygon than the goal's, for example on a floor below it,
  // since it ignores height. Then, as after a hit, findPath overwrites polygons and count.
  if (hit.t <= 1 || !count || polygons[count - 1] != last)
    query.findPath(first, last, &start.x, &end.x, &Everywhere, polygons.data(), &count, MaxPolygons);
  if (!count) return 0;

  status = polygons[count - 1] == last ? PathStatus::Complete : PathStatus::Partial;
  // findPath ends at the polygon nearest to the goal when it cannot get there, so end moves from
  // the goal onto that polygon.
  if (status == PathStatus::Partial) {
    Vector3 target = end;
    query.closestPointOnPoly(polygons[count - 1], &target.x, &end.x, nullptr);
  }
  return count;
}

void NavMesh::FindPath(Vector3 from, Vector3 to, NavPath& path) const {
  path.Status = PathStatus::Invalid;
  path.Corners.clear();
  Vector3 start, end;
  Polygons polygons;
  Polygon first = Find(from, Reach, start);
  int count = first ? FindWay(first, start, to, polygons, end, path.Status) : 0;
  if (!count) return;
  // findStraightPath writes into the vector directly, so it gets its full size first and is cut to
  // the real count afterwards; the capacity remains for the next query.
  path.Corners.resize(NavPath::MaxCorners);
  int corners = 0;
  _ground->Query.findStraightPath(&start.x, &end.x, polygons.data(), count, &path.Corners[0].x, nullptr, nullptr,
                                  &corners, NavPath::MaxCorners);
  path.Corners.resize(corners);
}

void NavMesh::Paint(const Bounds& box, int size, float radius, std::vector<uint8_t>& picture) const {
  Vector3 least = box.Min(), cell = box.Size() / float(size);
  // first rounds up and last rounds down, so only sample points inside the span are visited: with
  // cells of 0.5 from 0 on, a span from 1.2 to 2.3 covers columns 3 and 4.
  auto first = [&](float from, float start, float step) { return std::max(0, int(std::ceil((from - start) / step))); };
  auto last = [&](float to, float start, float step) {
    return std::min(size - 1, int(std::floor((to - start) / step)));
  };
  auto paint = [&](const Triangle& triangle) {
    Vector3 low = glm::min(triangle.A, glm::min(triangle.B, triangle.C)) - radius;
    Vector3 high = glm::max(triangle.A, glm::max(triangle.B, triangle.C)) + radius;
    if (low.y > box.Center.y || high.y < box.Center.y) return;
    for (int row = first(low.z, least.z, cell.z); row <= last(high.z, least.z, cell.z); row++)
      for (int column = first(low.x, least.x, cell.x); column <= last(high.x, least.x, cell.x); column++) {
        uint8_t& pixel = picture[size_t(row) * size + column];
        // Cells already set are kept, so overlapping triangles and earlier contents add up.
        // picture must hold size * size entries beforehand.
        if (pixel) continue;
        Vector3 point(least.x + cell.x * column, box.Center.y, least.z + cell.z * row);
        Vector3 way = triangle.Nearest(point) - point;
        pixel = glm::dot(way, way) <= radius * radius;
      }
  };
  _ground->EachPolygon([&](dtPolyRef, const dtMeshTile& tile, const dtPoly& polygon) {
    if (polygon.flags) Ground::EachTriangle(tile, polygon, paint);
  });
}

float NavMesh::Area() const {
  float area = 0;
  _ground->EachPolygon([&](dtPolyRef, const dtMeshTile& tile, const dtPoly& polygon) {
    // Dropped islands have no flags and add nothing.
    if (polygon.flags) area += Ground::AreaOf(tile, polygon);
  });
  return area;
}

}  // namespace Engine
