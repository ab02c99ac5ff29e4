#pragma once
#include "engine/physics/BodyCollider.h"

namespace Features::Units {

/// Lets a unit push away the rigid bodies that it walks into. No scene uses it.
class CharacterControllerPush : public Component {
public:
  RECORD(_pushPower)

protected:
  void Created() override;

private:
  void OnBumped(Collider* struck, const Vector3& direction) const;

  float _pushPower = 2;  // the speed they get, in metres per second
  Subscriptions _subscriptions;
};

}  // namespace Features::Units
