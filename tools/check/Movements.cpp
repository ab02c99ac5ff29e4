/*
 * Looks up in an animator controller the triggers, states and events that the game relies on. The
 * constructor loads the controller once and the Expect methods can then be called in any order. If
 * loading failed, Load has reported it, and they stay silent about the missing controller.
 */
#include "Movements.h"

#include "Loading.h"

namespace ContentCheck {

using namespace Network::Shared::Configs::Units::Attack;

Movements::Movements(const Text& path, const std::string& place, Problems& problems)
    : _controller(Load<AnimatorController>(path.View(), place, problems)),
      _place(fmt::format("{}: {}", place, path)),
      _problems(problems) {}

// Returns the target of the first transition with a Set condition on the parameter, or null after
// reporting that there is none.
const AnimatorState* Movements::Expect(std::string_view parameter) {
  if (!_controller) return nullptr;
  int id = AnimatorController::IdOf(parameter);
  for (const AnimatorTransition& way : _controller->Transitions)
    for (const AnimatorCondition& condition : way.When)
      if (condition.Test == AnimatorCondition::Kind::Set && _controller->Parameters[condition.Parameter].Id == id)
        return &_controller->States[way.To];
  _problems.push_back(fmt::format("{} does not know \"{}\"", _place, parameter));
  return nullptr;
}

void Movements::ExpectState(const Text& name) {
  if (_controller && _controller->FindState(name.View()) < 0)
    _problems.push_back(fmt::format("{} has no {}", _place, name));
}

void Movements::ExpectBlows(const Attacks& attacks) {
  for (const auto& attack : attacks) {
    if (auto* charged = dynamic_cast<const ChargedAttackInfoData*>(attack.get())) Expect(charged->ChargeTrigger.View());
    const AnimatorState* blow = Expect(attack->GetAnimationTrigger().View());
    // Without a state the missing trigger is already reported, so its events are not searched.
    for (const char* event : {"AttackHitEvent", "AttackCompleteEvent"})
      if (blow && std::ranges::find(blow->Events, event, &ClipEvent::Name) == blow->Events.end())
        _problems.push_back(fmt::format("{} has a blow {} without {}", _place, blow->Name, event));
  }
}

void Movements::ExpectSounds() {
  if (!_controller) return;
  // An event whose name begins with "Sounds/" is itself the path of a sound, without the
  // extension; either of the two formats will do.
  for (const AnimatorState& state : _controller->States)
    for (const ClipEvent& event : state.Events)
      if (event.Name.starts_with("Sounds/") && !Assets::Files().Find(event.Name, {".ogg", ".wav"}))
        _problems.push_back(fmt::format("{}: there is no {}", _place, event.Name));
}

}  // namespace ContentCheck
