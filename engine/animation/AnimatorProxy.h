#pragma once
#include "engine/animation/AnimatorController.h"
#include "engine/base/Event.h"
#include "engine/scene/Component.h"

namespace Engine {

/// The game's interface to a unit's animation, whatever implements it. Parameters are set by an id, triggers by name;
/// one that the animation lacks is ignored.
class AnimatorProxy : public Component {
public:
  virtual float Speed() const = 0;
  virtual void SetSpeed(float speed) = 0;
  /// Whether clips raise their events.
  virtual void SetFireEvents(bool fire) = 0;

  virtual void SetTrigger(std::string_view trigger) = 0;
  virtual void ResetTrigger(std::string_view trigger) = 0;
  virtual int GetPropertyId(std::string_view property) const = 0;
  virtual void SetBool(int property, bool value) = 0;
  virtual void SetInt(int property, int value) = 0;
  virtual void SetFloat(int property, float value) = 0;

  /// Replaces the controller; null leaves the unit in its bind pose.
  virtual void SetAnimatorController(const AnimatorController* controller) = 0;
  /// Jumps to a state at a normalized time (0 to 1).
  virtual void Play(std::string_view state, float time) = 0;
  /// Binds to the skeleton as it is now and restarts.
  virtual void Reset() = 0;

  Subscribable<>& ResetComplete() { return _resetComplete; }

protected:
  Event<> _resetComplete;
};

}  // namespace Engine
