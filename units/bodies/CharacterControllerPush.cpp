/*
 * Listens for bumps of the BodyCollider on the same object and gives the struck body a velocity
 * from the bump's direction.
 */
#include "units/bodies/CharacterControllerPush.h"

#include "engine/base/Describe.h"
#include "engine/physics/RigidBody.h"

namespace Features::Units {

void CharacterControllerPush::Created() {
  GetObject().Get<BodyCollider>().Bumped.Subscribe(_subscriptions, this, &CharacterControllerPush::OnBumped);
}

void CharacterControllerPush::OnBumped(Collider* struck, const Vector3& direction) const {
  constexpr float Downwards = -0.3f;  // objects underfoot are not pushed
  auto* body = struck->GetObject().Find<RigidBody>();
  // The velocity is set, not added, so repeated bumps do not build up speed. A direction.y of -0.2
  // still pushes; -0.5 does not.
  if (body && !body->IsKinematic() && direction.y >= Downwards) body->SetVelocity(OnGround(direction) * _pushPower);
}

}  // namespace Features::Units

DESCRIBE(Features::Units::CharacterControllerPush)
