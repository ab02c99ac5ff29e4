#pragma once
#include "engine/base/Shapes.h"
#include "engine/navigation/NavTiles.h"

class dtNavMeshQuery;

namespace Engine {

enum class PathStatus { Complete, Partial, Invalid };  // Partial: it ends where the ground does, nearest to the goal

/// A path on the navigation mesh. Reuse one for further queries to avoid allocations.
struct NavPath {
  static constexpr int MaxCorners = 100;

  PathStatus Status = PathStatus::Invalid;
  std::vector<Vector3> Corners;  // from the start on, at most MaxCorners

  float Length() const;
};

/// How far a straight walk gets.
struct NavTrace {
  bool Blocked = false;
  Vector3 End{0};
  Vector3 Normal{0};  // of the edge that blocks it, horizontal, pointing into the mesh
};

/// One navigation mesh, built from triangles, and its queries. "Ground" is its walkable surface.
class NavMesh {
public:
  /// How far off the mesh a position may be and still snap onto it.
  static constexpr float Reach = 2;

  NavMesh(const NavTriangles& triangles, const NavSettings& settings);
  ~NavMesh();
  NavMesh(const NavMesh&) = delete;
  NavMesh& operator=(const NavMesh&) = delete;

  /// The point of the ground that is nearest, if one lies within radius.
  std::optional<Vector3> Nearest(Vector3 point, float radius) const;

  /// A raycast along the mesh towards a point. A start off the mesh counts as blocked.
  NavTrace Trace(Vector3 from, Vector3 to) const;

  /// The shortest path between the ground under two points.
  void FindPath(Vector3 from, Vector3 to, NavPath& path) const;

  /// Rasterizes the mesh inside a box, seen from above, into a mask of size * size cells: sets to 1 each cell whose
  /// lower left corner, at the height of the box's centre, has ground within radius. Rows run along x, the first at the
  /// lowest z.
  void Paint(const Bounds& box, int size, float radius, std::vector<uint8_t>& picture) const;

  /// Sum of the ground's triangles as seen from above, in square metres.
  float Area() const;

private:
  friend class Crowd;
  friend class CrowdAgent;
  struct Ground;

  using Polygon = unsigned int;  // a Detour polygon reference; 0 is none
  static constexpr int MaxPolygons = 256;
  using Polygons = std::array<Polygon, MaxPolygons>;

  /// The polygon under a point and the nearest place on it.
  Polygon Find(Vector3 point, float radius, Vector3& place) const;
  /// The polygons of the path from a position on a polygon to the ground under a point, and where it ends. Returns how
  /// many there are.
  int FindWay(Polygon first, Vector3 start, Vector3 goal, Polygons& polygons, Vector3& end, PathStatus& status) const;
  dtNavMeshQuery& Query() const;

  std::unique_ptr<Ground> _ground;
};

}  // namespace Engine
