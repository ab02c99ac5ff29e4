#include "units/looks/AnimationEventsReferenceContainer.h"

#include "engine/scene/PartField.h"

namespace Features::Units {

DESCRIBE(AnimationEventsReferenceContainer)

void AnimationEventsReferenceContainer::OnAnimationEvent(const std::string& name) {
  if (name == "AttackHitEvent") AttackHitEvent();
  if (name == "AttackCompleteEvent") AttackCompleteEvent();
}

}  // namespace Features::Units
