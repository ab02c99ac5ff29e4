#pragma once
#include "engine/navigation/NavMesh.h"

namespace Engine {

enum class AvoidanceQuality { None, Low, Medium, Good, High };

/// An agent that walks on a NavMesh, configured by its public members. A Crowd moves it.
///
/// While it is not on a mesh, every call but Enter is harmless and changes nothing.
class CrowdAgent {
public:
  float Radius = 0.5f;
  float Height = 2;
  float Speed = 3.5f;          // metres per second
  float AngularSpeed = 120;    // degrees per second
  float StoppingDistance = 0;  // it has arrived when no more than this is left of the path
  int AvoidancePriority = 50;  // 0 to 99; of two that meet, the one with the higher number makes way
  Engine::AvoidanceQuality AvoidanceQuality = Engine::AvoidanceQuality::High;  // None: it walks through others
  bool IsStopped = false;                                                      // it stands still and keeps its path
  bool TurnsItself = true;                                                     // it looks where it walks

  CrowdAgent();
  virtual ~CrowdAgent();
  CrowdAgent(const CrowdAgent&) = delete;
  CrowdAgent& operator=(const CrowdAgent&) = delete;

  bool IsOnMesh() const { return _mesh; }
  bool IsOn(const NavMesh& mesh) const { return _mesh == &mesh; }
  Vector3 Position() const { return _position; }
  /// Its velocity along the path. Exactly 0 once it has arrived.
  Vector3 Velocity() const { return _velocity; }

  /// The destination as it was given; the agent's position when it has none.
  Vector3 Destination() const { return _hasDestination ? _destination : _position; }
  /// Sets the destination. A stopped agent starts towards it once IsStopped is cleared.
  void SetDestination(Vector3 destination);
  /// Clears the destination. The agent comes to a halt.
  void ResetPath();

  /// Whether the path to the destination is still to be found. Until then it goes on as before.
  bool IsPathPending() const { return _isPathPending; }
  Engine::PathStatus PathStatus() const { return _pathStatus; }
  /// The remaining length of the path. Beyond the next few corners it is estimated as a straight line.
  float RemainingDistance() const;

  /// Moves by an offset at once, in addition to its path and also when stopped, without leaving the mesh. It slides
  /// along walls and sidesteps narrow obstacles. Other agents' avoidance takes the move into account.
  void Move(Vector3 offset);

  /// Puts the agent on a mesh, without a path. Returns false, and leaves any mesh, when no ground is within reach.
  bool Enter(const NavMesh& mesh, Vector3 position, float reach);
  void Leave();

protected:
  /// Called when the position has changed.
  virtual void Moved() {}

private:
  friend class Crowd;
  struct Way;
  struct Edge {
    Vector3 From{0}, To{0};
  };
  static constexpr int MaxEdges = 8;

  /// The direction of the next corner, and the remaining length of the path.
  Vector3 Look(float& remaining) const;
  /// The nearby boundary edges of the mesh that it could run into. Returns how many there are.
  int FindEdges(float range, std::array<Edge, MaxEdges>& edges) const;
  /// Moves the end of the path to the new destination without a search, since a chasing agent changes its destination
  /// all the time. Returns false when the path then does not reach it.
  bool FollowDestination();
  void FindPath();
  void Walk(Vector3 to);
  /// The sideways direction (left or right) in which a short sidestep clears the obstacle ahead, or zero if neither
  /// does.
  Vector3 FindWayPast(Vector3 direction) const;

  const NavMesh* _mesh = nullptr;
  std::unique_ptr<Way> _way;
  Vector3 _position{0};
  Vector3 _velocity{0};
  Vector3 _ownMoves{0};  // by Move, since the last step
  Vector3 _destination{0};
  Vector3 _searched{0};  // the destination for which the path was found
  bool _hasDestination = false;
  bool _isPathPending = false;
  Engine::PathStatus _pathStatus = PathStatus::Complete;
};

}  // namespace Engine
