/*
 * Runs one use as a coroutine that drives a Channel every frame until the end time passes or the
 * caster's view is gone. ExtendUsage moves that end time, a member shared with the running loop,
 * and so keeps the use alive. Pose, speed bonus, sound and channel are tied to locals, so they are
 * undone however the coroutine ends.
 */
#include "skills/casting/ChannelledSkill.h"

#include "engine/base/AtEnd.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"

namespace Features::Player::Skills {

Task<> ChannelledSkill::Use(SkillUse use) {
  auto beginner = _kit.Caster(use);
  if (!beginner) co_return;
  ExtendUsage(use);
  _kit.PlaySoundAt(use.Config.CastSoundPath, use.CasterId);
  _kit.SetPose(use, _pose, true);
  AtEnd stand([&] { _kit.SetPose(use, _pose, false); });
  Units::TemporaryModificator faster = _kit.Raise(use.CasterId, StatId::MoveSpeed, use[SkillStatId::MoveSpeedUp]);
  Sounds::LoopSoundHandle sound = _kit.PlayLoopSound(use.Config.ImpactSoundPath, beginner->View.GetTransform());
  AtEnd quiet([&] { sound.Dispose(); });

  const Handle<Units::UnitReferenceContainer> figure = beginner->View;  // the parent of the effects
  std::unique_ptr<Channel> channel = Begin(use, *beginner);
  for (float nextStrike = 0; Clock::Time() < _completeTime;) {
    auto caster = _kit.Caster(use);
    if (!caster || figure.Get() != &caster->View) break;  // a unit respawned under the same id has a new view
    channel->Update(*caster);
    if (Clock::Time() >= nextStrike) {
      channel->Strike(*caster);
      // Counted from the current frame, so a slow frame delays the next strike and never causes
      // two at once.
      nextStrike = Clock::Time() + use.Config.Cooldown;
    }
    co_await NextFrame();
  }
}

void ChannelledSkill::ExtendUsage(const SkillUse& use) {
  constexpr float Grace = 0.1f;  // time for the next ExtendUsage to arrive
  // With a cooldown of 0.5, the use ends about 0.6 seconds after the last call.
  _completeTime = Clock::Time() + use.Config.Cooldown + Grace;
}

}  // namespace Features::Player::Skills
