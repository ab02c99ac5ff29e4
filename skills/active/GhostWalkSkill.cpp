/*
 * Lets the caster slip through others for a few seconds by shrinking his navigation agent. Use
 * ends at once, while Slip goes on in use.Afterwards and pairs each Begin with one End.
 * Overlapping uses find the same ThinUnit on the unit's object and so share its count and saved
 * values.
 */
#include "skills/active/GhostWalkSkill.h"

#include "core/container/Service.h"
#include "engine/base/AtEnd.h"
#include "engine/tasks/Wait.h"
#include "skills/effects/GhostLook.h"

namespace Features::Player::Skills {

namespace {

/// Shrinks a unit's navigation agent to nothing and gives it the ghost look. Reference-counted, because uses may
/// overlap: the last End restores the unit.
class ThinUnit : public Component {
public:
  void Begin(Units::UnitReferenceContainer& view) {
    // Only the first use may save the agent's values; a second would save the shrunken ones, and
    // End would restore those.
    if (_count++ > 0) return;
    _look.emplace(view);
    view.AnimatorProxy().ResetComplete().Subscribe(_changes, [&] { _look.emplace(view); });  // outfit changed
    NavAgent& agent = view.Agent();
    _radius = agent.Radius;
    _height = agent.Height;
    _priority = agent.AvoidancePriority;
    _quality = agent.AvoidanceQuality;
    agent.Radius = agent.Height = 0.0001f;
    agent.AvoidancePriority = 99;
    agent.AvoidanceQuality = AvoidanceQuality::None;
  }
  void End(NavAgent& agent) {
    // Casts at 0 and 3 seconds count 1, then 2; the end at 5 leaves 1, and the one at 8 restores
    // the unit.
    if (--_count > 0) return;
    // Ended before the look is dropped, so that no later outfit change can bring it back.
    _changes.End();
    _look.reset();
    agent.Radius = _radius;
    agent.Height = _height;
    agent.AvoidancePriority = _priority;
    agent.AvoidanceQuality = _quality;
  }

private:
  int _count = 0;
  std::optional<Views::GhostLook> _look;
  Subscriptions _changes;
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
  // Handles rather than references, as the view may be destroyed during the wait; the restoring
  // step tests both.
  Handle<Units::UnitReferenceContainer> view = caster->View;
  Handle<ThinUnit> thin = view->GetObject().Find<ThinUnit>();
  if (!thin) thin = view->GetObject().Add<ThinUnit>();
  thin->Begin(*view);
  AtEnd restore([&] {
    if (thin && view) thin->End(view->Agent());
  });
  co_await Delay(Seconds);
}

}  // namespace Features::Player::Skills

template struct Core::Service<Features::Player::Skills::GhostWalkSkill>;
