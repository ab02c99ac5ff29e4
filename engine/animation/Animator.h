#pragma once
#include "engine/animation/MovedField.h"
#include "engine/animation/Pose.h"
#include "engine/base/Event.h"
#include "engine/base/Record.h"
#include "engine/scene/Optional.h"

namespace Engine {

/// What a component beside the animator hears when a clip comes to one of its events.
class IAnimationEvents {
public:
  virtual ~IAnimationEvents() = default;
  virtual void OnAnimationEvent(const std::string& name) = 0;
};

/// Moves the parts below its object as the states of a controller say. Without a controller they stand as the template
/// has them.
///
/// Who casts while he walks goes on walking: the legs may have a state of their own, see AnimatorLegs.
///
/// Each frame takes at most one transition, the first that holds; it uses up its triggers, and the two states blend. A
/// trigger stays set until a transition uses it or the game takes it back. Events reach the component beside the
/// animator that is an `IAnimationEvents`, at most once a pass of the clip, however long the frame was.
class Animator : public Component {
public:
  float Speed = 1;
  bool FireEvents = true;
  /// Raised each time the parts have taken their pose, for whoever corrects it: a head that turns to somebody.
  Event<> PoseMade;

  RECORD(_controller, Speed)

  const AnimatorController* Controller() const { return _controller.Value(); }
  /// Starts the new controller from its beginning. None leaves the figure in its bind pose.
  void SetController(const AnimatorController* controller);

  // Parameters are known by AnimatorController::IdOf. One that the controller lacks is ignored.
  void Set(int parameter, float value);
  void SetTrigger(int parameter) { Set(parameter, 1); }
  void ResetTrigger(int parameter) { Set(parameter, 0); }

  /// The name of the present state; empty without a controller.
  const std::string& State() const;
  /// Goes to a state at once, at a share of its length. Events before that point are not raised.
  void Play(std::string_view state, float time = 0);

  /// Lets so many seconds pass and poses the figure. The frame does this by itself.
  void Advance(float seconds);

  /// Takes up the skeleton as it is now, sets every parameter back and begins with the start state.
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
  uint32_t _binding = 0;                    // counts the new beginnings
};

}  // namespace Engine
