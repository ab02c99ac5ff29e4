/*
 * Turns the head on top of the pose each time the animator raises PoseMade, easing both the point
 * looked at and the strength of the turn.
 */
#include "engine/animation/IKController.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Engine {
namespace {
constexpr float FollowRate = 6, WeightRate = 2;
constexpr float MostTurn = 70;  // degrees that a neck allows
}  // namespace

DESCRIBE(IKController)

void IKController::Created() {
  _lastPosition = _head->Position() + GetTransform().Forward();
  _animator->PoseMade.Subscribe(_subscriptions, this, &IKController::OnPoseMade);
}

void IKController::OnPoseMade() {
  if (!IsActive() || !_head) return;
  float seconds = Clock::Delta();
  if (LookTarget) _lastPosition = Damp(_lastPosition, LookTarget->Position(), FollowRate, seconds);
  // Without a target the last point stays and only the weight falls, so the head eases back from
  // where it looked.
  _lookAtWeight = Damp(_lookAtWeight, LookTarget ? 1.0f : 0.0f, WeightRate, seconds);
  if (_lookAtWeight < 0.001f) return;

  Vector3 ahead = GetTransform().Forward(), look = _lastPosition - _head->Position();
  float angle = Angle(ahead, look);
  if (angle < 0.01f) return;
  // Looking 140 degrees aside at full weight gives a share of 70 / 140 = 0.5; at 50 degrees the
  // minimum holds it at 1.
  Quaternion turn = Blend({1, 0, 0, 0}, FromTo(ahead, look), _lookAtWeight * std::min(1.0f, MostTurn / angle));
  _head->SetRotation(turn * _head->Rotation());
}

}  // namespace Engine
