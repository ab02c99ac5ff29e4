#pragma once
#include "engine/animation/EngineAnimator.h"

namespace Engine {

/// The proxy of a plain fighter, of whom there are many: he stands, walks, strikes in four ways and dies in three. His
/// states are fixed, so that his template names only a file with the clips. They raise no events: his blows are for
/// show.
class AnimatorInstanced : public EngineAnimator {
public:
  RECORD(_animator, _clips)

  /// Refused: the states stay as they are.
  void SetAnimatorController(const AnimatorController* controller) override;

protected:
  void Created() override;

private:
  std::string _clips;  // such as "Motions/Human"
  AnimatorController _states;
};

}  // namespace Engine
