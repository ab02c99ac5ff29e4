#pragma once
#include "engine/base/Record.h"
#include "engine/navigation/CrowdAgent.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Walks its object over the ground that lies under it, see CrowdAgent for what it can be told. It moves once a frame,
/// after the tasks.
class NavAgent : public Component, public CrowdAgent {
public:
  ~NavAgent();

  /// Puts the object elsewhere at once, without a way. Returns whether there is ground at that place; the object then
  /// stands on it.
  bool Warp(Vector3 position);

  RECORD(Radius, Height, Speed, AngularSpeed, StoppingDistance, AvoidancePriority, TurnsItself)

private:
  friend class Navigation;
  void Enabled() override;
  void Disabled() override;
  void Moved() override;

  /// Follows an object that somebody else has moved, and looks for ground when there was none.
  void Catch();
  void Turn(float seconds);
};

}  // namespace Engine
