/*
 * Walks an agent over a NavMesh inside a Detour path corridor, the chain of polygons from where it
 * stands to where its path ends. SetDestination stores a goal and either bends the existing path
 * or marks it as pending; FindPath then fills the corridor, Look reads the next direction from it,
 * and Walk shifts its start and copies the result into _position. The corridor outlives Leave for
 * reuse, so _mesh, not _way, tells whether it may be used.
 */
#include "engine/navigation/CrowdAgent.h"

#include <DetourCommon.h>
#include <DetourLocalBoundary.h>
#include <DetourNavMeshQuery.h>
#include <DetourPathCorridor.h>

namespace Engine {
namespace {

constexpr int MaxCorners = 4;        // path corners to look ahead
constexpr float SmallShift = 3;      // a destination that moves no further is followed without a new search
constexpr float LargestMiss = 0.1f;  // how far the path's end may then be from the destination

const dtQueryFilter Everywhere;

}  // namespace

// The capacity equals that of NavMesh::Polygons, so a path from FindWay fits without being cut.
struct CrowdAgent::Way : dtPathCorridor {
  dtLocalBoundary Edges;

  Way() {
    if (!init(NavMesh::MaxPolygons)) throw std::bad_alloc();
  }
};

CrowdAgent::CrowdAgent() = default;
CrowdAgent::~CrowdAgent() = default;

bool CrowdAgent::Enter(const NavMesh& mesh, Vector3 position, float reach) {
  Leave();
  Vector3 place;
  NavMesh::Polygon polygon = mesh.Find(position, reach, place);
  _position = polygon ? place : position;
  if (!polygon) {
    Moved();
    return false;
  }
  if (!_way) _way = std::make_unique<Way>();
  _way->reset(polygon, &place.x);
  _way->Edges.reset();
  _mesh = &mesh;
  Moved();
  return true;
}

void CrowdAgent::Leave() {
  // This has to precede the clearing of _mesh, because ResetPath shortens the corridor only while
  // _mesh is set.
  ResetPath();
  _velocity = _ownMoves = Vector3(0);
  _mesh = nullptr;
}

void CrowdAgent::ResetPath() {
  _hasDestination = _isPathPending = false;
  _pathStatus = PathStatus::Complete;
  if (_mesh) _way->reset(_way->getFirstPoly(), _way->getPos());
}

void CrowdAgent::SetDestination(Vector3 destination) {
  if (!_mesh) return;
  // The shift is measured from the goal last searched, so small shifts cannot add up unnoticed: of
  // goals 1, 2 and 3 metres away from it, the first two may be followed, and the third starts a
  // new search.
  bool hasWay = _hasDestination && !_isPathPending && glm::distance(destination, _searched) < SmallShift;
  _destination = destination;
  _hasDestination = true;
  if (hasWay && FollowDestination()) return;
  _isPathPending = true;
  _pathStatus = PathStatus::Complete;
}

bool CrowdAgent::FollowDestination() {
  if (_pathStatus != PathStatus::Complete) return true;  // a partial path: a small shift changes nothing
  _way->moveTargetPosition(&_destination.x, &_mesh->Query(), &Everywhere);
  return dtVdist2DSqr(_way->getTarget(), &_destination.x) < LargestMiss * LargestMiss;
}

void CrowdAgent::FindPath() {
  _isPathPending = false;
  _searched = _destination;
  Vector3 end;
  NavMesh::Polygons polygons;
  int count = _mesh->FindWay(_way->getFirstPoly(), _position, _destination, polygons, end, _pathStatus);
  if (count)
    _way->setCorridor(&end.x, polygons.data(), count);
  else
    _way->reset(_way->getFirstPoly(), _way->getPos());
}

Vector3 CrowdAgent::Look(float& remaining) const {
  remaining = 0;
  if (!_mesh || !_hasDestination) return Vector3(0);
  std::array<Vector3, MaxCorners> corners;
  std::array<unsigned char, MaxCorners> flags;
  std::array<dtPolyRef, MaxCorners> polygons;
  int count = _way->findCorners(&corners[0].x, flags.data(), polygons.data(), MaxCorners, &_mesh->Query(), &Everywhere);
  if (!count) return Vector3(0);

  Vector3 last = _position;
  // last moves on only after its leg is measured. Corners 2 and 5 metres ahead on a line to a
  // target at 10 add 2 and 3 here and 5 below.
  for (int i = 0; i < count; last = corners[i++]) remaining += glm::distance(last, corners[i]);
  const float* target = _way->getTarget();
  remaining += glm::distance(last, Vector3(target[0], target[1], target[2]));
  return Normalize(OnGround(corners[0] - _position));
}

int CrowdAgent::FindEdges(float range, std::array<Edge, MaxEdges>& edges) const {
  // The edges are cached until the agent has moved a quarter of the range.
  const float* center = _way->Edges.getCenter();
  // Enter's reset puts the cached centre at a huge distance, so the first call refreshes. With a
  // range of 8, later ones do after more than 2 metres.
  if (dtVdist2DSqr(center, &_position.x) > range * range / 16)
    _way->Edges.update(_way->getFirstPoly(), &_position.x, range, &_mesh->Query(), &Everywhere);
  int count = 0;
  for (int i = 0; i < _way->Edges.getSegmentCount() && count < MaxEdges; i++) {
    const float* edge = _way->Edges.getSegment(i);
    if (dtTriArea2D(&_position.x, edge, edge + 3) < 0) continue;  // the edge faces away
    edges[count++] = {{edge[0], edge[1], edge[2]}, {edge[3], edge[4], edge[5]}};
  }
  return count;
}

float CrowdAgent::RemainingDistance() const {
  // The corridor does not lead to the new goal yet, so a straight line stands in for the length.
  if (_isPathPending) return glm::distance(_position, _destination);
  float remaining;
  Look(remaining);
  return remaining;
}

void CrowdAgent::Move(Vector3 offset) {
  if (!_mesh) return;
  Vector3 before = _position;
  Walk(before + offset);
  // Compares the progress along the offset with half its length: an offset of 0.2 metres must gain
  // 0.1, which is 0.02 against 0.04 / 2. A zero offset asks for no sidestep.
  if (glm::dot(_position - before, offset) < glm::dot(offset, offset) / 2) {
    Vector3 side = FindWayPast(Normalize(OnGround(offset)));
    if (!IsZero(side)) Walk(before + side * glm::length(offset));
  }
  _ownMoves += _position - before;
}

Vector3 CrowdAgent::FindWayPast(Vector3 direction) const {
  constexpr float Step = 0.25f, Farthest = 1.5f;  // sideways
  constexpr float FreeWay = 1;                    // metres that must be clear ahead from there
  Vector3 right(direction.z, 0, -direction.x);
  // Widens the sidestep gradually and tries both sides at each distance, so the nearest opening
  // decides and right wins a tie.
  for (float distance = Step; distance <= Farthest; distance += Step)
    for (Vector3 side : {right, -right}) {
      Vector3 target = _position + side * distance, place = _position;
      dtPolyRef passed;
      int count;
      _mesh->Query().moveAlongSurface(_way->getFirstPoly(), &_position.x, &target.x, &Everywhere, &place.x, &passed,
                                      &count, 1);
      if (!_mesh->Trace(place, place + direction * FreeWay).Blocked) return side;
    }
  return Vector3(0);
}

void CrowdAgent::Walk(Vector3 to) {
  _way->movePosition(&to.x, &_mesh->Query(), &Everywhere);
  // Without a destination the corridor's end must come along, or it would stay behind as a path
  // back.
  if (!_hasDestination) _way->reset(_way->getFirstPoly(), _way->getPos());
  _position = {_way->getPos()[0], _way->getPos()[1], _way->getPos()[2]};
  Moved();
}

}  // namespace Engine
