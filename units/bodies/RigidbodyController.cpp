/*
 * Hands a figure over between its animator and the physics of its limbs. Created gathers the
 * joints below the object as parts and starts in the animated state; Enable then switches the
 * whole figure's body and the limbs in opposite senses.
 */
#include "units/bodies/RigidbodyController.h"

#include "engine/scene/PartField.h"

namespace Features::Units {

DESCRIBE(RigidbodyController)

namespace {

void SetFree(RigidBody& body, Collider& collider, bool isFree) {
  body.SetDetectsCollisions(isFree);
  body.SetGravity(isFree);
  body.SetKinematic(!isFree);
  collider.SetEnabled(isFree);
}

}  // namespace

// The connected body is remembered here because Enable(false) clears it on the joint. Parts must
// therefore be made before the first Enable.
RigidbodyController::Part::Part(Joint& joint)
    : _joint(joint),
      _rigidbody(joint.GetObject().Get<RigidBody>()),
      _jointConnectedBody(joint.ConnectedBody()),
      _collider(joint.GetObject().Get<Collider>()) {}

void RigidbodyController::Part::Enable(bool enable) {
  SetFree(*_rigidbody, *_collider, enable);
  _joint->SetConnectedBody(enable ? _jointConnectedBody.Get() : nullptr);
  _joint->SetMotion(enable ? JointMotion::Limited : JointMotion::Free);
}

void RigidbodyController::Created() {
  _animator = GetObject().Get<Animator>();
  for (Joint* joint : GetObject().FindAllInChildren<Joint>(true)) _parts.emplace_back(*joint);
  Enable(false);
}

void RigidbodyController::Enable(bool enable) {
  SetFree(*_defaultRigidbody, *_defaultCollider, !enable);
  _animator->SetEnabled(!enable);
  for (Part& part : _parts) part.Enable(enable);
  SetFree(*_root, *_rootCollider, enable);
}

}  // namespace Features::Units
