/*
 * Measures two costs of analytics: sending a dungeon start event through the real service, and
 * raising the world update while FpsAnalytics is attached to a stub service.
 */
#include "analytics/AnalyticsSdkService.h"
#include "analytics/EveningReport.h"
#include "analytics/FpsAnalytics.h"
#include "core/analytics/AnalyticsServiceStub.h"
#include "engine/platform/Application.h"
#include "engine/scene/Scenes.h"
#include "Measure.h"
#include "TemporaryFolder.h"

namespace Features::Analytics {
namespace {

/// What writing one analytics event costs the main thread.
void WriteEvent(benchmark::State& state) {
  TemporaryFolder folder;
  // The application gets the temporary folder as its user folder, so nothing is kept in a real
  // one.
  Application::Start({.Version = {}, .UserFolder = folder.Path});
  EveningReport report;
  AnalyticsSdkService service(report);
  for (auto _ : state) service.SendDungeonStartWeaponContentEvent(12, "sword");
  state.SetLabel("at most 5 us");
}
BENCHMARK(WriteEvent)->Unit(benchmark::kMicrosecond);

void FrameWithoutEvent(benchmark::State& state) {
  Core::AnalyticsServiceStub analyticsService;
  auto& worldUpdate = SceneObject::Make("World Update").Add<EngineWrappers::WorldUpdate>();
  FpsAnalytics analytics(worldUpdate, analyticsService);
  // The event is raised directly instead of running a frame, so no other frame work enters the
  // time.
  MeasureWithoutAllocations(state, [&] { worldUpdate.OnUpdate.Raise(); });
  Scenes::Clear();
}
BENCHMARK(FrameWithoutEvent);

}  // namespace
}  // namespace Features::Analytics
