/*
 * Casts one skill after another in a practice scene and keeps the longest frame, in this thread's
 * CPU time, as a single maximum over all of them. Each skill gets fresh targets, is learned, waits
 * a second, is cast and then has three seconds of frames to play out. The hero's skills are
 * cleared before the next one, so a cast is not mixed with skills learned earlier.
 */
#include "Measure.h"
#include "PracticeContext.h"
#include "skills/casting/SkillsService.h"
#include "TemporaryFolder.h"
#include "units/combat/DeathService.h"
#include "units/hero/UIJoystick.h"
#include "wiring/GameHost.h"

namespace Wiring {
namespace {

using namespace Engine;
using namespace Features::Player::Skills;
using Units::StatId;

/// The longest frame of each skill's first cast, without rendering, and a second after the hero has learned it.
void FirstCasts(benchmark::State& state) {
  TemporaryFolder user;
  GameHost host({.UserFolder = user.Path, .Content = {"tests/content", "assets", "build/assets"}});
  ProjectContext game(&PracticeContext::Make);
  auto wait = [](float seconds) {
    for (float time = 0; time < seconds; time += 0.02f) Frame::Run(0.02);
  };
  wait(1);
  game.SwitchContext(Core::ContextType::Hub, {});
  wait(1);
  while (Scenes::MainName() != "Practice" || !Scenes::FindFirst<Player::UIJoystick>()) wait(0.02f);

  auto& services = game.CurrentContext()->GetContainer();
  auto& units = services.Resolve<Units::UnitsService>();
  auto& skills = services.Resolve<SkillsService>();
  // The operation below needs this id to put the mercenary into the team, at place 0.
  Text friendId = services.Resolve<PracticeFight::MercenariesService>().AddMercenary("footman", nullptr);
  services.Resolve<Network::IBackendService>().ProcessSharedOperation(
      Backend::Shared::Operations::AddMercenaryToTeamOperation{friendId, 0});
  // The maximum is raised first, so that the mana set next fits within it.
  units.GetStats("Hero").AddModificator(Units::StatId::ManaMax, Units::ModificationType::Absolute, 1e5f);
  units.GetRuntimeStats("Hero")[Units::RuntimeStatId::Mana].Set(1e5f);
  skills.ClearSkills("Hero");
  double longest = 0;
  for (auto _ : state)
    for (const SkillConfig& skill : services.Resolve<SkillsConfig>().Data) {
      // Skips passive skills and those whose controller bears another skill's id.
      if (skill.Type != SkillType::Active || skill.SkillId != skill.ControllerId) continue;
      // Units left by the previous skill are replaced, so each cast meets two living imps and one
      // dead one.
      for (const char* unitId : {"a", "b", "corpse"}) {
        if (units.GetUnitSpawned(unitId)) units.Despawn(unitId);
        units.Spawn(unitId, "Imp", units.GetUnitInstance("Hero").Position() + Vector3(1, 0, 1), {});
      }
      services.Resolve<Death::DeathService>().KillUnit({{}, "corpse"});
      skills.AddSkill("Hero", skill.SkillId, 1);
      wait(1);
      // Holds the running cast, so it must outlive the frames below; it ends with this pass of the
      // loop.
      Tasks tasks;
      tasks.Run(skills.UseSkill("Hero", skill.SkillId));
      // About 150 frames. Each is clocked by itself, so one slow frame isn't averaged away.
      for (float time = 0; time < 3; time += 0.02f) {
        auto start = ThreadClock::now();
        Frame::Run(0.02);
        longest = std::max(longest, std::chrono::duration<double, std::milli>(ThreadClock::now() - start).count());
      }
      skills.ClearSkills("Hero");
    }
  state.counters["longest_ms"] = longest;
  state.SetLabel("at most 16 longest_ms");
}
BENCHMARK(FirstCasts)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Wiring
