/*
 * Answers the proxy's calls by forwarding them to one Animator and keeps no state besides the
 * handle to it. Triggers arrive by name and pass through GetPropertyId, the same function that
 * gives callers the ids of parameters. Speed and event firing are written straight into the
 * animator's fields.
 */
#pragma once
#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorProxy.h"
#include "engine/base/Record.h"

namespace Engine {

/// The proxy of a unit whose skeleton is moved bone by bone.
class EngineAnimator : public AnimatorProxy {
public:
  RECORD(_animator)

  float Speed() const override { return _animator->Speed; }
  void SetSpeed(float speed) override { _animator->Speed = speed; }
  void SetFireEvents(bool fire) override { _animator->FireEvents = fire; }

  void SetTrigger(std::string_view trigger) override { _animator->SetTrigger(GetPropertyId(trigger)); }
  void ResetTrigger(std::string_view trigger) override { _animator->ResetTrigger(GetPropertyId(trigger)); }
  int GetPropertyId(std::string_view property) const override { return AnimatorController::IdOf(property); }
  void SetBool(int property, bool value) override { _animator->Set(property, value); }
  // The animator takes integers as floats, which are exact up to 16777216; 16777217 would arrive
  // as 16777216.
  void SetInt(int property, int value) override { _animator->Set(property, static_cast<float>(value)); }
  void SetFloat(int property, float value) override { _animator->Set(property, value); }

  void SetAnimatorController(const AnimatorController* controller) override { _animator->SetController(controller); }
  void Play(std::string_view state, float time) override;
  void Reset() override;

protected:
  Handle<Animator> _animator;
};

}  // namespace Engine
