/*
 * Turns the JSON text of a controller into the tables that the state machine runs on. Reader goes
 * through the document once and replaces the names of states and parameters by indexes as it meets
 * them, so whatever is referred to has to be parsed earlier: parameters, then states, then the
 * start state, legs and transitions. A missing member or an unknown name throws a JsonError. The
 * result owns its strings but only points to its clips, which must outlive it.
 */
#include "engine/animation/AnimatorController.h"

#include "engine/base/Json.h"
#include "engine/base/ReadNumber.h"
#include "engine/base/StableHash.h"

namespace Engine {
namespace {

/// Parses one controller, and resolves names against what it has parsed so far.
class Reader {
public:
  Reader(Json root, const ClipSource& clips) : _root(root), _clips(clips) {}

  // To be called once, as it moves the finished controller out of the reader.
  AnimatorController Read() {
    if (auto file = _root.Find("clips")) _file = file->AsText();
    if (auto parameters = _root.Find("parameters"))
      for (Json parameter : *parameters) ReadParameter(parameter);
    // Follows the parameters because "pace" names one of them. A state cannot be named by the
    // start, the legs or a transition until all states are in the list.
    for (Json state : Member(_root, "states")) ReadInside("states", [&] { ReadState(state); });
    _controller.Start = StateNamed(Member(_root, "start").AsText());
    if (auto legs = _root.Find("legs"))
      _controller.Legs = {static_cast<int>(StateNamed(Member(*legs, "state").AsText())),
                          ParameterNamed(Member(*legs, "while").AsText()), TextOf(*legs, "below")};
    if (auto transitions = _root.Find("transitions"))
      for (Json transition : *transitions) ReadInside("transitions", [&] { ReadTransition(transition); });
    return std::move(_controller);
  }

private:
  static Json Member(Json json, std::string_view name) {
    if (auto member = json.Find(name)) return *member;
    throw JsonError(fmt::format("\"{}\" is missing", name));
  }
  static float Number(Json json, std::string_view name, float otherwise) {
    auto member = json.Find(name);
    return member ? static_cast<float>(member->AsNumber()) : otherwise;
  }
  static bool Flag(Json json, std::string_view name) {
    auto member = json.Find(name);
    return member && member->AsFlag();
  }
  static std::string TextOf(Json json, std::string_view name) {
    auto member = json.Find(name);
    return member ? std::string(member->AsText()) : std::string();
  }
  void ReadParameter(Json json) {
    // The kind of the JSON value decides the kind of parameter: any text makes a trigger, which
    // starts at 0, a flag starts at 0 or 1, and a number is its own default.
    AnimatorParameter parameter{AnimatorController::IdOf(json.Name())};
    if (json.GetKind() == Json::Kind::Text)
      parameter.IsTrigger = true;
    else if (json.GetKind() == Json::Kind::Flag)
      parameter.Default = json.AsFlag();
    else
      parameter.Default = static_cast<float>(json.AsNumber());
    _controller.Parameters.push_back(parameter);
  }

  void ReadState(Json json) {
    AnimatorState state;
    state.Name = json.Name();
    if (std::string clip = TextOf(json, "clip"); !clip.empty()) {
      // With "clips" set to "Models/Human", the clip "Idle" is looked up as "Models/Human#Idle". A
      // name that already contains a '#' is passed on as it is.
      state.Clip = _clips(clip.find('#') == std::string::npos ? _file + "#" + clip : clip);
      if (!state.Clip) throw JsonError(fmt::format("{}: there is no clip {}", state.Name, clip));
      state.Length = state.Clip->Length;
    }
    // The clip's length is the fallback here, so an explicit "length" wins over it, and a state
    // with neither has length 0.
    state.Length = Number(json, "length", state.Length);
    state.Speed = Number(json, "speed", 1);
    state.Exit = TextOf(json, "exit");
    state.Loop = Flag(json, "loop");
    state.IsUpper = Flag(json, "upper");
    state.IsFinal = Flag(json, "final");
    if (std::string pace = TextOf(json, "pace"); !pace.empty()) state.Pace = ParameterNamed(pace);
    if (auto events = json.Find("events"))
      for (Json event : *events) {
        auto [time, name] = Pair(event);
        state.Events.push_back({static_cast<float>(time.AsNumber()), std::string(name.AsText())});
      }
    // A stable sort keeps events of the same time in the order of the file, which is also the
    // order in which they are raised.
    std::ranges::stable_sort(state.Events, {}, &ClipEvent::Time);
    if (auto fields = json.Find("fields"))
      for (Json field : *fields) state.Fields.push_back(ReadField(field));
    _controller.States.push_back(std::move(state));
  }

  FieldMotion ReadField(Json json) {
    FieldMotion motion{TextOf(json, "part"), std::string(Member(json, "field").AsText()), {}};
    for (Json key : Member(json, "keys")) {
      auto [time, value] = Pair(key);
      motion.Values.Keys.push_back({static_cast<float>(time.AsNumber()), static_cast<float>(value.AsNumber())});
    }
    return motion;
  }

  static std::pair<Json, Json> Pair(Json json) {
    if (json.Count() != 2) throw JsonError("two values in a list are expected");
    auto first = json.begin(), second = first;
    return {*first, *++second};
  }

  void ReadTransition(Json json) {
    AnimatorTransition transition;
    std::string_view from = Member(json, "from").AsText();
    transition.From = from == "*" ? AnimatorTransition::AnyState : static_cast<int>(StateNamed(from));
    transition.To = static_cast<int>(StateNamed(Member(json, "to").AsText()));
    transition.Fade = Number(json, "fade", 0);
    // The list must be present but may be empty; such a transition holds as soon as its "from"
    // state matches.
    for (Json condition : Member(json, "when")) transition.When.push_back(ReadCondition(condition.AsText()));
    _controller.Transitions.push_back(std::move(transition));
  }

  AnimatorCondition ReadCondition(std::string_view text) {
    using Kind = AnimatorCondition::Kind;
    // The fixed phrases are tested before parameter names. If "!recovering" came after the general
    // '!' case, it would be looked up as a parameter called "recovering".
    if (text == "clip ended") return {Kind::ClipEnded};
    if (text == "recovering") return {Kind::Recovering};
    if (text == "!recovering") return {Kind::NotRecovering};
    if (text.starts_with('!')) return {Kind::NotSet, ParameterNamed(text.substr(1))};
    size_t sign = text.find_first_of("<>");
    if (sign == std::string_view::npos) return {Kind::Set, ParameterNamed(text)};

    // In "moveSpeed > 0.1" the sign is at 10. The last character before it that is no space is at
    // 8, so the name is the first 9 characters; the limit starts at 12.
    std::string_view name = text.substr(0, text.find_last_not_of(' ', sign - 1) + 1);
    // With nothing after the sign the search returns npos, for which substr would throw
    // out_of_range. The min turns that into an empty text, left for ReadNumber to judge.
    std::string_view limit = text.substr(std::min(text.find_first_not_of(' ', sign + 1), text.size()));
    AnimatorCondition condition{text[sign] == '>' ? Kind::Above : Kind::Below, ParameterNamed(name)};
    auto number = ReadNumber<float>(limit);
    if (!number) throw JsonError(fmt::format("\"{}\" has no number to compare with", text));
    condition.Limit = *number;
    return condition;
  }

  size_t StateNamed(std::string_view name) const {
    int place = _controller.FindState(name);
    if (place < 0) throw JsonError(fmt::format("there is no state \"{}\"", name));
    return static_cast<size_t>(place);
  }

  // Compares hashed ids but returns the position in the list, so that the animator can index its
  // values directly while it tests conditions.
  size_t ParameterNamed(std::string_view name) const {
    auto found = std::ranges::find(_controller.Parameters, AnimatorController::IdOf(name), &AnimatorParameter::Id);
    if (found == _controller.Parameters.end()) throw JsonError(fmt::format("there is no parameter \"{}\"", name));
    return static_cast<size_t>(found - _controller.Parameters.begin());
  }

  Json _root;
  const ClipSource& _clips;
  std::string _file;
  AnimatorController _controller;
};

}  // namespace

// Of several states with the same name, the first is found.
int AnimatorController::FindState(std::string_view name) const {
  auto found = std::ranges::find(States, name, &AnimatorState::Name);
  return found == States.end() ? -1 : static_cast<int>(found - States.begin());
}

int AnimatorController::IdOf(std::string_view parameter) { return static_cast<int>(StableHash(parameter)); }

AnimatorController ParseAnimatorController(std::string_view text, const ClipSource& clips) {
  // The document is a local that lives until Read has returned, because the reader works on its
  // root.
  JsonDocument document(text);
  return Reader(document.Root(), clips).Read();
}

}  // namespace Engine
