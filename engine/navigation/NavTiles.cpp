/*
 * Turns triangles into Detour tiles, with Recast doing the voxel work. Grid first sorts the
 * triangles into square tiles. Each tile is then built on its own: Configure sets the measures,
 * FindPolygons runs the Recast steps, Pack writes the Detour bytes, and Settle corrects the
 * heights inside those bytes. BuildNavTiles spreads the tiles over threads, which share the grid
 * read-only and write to separate slots. It drops the empty tiles only when the threads have
 * ended.
 */
#include "engine/navigation/NavTiles.h"

#include <DetourAlloc.h>
#include <DetourCommon.h>
#include <DetourNavMesh.h>
#include <DetourNavMeshBuilder.h>
#include <Recast.h>

#include <atomic>
#include <thread>

namespace Engine {
namespace {

// With the default cell of 0.2 m, a tile is 64 * 0.2 = 12.8 m wide.
constexpr int TileCells = 64;

// Recast and Detour allocate these objects with their own allocators, so each has to go back
// through the matching function and not through delete.
struct Free {
  void operator()(rcHeightfield* it) const { rcFreeHeightField(it); }
  void operator()(rcCompactHeightfield* it) const { rcFreeCompactHeightfield(it); }
  void operator()(rcContourSet* it) const { rcFreeContourSet(it); }
  void operator()(rcPolyMesh* it) const { rcFreePolyMesh(it); }
  void operator()(rcPolyMeshDetail* it) const { rcFreePolyMeshDetail(it); }
  void operator()(unsigned char* it) const { dtFree(it); }
};
template <class T>
using Owned = std::unique_ptr<T, Free>;

// On a worker thread the exception is caught in BuildNavTiles and thrown again on the calling
// thread.
void Require(bool done, const char* step) {
  if (!done) throw std::runtime_error(fmt::format("The walkable ground could not be built: {} failed", step));
}

/// The grid of tiles over the triangles, and the triangles that reach into each of them.
class Grid {
public:
  // Needs at least one vertex for the bounds. Both arguments are kept by reference and must
  // outlive the grid.
  Grid(const NavTriangles& triangles, const NavSettings& settings) : _triangles(triangles), _settings(settings) {
    _least = _most = triangles.Vertices.front();
    for (const Vector3& vertex : triangles.Vertices) {
      _least = glm::min(_least, vertex);
      _most = glm::max(_most, vertex);
    }
    // A flat floor would otherwise give a box without any height.
    _least.y -= 1;
    _most.y += 1;
    // Rounded up so that the last tile covers the rest: 30 m at 12.8 m per tile is 2.34, hence 3
    // columns. Ground without extent along an axis still gets one tile.
    _columns = std::max(1, int(std::ceil((_most.x - _least.x) / Size())));
    _rows = std::max(1, int(std::ceil((_most.z - _least.z) / Size())));
    _members.resize(size_t(_columns) * _rows);
    for (size_t i = 0; i + 2 < triangles.Indices.size(); i += 3) Sort(&triangles.Indices[i]);
  }

  float Size() const { return TileCells * _settings.Cell; }
  Vector3 Origin() const { return _least; }
  int Count() const { return int(_members.size()); }

  /// The data of one tile; empty when it has no walkable ground.
  std::vector<unsigned char> Build(int tile) const {
    const std::vector<int>& members = _members[tile];
    if (members.empty()) return {};
    rcConfig config = Configure(tile);
    Owned<rcPolyMeshDetail> details;
    Owned<rcPolyMesh> polygons = FindPolygons(config, members, details);
    if (!polygons || !polygons->npolys) return {};
    std::vector<unsigned char> data = Pack(config, tile, *polygons, *details);
    // Comes last because it edits the packed bytes. The voxel steps before it know only the coarse
    // heights.
    Settle(data, members);
    return data;
  }

private:
  /// Neighbouring tiles overlap by this many cells, so that their edges meet.
  int Border() const { return int(std::ceil(_settings.AgentRadius / _settings.Cell)) + 3; }

  // Adds a triangle to each tile that its bounding box touches once widened by the border. With
  // the defaults the border is 3 + 3 = 6 cells, or 1.2 m: a triangle from x = 12 to 12.5 is
  // widened to 10.8 to 13.7 and goes into columns 0 and 1. Without the border, a tile would not
  // see walls just beyond its edge and would leave too little distance from them.
  void Sort(const int* triangle) {
    Vector3 a = _triangles.Vertices[triangle[0]], b = _triangles.Vertices[triangle[1]];
    Vector3 c = _triangles.Vertices[triangle[2]];
    Vector3 border(Border() * _settings.Cell);
    glm::ivec3 first = (glm::min(a, glm::min(b, c)) - border - _least) / Size();
    glm::ivec3 last = (glm::max(a, glm::max(b, c)) + border - _least) / Size();
    // The widened box can reach past the outer tiles, so the range is cut to the grid.
    for (int row = std::max(first.z, 0); row <= std::min(last.z, _rows - 1); row++)
      for (int column = std::max(first.x, 0); column <= std::min(last.x, _columns - 1); column++) {
        std::vector<int>& members = _members[row * _columns + column];
        members.insert(members.end(), triangle, triangle + 3);
      }
  }

  // Converts metres to the cell counts that Recast expects. Sizes the agent needs are rounded up
  // and the climb is rounded down, so that rounding does not admit places that are too tight or
  // too steep a step. With the defaults a cell is 0.05 m high, which makes the agent 40 cells high
  // and lets it climb 8.
  rcConfig Configure(int tile) const {
    rcConfig config{};
    config.cs = _settings.Cell;
    config.ch = _settings.Cell / 4;
    config.walkableSlopeAngle = _settings.Slope;
    config.walkableHeight = int(std::ceil(_settings.AgentHeight / config.ch));
    // The small addition keeps a quotient like 7.999, which is 8 but for float error, from being
    // cut to 7.
    config.walkableClimb = int(std::floor(_settings.Climb / config.ch + 0.01f));
    config.walkableRadius = int(std::ceil(_settings.AgentRadius / config.cs));
    config.maxEdgeLen = int(12 / config.cs);
    config.maxSimplificationError = 1.3f;
    config.minRegionArea = 64;
    config.mergeRegionArea = 400;
    config.maxVertsPerPoly = 6;
    config.detailSampleDist = config.cs * 6;
    config.detailSampleMaxError = config.ch;
    config.borderSize = Border();
    config.tileSize = TileCells;
    config.width = config.height = TileCells + config.borderSize * 2;
    float border = config.borderSize * config.cs;
    // Tiles are numbered row by row: with 3 columns, tile 7 is in column 1 of row 2.
    Vector3 corner = _least + Vector3(tile % _columns, 0, tile / _columns) * Size();
    Vector3 least(corner.x - border, _least.y, corner.z - border);
    Vector3 most(corner.x + Size() + border, _most.y, corner.z + Size() + border);
    rcVcopy(config.bmin, &least.x);
    rcVcopy(config.bmax, &most.x);
    return config;
  }

  // Runs the Recast steps in their fixed order, each working on the result of the one before.
  // Returns null when no outline is left, and then details stays empty as well; a step that fails
  // throws.
  Owned<rcPolyMesh> FindPolygons(const rcConfig& config, const std::vector<int>& members,
                                 Owned<rcPolyMeshDetail>& details) const {
    rcContext context(false);
    const float* vertices = &_triangles.Vertices.front().x;
    int vertexCount = int(_triangles.Vertices.size()), count = int(members.size() / 3);

    Owned<rcHeightfield> solid(rcAllocHeightfield());
    Require(rcCreateHeightfield(&context, *solid, config.width, config.height, config.bmin, config.bmax, config.cs,
                                config.ch),
            "the height field");
    // Only triangles within the slope limit get marked as walkable. Steeper ones keep the null
    // area but are still rasterized, so that they act as obstacles.
    std::vector<unsigned char> areas(count, RC_NULL_AREA);
    rcMarkWalkableTriangles(&context, config.walkableSlopeAngle, vertices, vertexCount, members.data(), count,
                            areas.data());
    Require(rcRasterizeTriangles(&context, vertices, vertexCount, members.data(), areas.data(), count, *solid,
                                 config.walkableClimb),
            "filling in the triangles");
    // The filters change which spans are walkable, so they must run before the compact field,
    // which takes over only walkable spans. The first one lets agents step onto low obstacles; the
    // other two then rule out ledges and places with too little headroom.
    rcFilterLowHangingWalkableObstacles(&context, config.walkableClimb, *solid);
    rcFilterLedgeSpans(&context, config.walkableHeight, config.walkableClimb, *solid);
    rcFilterWalkableLowHeightSpans(&context, config.walkableHeight, *solid);

    Owned<rcCompactHeightfield> open(rcAllocCompactHeightfield());
    Require(rcBuildCompactHeightfield(&context, config.walkableHeight, config.walkableClimb, *solid, *open),
            "the open space");
    // Takes away a margin as wide as the agent, so that its centre may stand anywhere on what
    // remains. The default radius of 0.5 m becomes 3 cells, or 0.6 m.
    Require(rcErodeWalkableArea(&context, config.walkableRadius, *open), "the distance from walls");
    // The regions are grown from this field, so it has to be there before rcBuildRegions.
    Require(rcBuildDistanceField(&context, *open), "the distance field");
    Require(rcBuildRegions(&context, *open, config.borderSize, config.minRegionArea, config.mergeRegionArea),
            "the regions");

    Owned<rcContourSet> contours(rcAllocContourSet());
    Require(rcBuildContours(&context, *open, config.maxSimplificationError, config.maxEdgeLen, *contours),
            "the outlines");
    // No outline is not a failure: the triangles may all be too steep or the ground too narrow.
    if (!contours->nconts) return nullptr;
    Owned<rcPolyMesh> polygons(rcAllocPolyMesh());
    Require(rcBuildPolyMesh(&context, *contours, config.maxVertsPerPoly, *polygons), "the polygons");
    details.reset(rcAllocPolyMeshDetail());
    Require(rcBuildPolyMeshDetail(&context, *polygons, *open, config.detailSampleDist, config.detailSampleMaxError,
                                  *details),
            "the heights");
    return polygons;
  }

  // Describes the polygons to Detour and returns a copy of the bytes it makes. The polygons must
  // not be empty, which Build checks beforehand.
  std::vector<unsigned char> Pack(const rcConfig& config, int tile, rcPolyMesh& polygons,
                                  rcPolyMeshDetail& details) const {
    std::fill_n(polygons.flags, polygons.npolys, 1);  // a polygon without a flag is never found
    std::fill_n(polygons.areas, polygons.npolys, 0);
    dtNavMeshCreateParams content{};
    content.verts = polygons.verts;
    content.vertCount = polygons.nverts;
    content.polys = polygons.polys;
    content.polyAreas = polygons.areas;
    content.polyFlags = polygons.flags;
    content.polyCount = polygons.npolys;
    content.nvp = polygons.nvp;
    content.detailMeshes = details.meshes;
    content.detailVerts = details.verts;
    content.detailVertsCount = details.nverts;
    content.detailTris = details.tris;
    content.detailTriCount = details.ntris;
    // These three are in metres, unlike the cell counts of the same names in rcConfig.
    content.walkableHeight = _settings.AgentHeight;
    content.walkableRadius = _settings.AgentRadius;
    content.walkableClimb = _settings.Climb;
    // Recast has already taken the border off these bounds. Those in config still include it and
    // would shift the tile.
    rcVcopy(content.bmin, polygons.bmin);
    rcVcopy(content.bmax, polygons.bmax);
    content.cs = config.cs;
    content.ch = config.ch;
    content.buildBvTree = true;
    content.tileX = tile % _columns;
    content.tileY = tile / _columns;
    unsigned char* data = nullptr;
    int size = 0;
    Require(dtCreateNavMeshData(&content, &data, &size), "packing a square");
    // Detour allocated the buffer, so it is freed here once the returned vector has copied it,
    // even if copying throws.
    Owned<unsigned char> owner(data);
    return {data, data + size};
  }

  /// Lowers the mesh onto the source triangles. Voxelization takes the highest point in each cell, so units would float
  /// over slopes.
  void Settle(std::vector<unsigned char>& data, const std::vector<int>& members) const {
    // Flag 0 leaves the ownership of the bytes with the vector, so changes to the vertices land
    // directly in data.
    dtNavMesh mesh;  // reads the bytes in place
    Require(dtStatusSucceed(mesh.init(data.data(), int(data.size()), 0)), "reading a square");
    // The getTile that is not const is private in Detour; the cast selects the public one.
    const dtMeshTile& tile = *static_cast<const dtNavMesh&>(mesh).getTile(0);
    for (int i = 0; i < tile.header->vertCount; i++) {
      // The height is looked up at the vertex's own position, before Align shifts it sideways.
      Settle(&tile.verts[i * 3], members);
      Align(&tile.verts[i * 3]);
    }
    for (int i = 0; i < tile.header->detailVertCount; i++) Settle(&tile.detailVerts[i * 3], members);
  }

  // Moves a vertex to the closest height among the triangles directly above or below it. Only
  // heights nearer than Climb count, so that it does not jump to another storey: with a climb of
  // 0.4, a vertex at 2.1 goes to a triangle at 1.95 and ignores one at 5. Without a match it stays
  // where it is.
  void Settle(float* vertex, const std::vector<int>& members) const {
    float nearest = _settings.Climb, height = vertex[1];
    for (size_t i = 0; i < members.size(); i += 3) {
      const Vector3 &a = _triangles.Vertices[members[i]], &b = _triangles.Vertices[members[i + 1]];
      const Vector3& c = _triangles.Vertices[members[i + 2]];
      float found = 0;
      if (!dtClosestHeightPointTriangle(vertex, &a.x, &b.x, &c.x, found)) continue;
      if (float distance = std::abs(found - vertex[1]); distance < nearest) nearest = distance, height = found;
    }
    vertex[1] = height;
  }

  /// Snaps a vertex so that neighbouring tiles meet exactly. An agent that stepped into a gap would be pushed back.
  static void Align(float* vertex) {
    // A power of two, so the division adds no rounding of its own: 1.3 becomes 1331 / 1024, about
    // 1.2998, in either tile.
    constexpr float Steps = 1024;  // to the metre
    for (int axis : {0, 2}) vertex[axis] = std::round(vertex[axis] * Steps) / Steps;
  }

  // Shared by the threads without a lock, since nothing changes after the constructor.
  const NavTriangles& _triangles;
  const NavSettings& _settings;
  Vector3 _least, _most;
  int _columns = 1, _rows = 1;
  std::vector<std::vector<int>> _members;  // indices of triangles, by tile
};

}  // namespace

NavTiles BuildNavTiles(const NavTriangles& triangles, const NavSettings& settings) {
  NavTiles result;
  // Without one whole triangle the result has no tiles, and Grid would have no bounds to start
  // from.
  if (triangles.Indices.size() < 3) return result;
  Grid grid(triangles, settings);
  result.Origin = grid.Origin();
  result.Size = grid.Size();
  // Sized before the threads start: each then writes only to the slot of its tile, which needs no
  // lock and keeps the order independent of timing.
  result.Tiles.resize(grid.Count());

  std::atomic<int> next = 0;
  std::exception_ptr failure;
  std::atomic_flag failed;
  auto work = [&] {
    try {
      for (int tile = next++; tile < grid.Count(); tile = next++) result.Tiles[tile] = grid.Build(tile);
    } catch (...) {
      // An exception that left a thread would end the program. The first one is kept; its thread
      // stops, while the others go on with the remaining tiles.
      if (!failed.test_and_set()) failure = std::current_exception();
    }
  };
  {
    // The end of this block joins the threads, so failure and the tiles are complete when they are
    // read below.
    std::vector<std::jthread> helpers;
    // One less because this thread works too: 10 tiles on 8 cores take 7 helpers. An unknown core
    // count is reported as 0 and gives -1, so no helpers.
    int wanted = std::min<int>(grid.Count(), std::thread::hardware_concurrency()) - 1;
    try {
      for (int i = 0; i < wanted; i++) helpers.emplace_back(work);
    } catch (const std::system_error&) {
      // No more threads are available: the build only takes longer.
    }
    work();
  }
  if (failure) std::rethrow_exception(failure);
  // Only now, as the index was the tile's number until here. Each tile keeps its column and row in
  // its own data.
  std::erase_if(result.Tiles, [](auto& tile) { return tile.empty(); });
  return result;
}

}  // namespace Engine
