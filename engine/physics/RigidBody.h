#pragma once
#include "engine/base/Record.h"
#include "engine/physics/Collider.h"

namespace Engine {

/// Lets its object fall, be pushed and come to rest, in the shape of the collider on the same object.
/// No scene uses it.
class RigidBody : public Component {
public:
  /// Whether only the game moves it. Others still bump into it.
  bool IsKinematic() const { return _isKinematic; }
  void SetKinematic(bool isKinematic);
  void SetGravity(bool usesGravity);
  /// When off, the body collides with nothing and stays where it is.
  void SetDetectsCollisions(bool detectsCollisions);

  /// 0 while it does not move by itself.
  Vector3 Velocity() const;
  void SetVelocity(Vector3 velocity);

  RECORD(_mass, _isKinematic, _usesGravity, _detectsCollisions)

private:
  friend class Physics;
  void Enabled() override { Change(); }
  void Disabled() override { Change(); }
  void Change();
  CollisionWorld::Body* Find() const;

  float _mass = 1;
  bool _isKinematic = false;
  bool _usesGravity = true;
  bool _detectsCollisions = true;
};

}  // namespace Engine
