/*
 * Forwards a jump to a state and a restart to the unit's animator.
 */
#include "engine/animation/EngineAnimator.h"

#include "engine/scene/PartField.h"

namespace Engine {

DESCRIBE(EngineAnimator)

void EngineAnimator::Play(std::string_view state, float time) {
  _animator->Play(state, time);
  _animator->Advance(0);
}

void EngineAnimator::Reset() {
  _animator->Rebind();
  // Raised last, so that subscribers run after the rebinding.
  _resetComplete.Raise();
}

}  // namespace Engine
