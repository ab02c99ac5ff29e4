#include "units/registry/AnimationEventsReferenceContainer.h"

#include "engine/scene/PartField.h"

namespace Features::Units {

DESCRIBE(AnimationEventsReferenceContainer)

void AnimationEventsReferenceContainer::OnAnimationEvent(const std::string& name) {
  if (name == "AttackHitEvent") AttackHitEvent();
  if (name == "AttackCompleteEvent") AttackCompleteEvent();
  if (name.starts_with("Sounds/")) Sound.Raise(name);
}

}  // namespace Features::Units
