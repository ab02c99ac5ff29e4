#include "skills/active/GhostWalkSkill.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "engine/tasks/Wait.h"

namespace Features::Player::Skills {

namespace {

/// Remembers how wide an agent was while it is thin. Several may want it thin at once: the last one restores it.
class ThinAgent : public Component {
public:
  void Begin(NavAgent& agent) {
    if (_count++ > 0) return;
    _radius = agent.Radius;
    _height = agent.Height;
    _priority = agent.AvoidancePriority;
    _quality = agent.AvoidanceQuality;
    agent.Radius = agent.Height = 0.0001f;
    agent.AvoidancePriority = 99;
    agent.AvoidanceQuality = AvoidanceQuality::None;
  }
  void End(NavAgent& agent) {
    if (--_count > 0) return;
    agent.Radius = _radius;
    agent.Height = _height;
    agent.AvoidancePriority = _priority;
    agent.AvoidanceQuality = _quality;
  }

private:
  int _count = 0;
  float _radius = 0, _height = 0;
  int _priority = 0;
  AvoidanceQuality _quality{};
};

}  // namespace

Task<> GhostWalkSkill::Use(SkillUse use) {
  use.Afterwards.Run(Slip(use));  // he fights on meanwhile
  co_return;
}

Task<> GhostWalkSkill::Slip(SkillUse use) {
  constexpr float Seconds = 5;
  auto caster = _kit.Caster(use);
  if (!caster) co_return;
  SceneObject& body = caster->View.GetObject();
  Handle<NavAgent> agent = caster->View.Agent();
  Handle<ThinAgent> thin = body.Find<ThinAgent>();
  if (!thin) thin = body.Add<ThinAgent>();
  thin->Begin(*agent);
  AtEnd restore([&] {
    if (thin && agent) thin->End(*agent);
  });
  co_await Delay(Seconds);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::GhostWalkSkill>;
