#pragma once
#include "engine/animation/MovedField.h"
#include "engine/animation/Pose.h"
#include "engine/base/Event.h"
#include "engine/base/Record.h"
#include "engine/scene/Optional.h"

namespace Engine {

/// Implemented by a component on the animator's object to receive the events of its clips.
class IAnimationEvents {
public:
  virtual ~IAnimationEvents() = default;
  virtual void OnAnimationEvent(const std::string& name) = 0;
};

/// Animates the transforms below its object by the state machine of a controller. Without a controller they have the
/// template's pose.
///
/// A character can cast while walking: the legs may have a state of their own, see AnimatorLegs.
///
/// Each frame takes at most one transition, the first whose conditions hold; it consumes its triggers, and the two
/// states blend. A trigger stays set until a transition consumes it or the game resets it. Events reach the component
/// on the same object that is an `IAnimationEvents`, at most once a pass of the clip, however long the frame was.
class Animator : public Component {
public:
  float Speed = 1;
  bool FireEvents = true;
  /// Raised each time the pose has been written, for code that corrects it, such as a head that turns towards a target.
  Event<> PoseMade;

  RECORD(_controller, Speed)

  const AnimatorController* Controller() const { return _controller.Value(); }
  /// Starts the new controller from its beginning. Null leaves the character in its bind pose.
  void SetController(const AnimatorController* controller);

  // Parameters are known by AnimatorController::IdOf. One that the controller lacks is ignored.
  void Set(int parameter, float value);
  void SetTrigger(int parameter) { Set(parameter, 1); }
  void ResetTrigger(int parameter) { Set(parameter, 0); }

  /// The name of the present state; empty without a controller.
  const std::string& State() const;
  /// Jumps to a state at a normalized time (0 to 1). Earlier events are not raised.
  void Play(std::string_view state, float time = 0);

  /// Advances by so many seconds and writes the pose. The frame loop calls this by itself.
  void Advance(float seconds);

  /// Binds to the skeleton as it is now, resets every parameter and enters the start state.
  void Rebind();

protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;

private:
  struct Bone {
    Handle<Transform> Part;
    BonePose Bind;
  };
  /// A state that runs: the present one, or the one that is fading out.
  struct Visit {
    int State = -1;
    double Time = 0;         // seconds of the clip since the state began
    double Passed = -1;      // events up to here were raised
    bool HasExited = false;  // its clip has raised the exit event by itself
  };

  const AnimatorState& StateOf(const Visit& visit) const { return _controller->States[visit.State]; }
  const AnimatorState& Now() const { return StateOf(_now); }
  /// How fast its clip runs.
  float PaceOf(const Visit& visit) const;
  void BindBones();
  void BindLegs();
  void Enter(int state, float fade);
  void MoveLegs(float seconds);
  void CollectEvents(Visit& visit);
  bool TakeTransition();
  bool Holds(const AnimatorCondition& condition) const;
  void PoseOf(const Visit& visit, Pose& pose);
  void WritePose();
  void RaiseEvents();

  Optional<const AnimatorController*> _controller;
  std::vector<float> _values;  // of the controller's parameters
  std::vector<Bone> _bones;    // those that the clips move
  std::unordered_map<const AnimationClip*, std::vector<int>> _places;

  Visit _now;
  Visit _before;           // blends into the present state, unless the fade began in the middle of another one:
  bool _isFrozen = false;  // then the pose of that moment does
  float _fade = 0;
  float _faded = 0;
  Visit _legs;           // their own state, in use while
  float _legsShare = 0;  // this is above 0
  std::vector<int> _legBones;
  Pose _pose, _fadingPose, _legsPose, _bindPose;
  std::vector<MovedField> _fields;

  std::vector<const std::string*> _events;  // to be raised in this frame
  uint32_t _binding = 0;                    // counts the rebinds
};

}  // namespace Engine
