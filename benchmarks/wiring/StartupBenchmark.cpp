#include <benchmark/benchmark.h>

#include <chrono>

#include "core/context/LoadingScreenReferenceContainer.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"
#include "TemporaryFolder.h"
#include "wiring/GameHost.h"
#include "wiring/ProjectContext.h"

namespace Wiring {
namespace {

using namespace Engine;

/// From nothing to the first frame of the hub, for a new player, without rendering. Runs once: only the first start of
/// a program is a cold one.
void ColdStart(benchmark::State& state) {
  using Clock = std::chrono::steady_clock;
  TemporaryFolder user;
  for (auto _ : state) {
    auto start = Clock::now(), last = start;
    auto note = [&](const char* part) {
      auto now = Clock::now();
      state.counters[part] = std::chrono::duration<double, std::milli>(now - last).count();
      last = now;
    };
    GameHost host({.UserFolder = user.Path});
    note("content_ms");
    ProjectContext game;
    note("login_ms");
    do Frame::Run(0.02);
    while (Scenes::FindFirst<Core::LoadingScreenReferenceContainer>());
    note("first_scene_ms");
    state.SetIterationTime(std::chrono::duration<double>(last - start).count());
  }
  state.SetLabel("at most 1000 ms");
}
BENCHMARK(ColdStart)->Iterations(1)->UseManualTime()->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Wiring
