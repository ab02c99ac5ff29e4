#include "Behaviour.h"

namespace Art {

namespace {

/// Collects the parts of the file. The order of the transitions is their importance.
class BehaviourWriter {
public:
  explicit BehaviourWriter(const Animator& motion) : _motion(motion) {}

  void Add(const Line& line) {
    std::string name = line.Word(1);
    bool isRest = line.Is("rest"), isMove = line.Is("move"), loops = isRest || isMove || line.Is("while");
    AddState(name, line, loops);
    if (isRest) {
      _rest = name;
    } else if (isMove) {
      float from = line.Number("above", -1);
      std::string pace = from < 0 ? "" : fmt::format(", \"moveSpeed > {}\"", from);
      _moves.push_back(fmt::format(R"("Walking"{})", pace));
      _moveStates.push_back(name);
      AddTransition(name, _rest, R"("!Walking")", 0.2f);
    } else if (line.Is("while")) {
      std::string flag = line.Text("flag", name);
      _parameters[flag] = "false";
      AddTransition(_rest, name, Quote(flag), 0.15f, _urgent);
      for (auto& move : _moveStates) AddTransition(move, name, Quote(flag), 0.15f, _urgent);
      AddTransition(name, _rest, fmt::format("\"!{}\"", flag), 0.25f);
    } else if (line.Is("on") || line.Is("death")) {
      std::string trigger = line.Text("trigger", name);
      _parameters[trigger] = "\"trigger\"";
      AddTransition("*", name, Quote(trigger), line.Number("fade", 0.1f), _urgent);
      if (line.Is("death")) return;  // nothing leads back but a new life
      if (_fights.contains(name)) AddTransition(name, _rest, "\"cancelAttack\"", 0.2f);
      AddTransition(name, _rest, "\"clip ended\"", 0.2f);
    } else {
      line.Fail("unknown in a behaviour");
    }
  }

  std::string Finish(const std::string& clipsPath) {
    for (size_t i = _moves.size(); i-- > 0;)  // the fastest pace is the last in the text and asked first
      for (auto& from : _moveStates)
        if (from != _moveStates[i]) AddTransition(from, _moveStates[i], _moves[i], 0.2f);
    for (size_t i = _moves.size(); i-- > 0;) AddTransition(_rest, _moveStates[i], _moves[i], 0.15f);
    std::vector<std::string> parameters;
    for (auto& [name, value] : _parameters) parameters.push_back(fmt::format("{}: {}", Quote(name), value));
    _urgent.insert(_urgent.end(), _transitions.begin(), _transitions.end());
    return fmt::format(
        "{{ \"clips\": {},\n  \"start\": {},\n  \"parameters\": {{ {} }},\n  \"states\": {{\n    {} }},\n"
        "  \"transitions\": [\n    {} ] }}\n",
        Quote(clipsPath), Quote(_rest), fmt::join(parameters, ", "), fmt::join(_states, ",\n    "),
        fmt::join(_urgent, ",\n    "));
  }

private:
  static std::string Quote(std::string_view text) { return fmt::format("\"{}\"", text); }

  void AddState(const std::string& name, const Line& line, bool loops) {
    std::string clipName = line.Text("clip", name);
    auto clip = std::ranges::find(_motion.Clips(), clipName, &Clip::Name);
    if (clip == _motion.Clips().end()) line.Fail(fmt::format("no clip \"{}\"", clipName));
    std::string state = fmt::format("{}: {{ \"clip\": {}", Quote(name), Quote(clipName));
    if (loops) state += ", \"loop\": true";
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
      state += ", \"exit\": \"AttackCompleteEvent\"";  // whoever attacks is free again, even when the blow is cut short
      _fights.insert(name);
    }
    if (!events.empty()) state += fmt::format(", \"events\": [{}]", fmt::join(events, ", "));
    _states.push_back(state + " }");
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
      {"Walking", "false"}, {"moveSpeed", "1.0"}, {"cancelAttack", "\"trigger\""}};
};

}  // namespace

std::string WriteBehaviour(const std::vector<Line>& lines, const std::string& clipsPath, const Animator& motion) {
  BehaviourWriter writer(motion);
  for (auto& line : lines)
    if (!line.Is("motion")) writer.Add(line);
  return writer.Finish(clipsPath);
}

}  // namespace Art
