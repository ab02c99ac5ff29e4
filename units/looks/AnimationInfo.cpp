#include "units/looks/AnimationInfo.h"

#include "engine/scene/PartField.h"

namespace Features::Units {

DESCRIBE(AnimationInfo)

void AnimationInfo::OnUpdateInfo() {
  _info.clear();
  const Animator* animator = GetObject().FindInChildren<Animator>();
  if (!animator || !animator->Controller()) return;
  for (const AnimatorState& state : animator->Controller()->States) {
    if (!state.Clip) continue;
    std::string events;
    for (const ClipEvent& event : state.Events) events += fmt::format(":{}{}", event.Name, event.Time * state.Length);
    _info.push_back(fmt::format("{}:{}{}", state.Clip->Name, state.Length, events));
  }
}

}  // namespace Features::Units
