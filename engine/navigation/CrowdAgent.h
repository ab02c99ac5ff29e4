#pragma once
#include "engine/navigation/NavMesh.h"

namespace Engine {

enum class AvoidanceQuality { None, Low, Medium, Good, High };

/// Somebody who walks over the ground of a NavMesh, as the members that it is given say. A Crowd moves it.
///
/// Beside the ground, every call is harmless and changes nothing.
class CrowdAgent {
public:
  float Radius = 0.5f;
  float Height = 2;
  float Speed = 3.5f;          // metres per second
  float AngularSpeed = 120;    // degrees per second
  float StoppingDistance = 0;  // it has arrived when no more of the way is left
  int AvoidancePriority = 50;  // 0 to 99; of two that meet, the one with the higher number makes way
  Engine::AvoidanceQuality AvoidanceQuality = Engine::AvoidanceQuality::High;  // None: it walks through others
  bool IsStopped = false;                                                      // it stands still and keeps its way
  bool TurnsItself = true;                                                     // it looks where it walks

  CrowdAgent();
  virtual ~CrowdAgent();
  CrowdAgent(const CrowdAgent&) = delete;
  CrowdAgent& operator=(const CrowdAgent&) = delete;

  bool IsOnMesh() const { return _mesh; }
  bool IsOn(const NavMesh& mesh) const { return _mesh == &mesh; }
  Vector3 Position() const { return _position; }
  /// How fast it walks its way. Exactly 0 once it has arrived.
  Vector3 Velocity() const { return _velocity; }

  /// Where it was sent, as given; where it stands when it has no way.
  Vector3 Destination() const { return _hasDestination ? _destination : _position; }
  /// Sends it somewhere, unless it is stopped: then it goes when it is let go.
  void SetDestination(Vector3 destination);
  /// Forgets where it was sent. It comes to a halt.
  void ResetPath();

  /// Whether the way to the destination is still to be found. Until then it goes on as before.
  bool IsPathPending() const { return _isPathPending; }
  Engine::PathStatus PathStatus() const { return _pathStatus; }
  /// The rest of the way. Behind the next few corners it counts as straight.
  float RemainingDistance() const;

  /// Walks a bit at once, besides its way and also when stopped, and never leaves the ground. It slides along walls and
  /// goes round what is narrow. Others see it coming.
  void Move(Vector3 offset);

  /// Puts it on the ground of a mesh, without a way. Returns false, and takes it off any ground, when none lies within
  /// reach.
  bool Enter(const NavMesh& mesh, Vector3 position, float reach);
  void Leave();

protected:
  /// The position is another one than before.
  virtual void Moved() {}

private:
  friend class Crowd;
  struct Way;
  struct Edge {
    Vector3 From{0}, To{0};
  };
  static constexpr int MaxEdges = 8;

  /// The direction of the next corner, and what is left of the way.
  Vector3 Look(float& remaining) const;
  /// The edges of the ground round it that it could run into. Returns how many there are.
  int FindEdges(float range, std::array<Edge, MaxEdges>& edges) const;
  /// Whoever follows somebody changes its destination all the time: the end of the way just moves along. Returns false
  /// when that does not lead there.
  bool FollowDestination();
  void FindPath();
  void Walk(Vector3 to);
  /// The side to which it is not far round what stands in a direction, or zero.
  Vector3 FindWayPast(Vector3 direction) const;

  const NavMesh* _mesh = nullptr;
  std::unique_ptr<Way> _way;
  Vector3 _position{0};
  Vector3 _velocity{0};
  Vector3 _ownMoves{0};  // by Move, since the last step
  Vector3 _destination{0};
  Vector3 _searched{0};  // the destination for which the way was found
  bool _hasDestination = false;
  bool _isPathPending = false;
  Engine::PathStatus _pathStatus = PathStatus::Complete;
};

}  // namespace Engine
