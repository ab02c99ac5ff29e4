#include "engine/animation/AnimatorInstanced.h"

#include "engine/assets/Model.h"
#include "engine/base/Log.h"
#include "engine/scene/PartField.h"

namespace Engine {

DESCRIBE(AnimatorInstanced)

namespace {

constexpr const char* States = R"({
  "start": "Idle",
  "parameters": { "Walking": false, "attack": "trigger", "attack2": "trigger", "attack3": "trigger",
                  "attackRange": "trigger", "died": "trigger", "died2": "trigger", "died3": "trigger" },
  "states": { "Idle": { "clip": "Idle", "loop": true },
              "Walk": { "clip": "Walking", "loop": true },
              "Attack": { "clip": "Attack" },
              "Attack2": { "clip": "Attack 2" },
              "Attack3": { "clip": "Attack 3" },
              "AttackRange": { "clip": "Attack Range" },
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
                   { "from": "Attack", "to": "Walk", "when": ["clip ended", "Walking"], "fade": 0.25 },
                   { "from": "Attack2", "to": "Walk", "when": ["clip ended", "Walking"], "fade": 0.25 },
                   { "from": "Attack3", "to": "Walk", "when": ["clip ended", "Walking"], "fade": 0.25 },
                   { "from": "AttackRange", "to": "Walk", "when": ["clip ended", "Walking"], "fade": 0.25 },
                   { "from": "Attack", "to": "Idle", "when": ["clip ended", "!Walking"], "fade": 0.25 },
                   { "from": "Attack2", "to": "Idle", "when": ["clip ended", "!Walking"], "fade": 0.25 },
                   { "from": "Attack3", "to": "Idle", "when": ["clip ended", "!Walking"], "fade": 0.25 },
                   { "from": "AttackRange", "to": "Idle", "when": ["clip ended", "!Walking"], "fade": 0.25 } ] })";

}  // namespace

void AnimatorInstanced::Created() {
  auto find = [this](const std::string& clip) { return Assets::Load<AnimationClip>(_clips + clip); };  // "#Idle"
  _states = ParseAnimatorController(States, find);
  _animator->SetController(&_states);
}

void AnimatorInstanced::SetAnimatorController(const AnimatorController*) {
  Log::Error("Such a type of animator can't override animator controller ");
}

}  // namespace Engine
