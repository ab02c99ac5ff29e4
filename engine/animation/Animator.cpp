/*
 * Keeps a list of the enabled animators and advances them in the animation phase of each frame.
 * Advance moves the clocks of the running states, gathers the events they have passed, takes at
 * most one transition, writes the blended pose to the transforms and raises the gathered events
 * last. It relies on Rebind, which fills the parameter values and maps the bones of each clip to
 * slots in one list that all poses share. Transitions, jumps and rebinds go through Enter, which
 * sets up the fade and the legs.
 */
#include "engine/animation/Animator.h"

#include "engine/base/Guard.h"
#include "engine/base/Log.h"
#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Frame.h"

namespace Engine {
namespace {

/// The active animators, in the order in which they were enabled.
class Stage {
public:
  static Stage& Get() {
    static Stage stage;
    return stage;
  }

  void Add(Animator& animator) { _animators.push_back(&animator); }
  // Leaves a null in the slot instead of erasing it, so that the indexes in Run stay valid when an
  // event handler disables an animator. Run erases the nulls after its loop.
  void Remove(Animator& animator) { std::ranges::replace(_animators, &animator, static_cast<Animator*>(nullptr)); }

private:
  void Run() {
    // The count is taken before the loop, so an animator enabled during it waits for the next
    // frame. Access is by index because push_back may reallocate the list.
    for (size_t i = 0, count = _animators.size(); i < count; i++)  // an event may enable or disable others
      if (Animator* animator = _animators[i])
        Guard(animator->GetObject().Name(), [&] { animator->Advance(Clock::Delta()); });
    std::erase(_animators, nullptr);
  }

  std::vector<Animator*> _animators;
  FrameStep _step{Phase::Animation, "Animation", [this] { Run(); }};
};

/// The playback position of a state after so many seconds. A looping state wraps around; any other stays at its end.
float PlaceIn(const AnimatorState& state, double seconds) {
  // At 2.5 seconds a looping state of 1 second is at 0.5. A length of 0 must not reach fmod, which
  // would return NaN.
  if (state.Loop && state.Length > 0) seconds = std::fmod(seconds, state.Length);
  return static_cast<float>(std::min<double>(seconds, state.Length));
}

}  // namespace

DESCRIBE(Animator)

void Animator::Created() { Rebind(); }
void Animator::Enabled() { Stage::Get().Add(*this); }
void Animator::Disabled() { Stage::Get().Remove(*this); }

void Animator::SetController(const AnimatorController* controller) {
  _controller = controller;
  Rebind();
}

void Animator::Set(int parameter, float value) {
  // Without a controller _values is empty, so the loop does not touch the null controller.
  for (size_t i = 0; i < _values.size(); i++)
    if (_controller->Parameters[i].Id == parameter) _values[i] = value;
}

const std::string& Animator::State() const {
  static const std::string None;
  return _controller ? Now().Name : None;
}

void Animator::Rebind() {
  _binding++;
  // The old bones return to their bind pose before BindBones reads the transforms; otherwise a
  // half-played pose would become the new bind pose.
  for (Bone& bone : _bones)
    if (bone.Part) {
      bone.Part->SetLocalPose(bone.Bind.Position, bone.Bind.Rotation);
      bone.Part->SetLocalScale(bone.Bind.Scale);
    }
  _bones.clear();
  _places.clear();
  _events.clear();
  _values.clear();
  _fields.clear();
  _now = _legs = {};
  _legsShare = 0;
  if (!_controller) return;

  for (const AnimatorParameter& parameter : _controller->Parameters) _values.push_back(parameter.Default);
  BindBones();
  BindLegs();
  Enter(static_cast<int>(_controller->Start), 0);
  WritePose();
}

void Animator::BindBones() {
  std::unordered_map<std::string_view, Transform*> parts;
  // Parents are collected before their children and the first part of a name wins. A child with an
  // Animator of its own is left out with everything below it.
  auto collect = [&](auto& self, Transform& part) -> void {
    parts.try_emplace(part.GetObject().Name(), &part);
    for (Transform* child : part.Children())
      if (!child->GetObject().Find<Animator>()) self(self, *child);
  };
  collect(collect, GetTransform());

  // Gives each moved bone one slot in _bones, however many clips move it. If one clip moves Hips
  // and Spine, and another Spine and a Tail that the object lacks, the slots are Hips 0 and Spine
  // 1, and the places are {0, 1} and {1, -1}. The -1 keeps the places parallel to the clip's own
  // bones.
  std::unordered_map<std::string_view, int> known;
  for (const AnimatorState& state : _controller->States) {
    if (!state.Clip || _places.contains(state.Clip)) continue;
    std::vector<int>& places = _places[state.Clip];
    for (const BoneMotion& motion : state.Clip->Bones) {
      auto part = parts.find(motion.Bone);
      if (part == parts.end()) {
        places.push_back(-1);
        continue;
      }
      auto [place, isNew] = known.try_emplace(motion.Bone, static_cast<int>(_bones.size()));
      if (isNew) {
        Transform& bone = *part->second;
        _bones.push_back({bone, {bone.LocalPosition(), bone.LocalRotation(), bone.LocalScale()}});
      }
      places.push_back(place->second);
    }
  }
  _bindPose.clear();
  for (const Bone& bone : _bones) _bindPose.push_back(bone.Bind);
  _pose = _fadingPose = _bindPose;
}

void Animator::BindLegs() {
  const AnimatorLegs& legs = _controller->Legs;
  _legBones.clear();
  if (legs.State < 0) return;
  // Climbs from a bone towards the animator's object. Meeting the bone named Below, which may be
  // the starting bone itself, means upper body; reaching the animator's object first means legs.
  auto isAbove = [&](const Transform* part) {
    while (part && part != &GetTransform() && part->GetObject().Name() != legs.Below) part = part->Parent();
    return part && part != &GetTransform();
  };
  for (size_t i = 0; i < _bones.size(); i++)
    if (!isAbove(_bones[i].Part.Get())) _legBones.push_back(static_cast<int>(i));
}

void Animator::Play(std::string_view state, float time) {
  int place = _controller ? _controller->FindState(state) : -1;
  if (place < 0) return Log::WarnOnce(std::string(state), "{} has no state {}", GetObject().Name(), state);
  Enter(place, 0);
  // A time of 0.5 in a state of 2 seconds starts at second 1: an event at 0.25 is skipped, one at
  // 0.5 is raised by the next Advance.
  _now.Time = static_cast<double>(time) * Now().Length;
  _now.Passed = std::nextafter(_now.Time, -1.0);  // an event at exactly this time is still raised
}

void Animator::Enter(int state, float fade) {
  const AnimatorState& next = _controller->States[state];
  if (_now.State >= 0) {
    const AnimatorState& last = Now();
    if (!last.Exit.empty() && !_now.HasExited && last.Exit != next.Exit) _events.push_back(&last.Exit);
  }

  // When a fade is interrupted, the mixed pose on screen belongs to no single state, so it is
  // copied and held as the source of the new fade. Otherwise the state being left plays on while
  // it fades.
  _isFrozen = _faded < _fade;
  if (_isFrozen) _fadingPose = _pose;
  _before = _now;
  _fade = fade;
  _faded = 0;
  _now = {state};
  // The walk cycle keeps its phase when an upper-body state, such as a cast, begins or ends.
  const int walk = _controller->Legs.State;
  if (next.IsUpper && walk >= 0 && _before.State == walk) {
    _legs = _before;
    _legsShare = 1;
  } else if (state == walk && _legsShare > 0) {
    _now = _legs;
  }
  _fields.clear();
  for (const FieldMotion& motion : next.Fields) _fields.emplace_back(GetTransform(), motion);
}

float Animator::PaceOf(const Visit& visit) const {
  const AnimatorState& state = StateOf(visit);
  return state.Pace ? state.Speed * _values[*state.Pace] : state.Speed;
}

void Animator::Advance(float seconds) {
  if (!_controller) return;
  // Passed reaches the length only after the last events were collected, so none is lost by
  // stopping here. An unfinished fade or legs that still blend keep the animator running.
  bool isOver = Now().IsFinal && _now.Passed >= Now().Length && _faded >= _fade && _legsShare == 0;
  if (isOver) return;  // an optimisation: there can be many corpses
  float step = seconds * Speed;
  _now.Time += step * PaceOf(_now);
  _faded += step;
  if (_faded < _fade && !_isFrozen) _before.Time += step * PaceOf(_before);

  // The old state's events are collected before a transition can replace _now, and they set
  // HasExited, which the recovering conditions and Enter read.
  CollectEvents(_now);
  if (TakeTransition()) CollectEvents(_now);  // events at time 0 of the new state
  MoveLegs(seconds);
  WritePose();
  RaiseEvents();
}

void Animator::MoveLegs(float seconds) {
  constexpr float FadeSeconds = 0.15f;
  const AnimatorLegs& legs = _controller->Legs;
  if (legs.State < 0) return;
  bool areWalking = Now().IsUpper && _values[legs.While] != 0;
  if (!areWalking && _legsShare == 0) return;
  if (_legsShare == 0) _legs = {legs.State};
  // The share moves from 0 to 1 in 0.15 seconds, so a frame of 0.03 seconds changes it by 0.2.
  _legsShare = Clamp01(_legsShare + (areWalking ? seconds : -seconds) / FadeSeconds);
  if (_now.State == legs.State) {
    _legs = _now;
    return;
  }
  _legs.Time += seconds * PaceOf(_legs);  // without Speed: faster arms must not speed up the walk
  CollectEvents(_legs);
}

void Animator::CollectEvents(Visit& visit) {
  const AnimatorState& state = StateOf(visit);
  for (const ClipEvent& event : state.Events) {
    // For a loop, the event is moved to its latest occurrence. With a length of 1, an event at
    // 0.25 and a clock that went from 0.9 to 3.5, it lands on 3.25 and is raised once; 1.25 and
    // 2.25 are passed over.
    double at = static_cast<double>(event.Time) * state.Length;
    if (state.Loop && state.Length > 0)
      at += std::max(0.0, std::floor((visit.Time - at) / state.Length)) * state.Length;
    if (at <= visit.Passed || at > visit.Time) continue;
    _events.push_back(&event.Name);
    if (event.Name == state.Exit) visit.HasExited = true;
  }
  visit.Passed = visit.Time;
}

bool Animator::Holds(const AnimatorCondition& condition) const {
  using Kind = AnimatorCondition::Kind;
  auto isRecovering = [this] { return _now.HasExited && _now.Time < Now().Length; };
  switch (condition.Test) {
    case Kind::Set:
      return _values[condition.Parameter] != 0;
    case Kind::NotSet:
      return _values[condition.Parameter] == 0;
    case Kind::Above:
      return _values[condition.Parameter] > condition.Limit;
    case Kind::Below:
      return _values[condition.Parameter] < condition.Limit;
    case Kind::ClipEnded:
      return _now.Time >= Now().Length;
    case Kind::Recovering:
      return isRecovering();
    case Kind::NotRecovering:
      return !isRecovering();
  }
  return false;
}

bool Animator::TakeTransition() {
  if (Now().IsFinal) return false;
  for (const AnimatorTransition& transition : _controller->Transitions) {
    if (transition.From != AnimatorTransition::AnyState && transition.From != _now.State) continue;
    if (!std::ranges::all_of(transition.When, [&](auto& condition) { return Holds(condition); })) continue;
    // Triggers are reset only once all conditions hold, so a transition that fails on another
    // condition leaves them set. Plain flags keep their value.
    for (const AnimatorCondition& condition : transition.When)
      if (condition.Test == AnimatorCondition::Kind::Set && _controller->Parameters[condition.Parameter].IsTrigger)
        _values[condition.Parameter] = 0;
    Enter(transition.To, transition.Fade);
    return true;
  }
  return false;
}

void Animator::PoseOf(const Visit& visit, Pose& pose) {
  const AnimatorState& state = StateOf(visit);
  // Bones that this clip does not move stay in the bind pose, instead of keeping what another
  // state left in them.
  pose = _bindPose;
  if (state.Clip) Sample(*state.Clip, PlaceIn(state, visit.Time), _places[state.Clip], pose);
}

void Animator::WritePose() {
  PoseOf(_now, _pose);
  // After 0.1 seconds of a 0.25 second fade this is 0.4. A fade of 0 gives 1 without dividing.
  float blend = _faded < _fade ? _faded / _fade : 1;
  if (blend < 1) {
    if (!_isFrozen) PoseOf(_before, _fadingPose);
    BlendInto(_fadingPose, _pose, blend);
  }
  if (_legsShare > 0) {
    PoseOf(_legs, _legsPose);
    for (int bone : _legBones) _pose[bone] = Between(_pose[bone], _legsPose[bone], _legsShare);
  }
  for (size_t i = 0; i < _bones.size(); i++) {
    Transform* part = _bones[i].Part.Get();
    if (!part) continue;
    part->SetLocalPose(_pose[i].Position, _pose[i].Rotation);
    if (part->LocalScale() != _pose[i].Scale) part->SetLocalScale(_pose[i].Scale);
  }
  float share = Now().Length > 0 ? PlaceIn(Now(), _now.Time) / Now().Length : 1;
  for (MovedField& field : _fields) field.Write(share, blend);
  PoseMade.Raise();
}

void Animator::RaiseEvents() {
  if (_events.empty()) return;
  // The list is swapped out first because a handler may call Play, which can queue an exit event;
  // that one waits for the next frame. With FireEvents off, the events are dropped, not saved up.
  std::vector<const std::string*> events;
  events.swap(_events);
  uint32_t binding = _binding;
  auto* receiver = FireEvents ? GetObject().Find<IAnimationEvents>() : nullptr;
  for (const std::string* event : events)
    if (receiver && binding == _binding)  // a handler may have called Rebind
      Guard(*event, [&] { receiver->OnAnimationEvent(*event); });
  events.clear();
  if (_events.empty()) _events.swap(events);  // keeps its capacity
}

}  // namespace Engine
