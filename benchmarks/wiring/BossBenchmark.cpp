/*
 * Times whole frames of a crowded boss fight. It waits for the boss's scene to replace the loading
 * screen, removes the hero's allies, lowers the boss's health and plays three minutes of game time
 * before measuring. One lambda runs both the long lead-in and the measured frames, so the hero is
 * healed in both.
 */
#include "core/context/LoadingScreenReferenceContainer.h"
#include "engine/scene/Scenes.h"
#include "Measure.h"
#include "TemporaryFolder.h"
#include "units/registry/UnitsService.h"
#include "wiring/contexts/UterusContext.h"
#include "wiring/GameHost.h"
#include "wiring/ProjectContext.h"
#include "world/boss/UterusBossSpawnService.h"

namespace Wiring {
namespace {

using namespace Engine;
using namespace Features;
using Units::RuntimeStatId;

// Ignores the requested type, so whichever context the game asks for, it gets this one.
std::unique_ptr<Core::Context> MakeHall(Core::ContextType, Core::Container& globalContainer,
                                        Core::ContextParameters parameters) {
  return std::make_unique<UterusContext>(globalContainer, std::move(parameters));
}

/// A frame of the boss's last stage without rendering, after three minutes in which the hero has only endured it.
void CrowdedHall(benchmark::State& state) {
  TemporaryFolder user;
  GameHost host({.UserFolder = user.Path});
  ProjectContext game(&MakeHall);
  while (Scenes::MainName() != "Uterus" || Scenes::FindFirst<Core::LoadingScreenReferenceContainer>()) Frame::Run(0.02);

  auto& services = game.CurrentContext()->GetContainer();
  auto& units = services.Resolve<Units::UnitsService>();
  // Walks a copy of the ids, so that despawning can't disturb the iteration.
  for (const Units::UnitId& id : std::vector(units.Units()))
    if (id != "Hero" && units.GetInfo(id).TeamId == units.GetInfo("Hero").TeamId) units.Despawn(id);
  const auto& bossId = services.Resolve<Bosses::UterusBossSpawnService>().BossUnitId();
  auto& boss = units.GetRuntimeStats(bossId)[RuntimeStatId::Health];
  boss.Set(0.3f * boss.MaxValue());
  // Health is refilled before each frame, so the hero would have to lose all of this within a
  // single frame to die.
  units.GetStats("Hero").AddModificator(Units::StatId::HealthMax, Units::ModificationType::Absolute, 1e5f);
  auto run = [&health = units.GetRuntimeStats("Hero")[RuntimeStatId::Health]] {
    health.Set(health.MaxValue());
    Frame::Run(0.02);
  };
  // About 9,000 frames of 0.02 seconds, run as fast as the machine can.
  for (float time = 0; time < 180; time += 0.02f) run();

  state.counters["enemies"] = double(units.Units().size() - 1);
  for (auto _ : state) run();
  state.SetLabel("at most 4 ms, 60 enemies");
}
BENCHMARK(CrowdedHall)->Iterations(500)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Wiring
