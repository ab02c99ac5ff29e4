/*
 * Times the navigation code: a step of sixty agents against Detour's own crowd, queries on a mesh,
 * building a large mesh, and painting its map. In the crowd comparison both sides get the same
 * ground, starting places and destinations, so that they have comparable work.
 */
#include <DetourCrowd.h>
#include <DetourNavMesh.h>
#include <DetourNavMeshQuery.h>

#include "engine/base/Random.h"
#include "engine/navigation/Crowd.h"
#include "Measure.h"
#include "PillaredGround.h"

namespace Engine {
namespace {

constexpr int Agents = 60;
constexpr float Seconds = 0.02f;

/// The baseline: the library's own crowd on the same navigation mesh.
class PlainCrowd {
public:
  explicit PlainCrowd(const NavTriangles& ground) : _tiles(BuildNavTiles(ground, {})) {
    dtNavMeshParams parameters{};
    // Reads x, y and z through the address of x, so the three floats must lie next to each other.
    std::copy_n(&_tiles.Origin.x, 3, parameters.orig);
    parameters.tileWidth = parameters.tileHeight = _tiles.Size;
    // In a 32-bit reference 64 tiles take 6 bits and 1 << 14 polygons take 14, which leaves 12 for
    // the salt. Detour refuses a mesh that leaves fewer than 10.
    parameters.maxTiles = 64;
    parameters.maxPolys = 1 << 14;
    _mesh.init(&parameters);
    // The flags are 0, so Detour does not free the tile data. It stays with _tiles, which is
    // declared first and therefore outlives the mesh.
    for (auto& tile : _tiles.Tiles) _mesh.addTile(tile.data(), int(tile.size()), 0, 0, nullptr);
    _crowd.init(Agents, 0.5f, &_mesh);
    // Set 0 is the one that the agents use, because Add leaves their obstacleAvoidanceType at
    // zero.
    dtObstacleAvoidanceParams avoidance = *_crowd.getObstacleAvoidanceParams(0);
    avoidance.velBias = 0.5f;
    avoidance.horizTime = 0.5f;
    avoidance.adaptiveDivs = 7;
    avoidance.adaptiveRings = 3;
    avoidance.adaptiveDepth = 3;
    _crowd.setObstacleAvoidanceParams(0, &avoidance);
  }

  void Add(Vector3 position) {
    dtCrowdAgentParams parameters{};
    parameters.radius = 0.5f;
    parameters.height = 2;
    parameters.maxAcceleration = 17;
    parameters.maxSpeed = 3.5f;
    parameters.collisionQueryRange = 6;
    parameters.pathOptimizationRange = 15;
    parameters.updateFlags =
        DT_CROWD_ANTICIPATE_TURNS | DT_CROWD_OBSTACLE_AVOIDANCE | DT_CROWD_OPTIMIZE_VIS | DT_CROWD_OPTIMIZE_TOPO;
    // The returned index is dropped. No agent is ever removed, so the slots fill in order and the
    // first agent has index 0, as Send expects.
    _crowd.addAgent(&position.x, &parameters);
  }
  // Detour wants a polygon and a point on it, so the destination is first moved to the nearest
  // polygon within 2 units along each axis. If there is none, polygon stays 0 and the request is
  // refused.
  void Send(int agent, Vector3 destination) {
    dtPolyRef polygon = 0;
    Vector3 box(2), place;
    _crowd.getNavMeshQuery()->findNearestPoly(&destination.x, &box.x, _crowd.getFilter(0), &polygon, &place.x);
    _crowd.requestMoveTarget(agent, polygon, &place.x);
  }
  void Step() { _crowd.update(Seconds, nullptr); }

private:
  NavTiles _tiles;
  dtNavMesh _mesh;
  dtCrowd _crowd;
};

/// Sixty agents that each get a new destination every three seconds.
void CrowdStep(benchmark::State& state) {
  Random::Seed(1);
  NavTriangles ground = MakeGround(48);
  NavMesh mesh(ground, {});
  Crowd crowd;
  PlainCrowd plain(ground);
  std::vector<std::unique_ptr<CrowdAgent>> agents;
  for (int i = 0; i < Agents; i++) {
    Vector3 place = Somewhere();
    crowd.Add(*agents.emplace_back(std::make_unique<CrowdAgent>()));
    agents.back()->Enter(mesh, place, 2);
    plain.Add(place);
  }
  int frame = 0;
  Compare(
      state, 1.5,
      [&] {
        // Only this side counts frames; the other one reads the count to choose an agent.
        frame++;
        crowd.Step(Seconds);
      },
      [&] {
        plain.Step();
        // Agent 7 gets its turn at frames 7, 157 and 307: 150 frames of 0.02 s are three seconds.
        // Remainders from 60 to 149 match no agent.
        for (int i = frame % 150; i < Agents; i += 150) {
          Vector3 destination = Somewhere();
          agents[i]->SetDestination(destination);
          plain.Send(i, destination);
        }
      });
}
BENCHMARK(CrowdStep)->Unit(benchmark::kMicrosecond)->MinTime(2);

void Queries(benchmark::State& state) {
  NavMesh mesh(MakeGround(48), {});
  NavPath path;
  MeasureWithoutAllocations(state, [&] {
    benchmark::DoNotOptimize(mesh.Nearest(Somewhere(), 2));
    benchmark::DoNotOptimize(mesh.Trace(Somewhere(), Somewhere()));
    mesh.FindPath(Somewhere(), Somewhere(), path);
  });
}
BENCHMARK(Queries)->Unit(benchmark::kMicrosecond);

/// Builds the navigation mesh of a whole dungeon, and its map.
void Build(benchmark::State& state) {
  NavTriangles ground = MakeGround(200);
  for (auto _ : state) benchmark::DoNotOptimize(NavMesh(ground, {}).Area());
}
BENCHMARK(Build)->Unit(benchmark::kMillisecond);

void Map(benchmark::State& state) {
  NavMesh mesh(MakeGround(200), {});
  std::vector<uint8_t> picture(512 * 512);
  for (auto _ : state) {
    // Each pass starts from a blank picture; clearing it is part of the time.
    std::fill(picture.begin(), picture.end(), 0);
    mesh.Paint({{100, 0, 100}, {100, 1, 100}}, 512, 1, picture);
  }
}
BENCHMARK(Map)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Engine
