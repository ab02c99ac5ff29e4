#pragma once
#include "engine/assets/AnimationClip.h"
#include "engine/assets/AssetFiles.h"
#include "engine/base/Curve.h"

namespace Engine {

/// Animates one float of a child object over the length of a state: "scale", "position.x" or any other of its
/// transform, or a field of one of its components, "CanvasGroup.Alpha".
struct FieldMotion {
  std::string Part;  // path below the animator; empty for its own object
  std::string Field;
  Curve Values;
};

/// An animation event, raised when a clip reaches a certain time.
struct ClipEvent {
  float Time = 0;  // as a fraction of the clip
  std::string Name;
};

/// One state of the animation state machine.
struct AnimatorState {
  std::string Name;
  const AnimationClip* Clip = nullptr;
  float Length = 0;  // seconds
  bool Loop = false;
  float Speed = 1;
  std::optional<size_t> Pace;  // index of the parameter that the speed is multiplied with
  bool IsUpper = false;        // an upper-body state: the legs keep walking, see AnimatorLegs
  bool IsFinal = false;        // no transition leads out of it
  std::vector<FieldMotion> Fields;
  std::vector<ClipEvent> Events;  // in order of time
  std::string Exit;               // raised when the state is left before its clip has raised it
};

/// A named value that the game sets and transitions test. Flags are 0 or 1.
struct AnimatorParameter {
  int Id = 0;
  bool IsTrigger = false;
  float Default = 0;
};

struct AnimatorCondition {
  enum class Kind { Set, NotSet, Above, Below, ClipEnded, Recovering, NotRecovering };
  Kind Test = Kind::Set;
  size_t Parameter = 0;  // index in the controller's list
  float Limit = 0;
};

struct AnimatorTransition {
  static constexpr int AnyState = -1;
  int From = AnyState;
  int To = 0;
  std::vector<AnimatorCondition> When;  // all of them
  float Fade = 0;                       // seconds
};

/// What moves the legs of a character that walks while its upper body does something else, such as casting.
struct AnimatorLegs {
  int State = -1;     // whose clip they take; -1 when the character cannot do this
  size_t While = 0;   // index of the flag that is set while it walks
  std::string Below;  // the first bone of the upper body
};

/// An animation state machine, with its states and transitions, from a file "Animators/Human.animator.json":
///
///   { "clips": "Models/Human",                      where clips are looked up that name no file of their own
///     "start": "Idle",
///     "parameters": { "Walking": false, "moveSpeed": 1.0, "attack": "trigger" },
///     "legs": { "state": "Walk", "while": "Walking", "below": "Spine" },
///     "states": { "Idle": { "clip": "Idle", "loop": true },
///                 "Walk": { "clip": "Walk", "loop": true, "speed": 1.2, "pace": "moveSpeed" },
///                 "Cast": { "clip": "Cast", "upper": true },
///                 "Death": { "clip": "Death", "final": true },
///                 "Attack": { "clip": "Attack", "exit": "AttackCompleteEvent",
///                             "events": [[0.45, "AttackHitEvent"], [0.95, "AttackCompleteEvent"]] } },
///     "transitions": [ { "from": "*", "to": "Attack", "when": ["attack"], "fade": 0.25 },
///                      { "from": "Idle", "to": "Walk", "when": ["Walking", "moveSpeed > 0.1"] },
///                      { "from": "Attack", "to": "Idle", "when": ["clip ended"] } ] }
///
/// A condition is a trigger or flag, "!flag", a number above or below a limit, "clip ended", or "recovering" and
/// "!recovering": a state recovers from its exit event to the end of its clip. In place of a clip a state may have a
/// "length" with "fields": [{ "part": "Icon", "field": "scale", "keys": [[0, 1], [1, 1.2]] }], whose times are
/// fractions of the length.
struct AnimatorController {
  size_t Start = 0;
  AnimatorLegs Legs;
  std::vector<AnimatorParameter> Parameters;
  std::vector<AnimatorState> States;
  std::vector<AnimatorTransition> Transitions;  // the first that holds is taken

  /// The index of a state by its name, or -1.
  int FindState(std::string_view name) const;

  /// The id of a parameter name. It does not depend on any controller.
  static int IdOf(std::string_view parameter);
};

/// Finds a clip by the path that a controller gives for it.
using ClipSource = std::function<const AnimationClip*(const std::string& path)>;

/// Parses a controller. Throws, with the location and the reason, when the text is invalid.
AnimatorController ParseAnimatorController(std::string_view text, const ClipSource& clips);

}  // namespace Engine
