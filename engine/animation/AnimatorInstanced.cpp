/*
 * Runs a fixed state machine of idle, walk, attacks and deaths with the clips of another
 * controller. SetPrototype parses the built-in text, finds each clip by name in the prototype and
 * copies speeds and events from there. After that, triggers and the walking flag are passed on to
 * the animator. Attacks do not end by themselves: a change of the flag, or of a trigger that the
 * machine does not know, sets "refresh", which opens the transitions back to walking or idling.
 */
#include "engine/animation/AnimatorInstanced.h"

#include "engine/base/Log.h"
#include "engine/scene/PartField.h"

namespace Engine {

DESCRIBE(AnimatorInstanced)

namespace {

constexpr const char* RefreshTrigger = "refresh";

// The transitions from "*" come first, so a new attack or death wins over a return to Walk or Idle
// in the same frame. Of each pair that needs "refresh", the Walking flag selects one.
constexpr const char* States = R"({
  "start": "Idle",
  "parameters": { "Walking": false, "attack": "trigger", "attack2": "trigger", "attack3": "trigger",
                  "attackRange": "trigger", "died": "trigger", "died2": "trigger", "died3": "trigger",
                  "refresh": "trigger", "moveSpeed": 1.0, "attackSpeed": 1.0 },
  "states": { "Idle": { "clip": "Idle", "loop": true },
              "Walk": { "clip": "Walking", "loop": true, "pace": "moveSpeed" },
              "Attack": { "clip": "Attack", "pace": "attackSpeed" },
              "Attack2": { "clip": "Attack 2", "pace": "attackSpeed" },
              "Attack3": { "clip": "Attack 3", "pace": "attackSpeed" },
              "AttackRange": { "clip": "Attack Range", "pace": "attackSpeed" },
              "Death": { "clip": "Dying" },
              "Death2": { "clip": "Dying2" },
              "Death3": { "clip": "Dying3" } },
  "transitions": [ { "from": "*", "to": "Attack", "when": ["attack"], "fade": 0.25 },
                   { "from": "*", "to": "Attack2", "when": ["attack2"], "fade": 0.25 },
                   { "from": "*", "to": "Attack3", "when": ["attack3"], "fade": 0.25 },
                   { "from": "*", "to": "AttackRange", "when": ["attackRange"], "fade": 0.25 },
                   { "from": "*", "to": "Death", "when": ["died"], "fade": 0 },
                   { "from": "*", "to": "Death2", "when": ["died2"], "fade": 0.25 },
                   { "from": "*", "to": "Death3", "when": ["died3"], "fade": 0.25 },
                   { "from": "Idle", "to": "Walk", "when": ["Walking"], "fade": 0.25 },
                   { "from": "Walk", "to": "Idle", "when": ["!Walking"], "fade": 0.25 },
                   { "from": "Attack", "to": "Walk", "when": ["refresh", "Walking"], "fade": 0.25 },
                   { "from": "Attack2", "to": "Walk", "when": ["refresh", "Walking"], "fade": 0.25 },
                   { "from": "Attack3", "to": "Walk", "when": ["refresh", "Walking"], "fade": 0.25 },
                   { "from": "AttackRange", "to": "Walk", "when": ["refresh", "Walking"], "fade": 0.25 },
                   { "from": "Attack", "to": "Idle", "when": ["refresh", "!Walking"], "fade": 0.25 },
                   { "from": "Attack2", "to": "Idle", "when": ["refresh", "!Walking"], "fade": 0.25 },
                   { "from": "Attack3", "to": "Idle", "when": ["refresh", "!Walking"], "fade": 0.25 },
                   { "from": "AttackRange", "to": "Idle", "when": ["refresh", "!Walking"], "fade": 0.25 } ] })";

/// The first state of the prototype that plays this clip.
const AnimatorState& FindClipState(const AnimatorController& prototype, std::string_view clip) {
  // Compares the name of the clip, not that of the state, so the prototype may call its states
  // anything.
  for (const AnimatorState& state : prototype.States)
    if (state.Clip && state.Clip->Name == clip) return state;
  throw std::invalid_argument(fmt::format("the prototype of an instanced animator has no clip {}", clip));
}

}  // namespace

void AnimatorInstanced::SetPrototype(const AnimatorController& prototype) {
  // The built-in text has no "clips" entry, so paths arrive with nothing before the '#', and
  // cutting one character leaves the clip's name.
  auto findClip = [&](const std::string& path) { return FindClipState(prototype, path.substr(1)).Clip; };  // "#Idle"
  // If a clip is missing, this throws before the assignment, and the previous states stay in use.
  _animatorInstancedData = ParseAnimatorController(States, findClip);
  for (AnimatorState& state : _animatorInstancedData.States) {
    const AnimatorState& source = FindClipState(prototype, state.Clip->Name);
    state.Speed = source.Speed;
    state.Events = source.Events;
    state.Exit = source.Exit;
  }
  _prototype = &prototype;
  ClearParameters();
  // Comes last because it rebinds at once, reading the finished states. The animator keeps the
  // pointer, so later changes to this data need another rebind.
  _animator->SetController(&_animatorInstancedData);
}

void AnimatorInstanced::SetTrigger(std::string_view trigger) {
  int id = GetPropertyId(trigger);
  if (HasParameter(id)) {
    _animator->SetTrigger(id);
    _animator->ResetTrigger(GetPropertyId(RefreshTrigger));  // an earlier change must not end the new attack
  } else if (_unusedTriggers.insert(id).second) {
    Refresh();
  }
}

void AnimatorInstanced::RemoveTrigger(std::string_view trigger) {
  int id = GetPropertyId(trigger);
  _animator->ResetTrigger(id);
  if (_unusedTriggers.erase(id)) Refresh();
}

void AnimatorInstanced::SetBool(int property, bool value) {
  // The exchange stores the new value and yields the old one, so setting the same value again does
  // not refresh. Other properties return before it and leave _isWalking alone.
  if (property != GetPropertyId("Walking") || std::exchange(_isWalking, value) == value) return;
  _animator->Set(property, value);
  Refresh();
}

void AnimatorInstanced::SetAnimatorController(const AnimatorController*) {
  Log::Error("Such a type of animator can't override animator controller ");
}

void AnimatorInstanced::Reset() {
  // The reference points to the name inside the state list, which Rebind does not alter. It
  // therefore still names the old state after the animator has gone back to Idle.
  const std::string& state = CurrentState();
  ClearParameters();
  _animator->Rebind();
  if (!state.starts_with("Death")) _animator->Play(state);  // a revived unit has to get up
}

bool AnimatorInstanced::HasParameter(int id) const {
  const auto& parameters = _animatorInstancedData.Parameters;
  return std::ranges::find(parameters, id, &AnimatorParameter::Id) != parameters.end();
}

// Only transitions out of an attack consume this trigger. Set while idle or walking, it stays set
// until SetTrigger clears it for the next attack or a rebind resets it.
void AnimatorInstanced::Refresh() { _animator->SetTrigger(GetPropertyId(RefreshTrigger)); }

// Clears only this object's own record. Both callers rebind the animator afterwards, which resets
// its parameters to match.
void AnimatorInstanced::ClearParameters() {
  _unusedTriggers.clear();
  _isWalking = false;
}

}  // namespace Engine
