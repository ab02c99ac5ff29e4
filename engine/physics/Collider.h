#pragma once
#include "engine/physics/CollisionWorld.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// A shape at the place of its object, solid or a trigger. Rays and overlaps find solid ones; a trigger tells the
/// components of its object who comes and goes (Component::TriggerEntered).
///
/// It lies in the layer of its object and grows with it. Derived classes give the shape.
class Collider : public Component, private TransformFollower {
public:
  ~Collider();

  void SetTrigger(bool isTrigger);

  /// The middle of the shape, in the space of the object.
  Vector3 Center() const { return _center; }

protected:
  Collider();

  /// The shape in the size that the object has in the world.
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
  bool _isOutdated = false;  // the world has yet to look at it
  uint32_t _revision = 0;    // of the transform, when it was last placed
  Vector3 _scale{1};
  int _layer = 0;
  Vector3 _before{0};  // where it was at the last step
};

}  // namespace Engine
