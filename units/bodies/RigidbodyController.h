#pragma once
#include "engine/animation/Animator.h"
#include "engine/physics/Joint.h"

namespace Features::Units {

/// Switches a model between ragdoll and animator control. The joints among its children connect its limbs. No scene
/// uses it.
class RigidbodyController : public Component {
public:
  /// True turns the ragdoll on.
  void Enable(bool enable);

  RECORD(_defaultRigidbody, _defaultCollider, _root, _rootCollider)

protected:
  void Created() override;

private:
  /// One limb, with the joint that it hangs on.
  class Part {
  public:
    explicit Part(Joint& joint);
    void Enable(bool enable);

  private:
    Handle<Joint> _joint;
    Handle<RigidBody> _rigidbody;
    Handle<RigidBody> _jointConnectedBody;  // the body that the limb is connected to
    Handle<Collider> _collider;
  };

  Handle<RigidBody> _defaultRigidbody;  // of the whole figure, while it is animated
  Handle<Collider> _defaultCollider;
  Handle<RigidBody> _root;  // of the trunk, while it is a ragdoll
  Handle<Collider> _rootCollider;
  Handle<Animator> _animator;
  std::vector<Part> _parts;
};

}  // namespace Features::Units
