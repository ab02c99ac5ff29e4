#pragma once
#include "engine/base/Record.h"
#include "engine/physics/RigidBody.h"

namespace Engine {

enum class JointMotion { Limited, Free };

/// Joins the rigid body of its object to another one, as a limb hangs on a trunk. The anchor is the position of the
/// joint's object when the joint is built. No scene uses it.
class Joint : public Component {
public:
  RigidBody* ConnectedBody() const { return _connectedBody.Get(); }
  void SetConnectedBody(RigidBody* body);
  /// A free joint holds nothing.
  JointMotion Motion() const { return _motion; }
  void SetMotion(JointMotion motion);

  RECORD(_connectedBody, _motion, _swing)

private:
  friend class Physics;
  void Enabled() override;
  void Disabled() override;

  Handle<RigidBody> _connectedBody;
  JointMotion _motion = JointMotion::Limited;
  float _swing = 30;  // degrees to each side
};

}  // namespace Engine
