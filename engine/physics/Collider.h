#pragma once
#include "engine/physics/CollisionWorld.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// A shape at the position of its object, solid or a trigger. Rays and overlaps find solid ones; a trigger notifies the
/// components of its object when a collider enters or leaves (Component::TriggerEntered).
///
/// It is in the layer of its object and scales with it. Derived classes give the shape.
class Collider : public Component, private TransformFollower {
public:
  ~Collider();

  void SetTrigger(bool isTrigger);

  /// The middle of the shape, in the space of the object.
  Vector3 Center() const { return _center; }

protected:
  Collider();

  /// The shape with the object's world scale applied.
  virtual CollisionShape MakeShape() const = 0;
  /// To be called when MakeShape would give something else.
  void Reshape();

  void Enabled() override;
  void Disabled() override;

  bool _isTrigger = false;
  Vector3 _center{0};

private:
  friend class Physics;
  friend class RigidBody;
  void HasMoved() override;

  uint64_t _age;
  CollisionWorld::Body* _body = nullptr;
  bool _isBuilt = false;
  bool _isOutdated = false;  // waiting for Physics::Refresh
  uint32_t _revision = 0;    // of the transform, when it was last placed
  Vector3 _scale{1};
  int _layer = 0;
  Vector3 _before{0};  // where it was at the last step
};

}  // namespace Engine
