#include "Behaviour.h"

namespace Art {

namespace {

/// Collects the parts of the file. The order of the transitions is their priority.
class BehaviourWriter {
public:
  explicit BehaviourWriter(const Animator& motion) : _motion(motion) {}

  void Add(const Line& line) {
    std::string name = line.Word(1);
    if (line.Is("rest")) {
      AddState(name, line, "loop");
      _rest = name;
    } else if (line.Is("move")) {
      AddState(name, line, "loop");
      float from = line.Number("above", -1);
      std::string pace = from < 0 ? "" : fmt::format(", \"moveSpeed > {}\"", from);
      _moves.push_back(fmt::format(R"("Walking"{})", pace));
      _moveStates.push_back(name);
      AddTransition(name, _rest, R"("!Walking")", 0.2f);
    } else if (line.Is("while")) {
      AddState(name, line, "loop");
      std::string flag = line.Text("flag", name);
      _parameters[flag] = "false";
      AddTransition(_rest, name, Quote(flag), 0.15f, _urgent);
      for (auto& move : _moveStates) AddTransition(move, name, Quote(flag), 0.15f, _urgent);
      for (auto& fight : _fights) AddTransition(fight, name, Quote(flag) + R"(, "recovering")", 0.15f, _urgent);
      AddReturn(name, line, fmt::format("\"!{}\"", flag));
    } else if (line.Is("death")) {
      AddState(name, line, "final");
      AddTrigger(name, line, "");
    } else if (line.Is("on")) {
      AddState(name, line, "");
      // The next attack waits until this one has ended; walking does not.
      bool isFight = _fights.contains(name);
      AddTrigger(name, line, isFight ? R"(, "!recovering")" : "");
      if (isFight) {
        AddTransition(name, _rest, R"("cancelAttack", "!recovering")", 0.2f);
        for (auto& move : _moveStates) AddTransition(name, move, R"("Walking", "recovering")", 0.2f);
      }
      AddReturn(name, line, "\"clip ended\"");
    } else {
      line.Fail("unknown in a behaviour");
    }
  }

  std::string Finish(const std::string& clipsPath) {
    for (size_t i = _moves.size(); i-- > 0;)  // the fastest pace is last in the source and is tested first
      for (auto& from : _moveStates)
        if (from != _moveStates[i]) AddTransition(from, _moveStates[i], _moves[i], 0.2f);
    for (size_t i = _moves.size(); i-- > 0;) AddTransition(_rest, _moveStates[i], _moves[i], 0.15f);
    std::vector<std::string> parameters;
    for (auto& [name, value] : _parameters) parameters.push_back(fmt::format("{}: {}", Quote(name), value));
    std::string legs;
    if (!_moveStates.empty())
      legs = fmt::format(R"(
  "legs": {{ "state": {}, "while": "Walking", "below": "Spine" }},)",
                         Quote(_moveStates[0]));
    _urgent.insert(_urgent.end(), _transitions.begin(), _transitions.end());
    return fmt::format(
        "{{ \"clips\": {},\n  \"start\": {},\n  \"parameters\": {{ {} }},{}\n  \"states\": {{\n    {} }},\n"
        "  \"transitions\": [\n    {} ] }}\n",
        Quote(clipsPath), Quote(_rest), fmt::join(parameters, ", "), legs, fmt::join(_states, ",\n    "),
        fmt::join(_urgent, ",\n    "));
  }

private:
  static std::string Quote(std::string_view text) { return fmt::format("\"{}\"", text); }

  /// `kind` names a flag to set on the state, or is empty.
  void AddState(const std::string& name, const Line& line, const char* kind) {
    std::string clipName = line.Text("clip", name);
    auto clip = std::ranges::find(_motion.Clips(), clipName, &Clip::Name);
    if (clip == _motion.Clips().end()) line.Fail(fmt::format("no clip \"{}\"", clipName));
    std::string state = fmt::format("{}: {{ \"clip\": {}", Quote(name), Quote(clipName));
    if (*kind) state += fmt::format(", {}: true", Quote(kind));
    if (line.Has("upper")) state += R"(, "upper": true)";
    if (line.Is("move")) state += R"(, "pace": "moveSpeed")";
    if (line.Has("speed")) state += fmt::format(", \"speed\": {}", line.Number("speed", 1));
    std::vector<std::string> events;
    auto addEvent = [&](float time, std::string_view event) {
      events.push_back(fmt::format("[{:.3f}, {}]", time / clip->Length, Quote(event)));
    };
    auto addSound = [&](float time, std::string_view option) {
      if (std::string sound = line.Text(option, ""); !sound.empty()) addEvent(time, "Sounds/" + sound);
    };
    addSound(0, "sound");
    for (auto& [time, event] : clip->Events) {
      addEvent(time, event);
      if (event == "AttackHitEvent") addSound(time, "blow");
      if (event != "AttackCompleteEvent") continue;
      // The event also fires on exit, so an interrupted attack still frees the attacker.
      state += R"(, "pace": "attackSpeed", "exit": "AttackCompleteEvent")";
      _fights.insert(name);
    }
    if (!events.empty()) state += fmt::format(", \"events\": [{}]", fmt::join(events, ", "));
    _states.push_back(state + " }");
  }

  void AddTrigger(const std::string& name, const Line& line, const char* more) {
    std::string trigger = line.Text("trigger", name);
    _parameters[trigger] = "\"trigger\"";
    AddTransition("*", name, Quote(trigger) + more, line.Number("fade", 0.1f), _urgent);
  }

  /// Adds the transitions back to idle, or for an upper-body state to the walk that the legs have kept up.
  void AddReturn(const std::string& name, const Line& line, const std::string& when) {
    if (line.Has("upper"))
      for (auto& move : _moveStates) AddTransition(name, move, when + R"(, "Walking")", 0.2f);
    AddTransition(name, _rest, when, 0.2f);
  }

  void AddTransition(const std::string& from, const std::string& to, const std::string& when, float fade) {
    AddTransition(from, to, when, fade, _transitions);
  }
  static void AddTransition(const std::string& from, const std::string& to, const std::string& when, float fade,
                            std::vector<std::string>& list) {
    list.push_back(fmt::format("{{ \"from\": {}, \"to\": {}, \"when\": [{}], \"fade\": {} }}", Quote(from), Quote(to),
                               when, fade));
  }

  const Animator& _motion;
  std::string _rest;
  std::vector<std::string> _states, _urgent, _transitions, _moves, _moveStates;
  std::set<std::string> _fights;
  std::map<std::string, std::string> _parameters{
      {"Walking", "false"}, {"moveSpeed", "1.0"}, {"attackSpeed", "1.0"}, {"cancelAttack", "\"trigger\""}};
};

}  // namespace

std::string WriteBehaviour(const std::vector<Line>& lines, const std::string& clipsPath, const Animator& motion) {
  BehaviourWriter writer(motion);
  for (auto& line : lines)
    if (!line.Is("motion")) writer.Add(line);
  return writer.Finish(clipsPath);
}

}  // namespace Art
