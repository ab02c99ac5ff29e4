#pragma once
#include "engine/animation/Animator.h"

namespace Engine {

/// Smoothly turns a character's head towards a target, after the animator has posed it.
class IKController : public Component {
public:
  /// What to look at. None lets the head return.
  Handle<Transform> LookTarget;

  RECORD(_animator, _head)

protected:
  void Created() override;

private:
  void OnPoseMade();

  Handle<Animator> _animator;
  Handle<Transform> _head;
  Vector3 _lastPosition{0};
  float _lookAtWeight = 0;
  Subscriptions _subscriptions;
};

}  // namespace Engine
