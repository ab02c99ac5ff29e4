#pragma once
#include "engine/base/Record.h"
#include "engine/navigation/CrowdAgent.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Moves its object over the navigation mesh under it; see CrowdAgent for the commands. It moves once a frame, after
/// the tasks.
class NavAgent : public Component, public CrowdAgent {
public:
  ~NavAgent();

  /// Teleports the object and clears its path. Returns whether there is ground at that position; the object is then
  /// placed on it.
  bool Warp(Vector3 position);

  RECORD(Radius, Height, Speed, AngularSpeed, StoppingDistance, AvoidancePriority, TurnsItself)

private:
  friend class Navigation;
  void Enabled() override;
  void Disabled() override;
  void Moved() override;

  /// Catches up when other code has moved the object, and looks for a mesh when the agent is on none.
  void Catch();
  void Turn(float seconds);
};

}  // namespace Engine
