#pragma once
#include "engine/animation/EngineAnimator.h"

namespace Engine {

/// The proxy of a plain fighter, with a fixed state machine: idle, walk, four attacks and three deaths, switched by
/// triggers and the flag "Walking". An attack has no exit time: it lasts until that flag or a trigger changes.
///
/// No scene or template of the game uses it.
class AnimatorInstanced : public EngineAnimator {
public:
  RECORD(_animator, _prototype)

  /// The controller that supplies the clips, with their events and speeds. Its transitions are not used.
  const AnimatorController* Prototype() const { return _prototype; }
  /// Restarts in the default state. Throws when the prototype lacks a clip.
  void SetPrototype(const AnimatorController& prototype);

  /// Transitions are taken in the frame's animation phase, so this follows a change by up to one frame.
  const std::string& CurrentState() const { return _animator->State(); }

  void SetTrigger(std::string_view trigger) override;
  void RemoveTrigger(std::string_view trigger);
  void ResetTrigger(std::string_view trigger) override { RemoveTrigger(trigger); }
  void SetBool(int property, bool value) override;

  /// Logs an error and keeps the fixed states.
  void SetAnimatorController(const AnimatorController* controller) override;
  /// Clears flag and triggers and restarts the current state, or the default one after a death. Does not raise
  /// ResetComplete.
  void Reset() override;

protected:
  void Created() override { SetPrototype(*_prototype); }

private:
  bool HasParameter(int id) const;
  /// Allows the transitions that lead out of an attack.
  void Refresh();
  void ClearParameters();

  const AnimatorController* _prototype = nullptr;
  AnimatorController _animatorInstancedData;
  std::set<int> _unusedTriggers;  // set, but consumed by no transition
  bool _isWalking = false;
};

}  // namespace Engine
