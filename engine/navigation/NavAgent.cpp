/*
 * Ties a CrowdAgent to its object's transform: Moved writes the agent's position to the object,
 * and Catch takes over positions that other code has set there.
 */
#include "engine/navigation/NavAgent.h"

#include "engine/base/Describe.h"
#include "engine/navigation/Navigation.h"

namespace Engine {

NavAgent::~NavAgent() { Navigation::Remove(*this); }

void NavAgent::Enabled() {
  Navigation::Add(*this);
  Warp(GetTransform().Position());
}

void NavAgent::Disabled() {
  Navigation::Remove(*this);
  Leave();
}

bool NavAgent::Warp(Vector3 position) {
  const NavMesh* mesh = IsActive() ? Navigation::FindMesh(position, NavMesh::Reach) : nullptr;
  if (mesh) return Enter(*mesh, position, NavMesh::Reach);
  Leave();
  GetTransform().SetPosition(position);
  return false;
}

void NavAgent::Moved() { GetTransform().SetPosition(Position()); }

void NavAgent::Catch() {
  Vector3 position = GetTransform().Position();
  if (IsOnMesh() && glm::distance(position, Position()) < 0.001f) return;
  std::optional<Vector3> destination;
  // Destination returns the position when there is none, so a difference means there is a goal. It
  // has to be saved before Warp, which clears it.
  if (Destination() != Position()) destination = Destination();
  if (Warp(position) && destination) SetDestination(*destination);
}

void NavAgent::Turn(float seconds) {
  constexpr float SlowestTurning = 0.1f;  // below this speed the agent keeps its rotation
  Vector3 direction = OnGround(Velocity());
  if (!TurnsItself || glm::length(direction) < SlowestTurning) return;
  Quaternion target = LookRotation(direction), now = GetTransform().Rotation();
  float angle = Angle(now * Forward, direction);
  // Turns by a share of the angle left: a speed of 120 for 0.05 seconds covers 6 of 60 degrees, a
  // blend of 0.1. An angle of 0 would divide by zero.
  GetTransform().SetRotation(angle > 0 ? Blend(now, target, AngularSpeed * seconds / angle) : target);
}

}  // namespace Engine

DESCRIBE(Engine::NavAgent)
