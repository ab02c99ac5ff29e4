/*
 * Times three things: building a dungeon up to its minimap picture, raising one world update, and
 * drawing a crowd of skeletons in a room. Build first searches for the seed with the most rooms
 * and then visits that dungeon once per iteration, while Update and Fight share a scene that the
 * constructor of Playing sets up. The limits appear only as labels; nothing here compares a result
 * with them.
 */
#include "core/analytics/AnalyticsServiceStub.h"
#include "Drawing.h"
#include "DungeonScene.h"
#include "engine/assets/Assets.h"
#include "engine/platform/GraphicsContext.h"
#include "Measure.h"
#include "ui/camera/GameCameraStub.h"
#include "world/dungeon/DungeonMapService.h"
#include "world/map/MinimapPicture.h"
#include "world/map/MinimapService.h"

namespace Features::Dungeon {
namespace {

/// The time to build a dungeon: rooms, navigation mesh, plan and map. Uses the largest of 200 seeds.
class Building : public DungeonScene {
public:
  void Measure(benchmark::State& state, const Text& id, const char* limit) {
    GraphicsContext context;
    Graphics::Start({1280, 720}, false);
    const auto& configs = Get<DungeonGenerationConfigs>().Data;
    const auto& config = *std::ranges::find(configs, id, &DungeonGenerationConfig::Id);
    int largest = 0;
    size_t most = 0;
    // The strict comparison keeps the first seed on a tie: if seeds 0, 1 and 2 give 7, 9 and 9
    // rooms, largest is 1 and most is 9.
    for (int seed = 0; seed < 200; seed++)
      if (size_t count = DungeonLayout(config, seed).Rooms().size(); count > most) most = count, largest = seed;
    CurrentDungeonConfig dungeon{.Id = id, .Seed = largest};
    // Done before the loop, so that this reading does not count towards the first iteration.
    Visit(dungeon, [](auto&, auto&) {});  // reads the content
    for (auto _ : state) {
      auto start = std::chrono::steady_clock::now();
      Visit(dungeon, [&](const DungeonGeneratorService& rooms, auto&) {
        benchmark::DoNotOptimize(Minimap::RenderMinimap(DungeonMapService(rooms).Bounds(), 512));
        // Taken inside the callback, so whatever Visit does after the callback returns is left
        // out. UseManualTime below makes the benchmark use this value, in seconds, instead of its
        // own clock.
        state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
      });
    }
    state.counters["rooms"] = static_cast<double>(most);
    state.SetLabel(limit);
    Graphics::Stop();
  }
};

void Build(benchmark::State& state, const char* id, const char* limit) { Building().Measure(state, id, limit); }
BENCHMARK_CAPTURE(Build, Crypt, "crypt_3", "at most 120 ms")->UseManualTime()->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Build, Mine, "mine_4", "at most 250 ms")->UseManualTime()->Unit(benchmark::kMillisecond);

/// A hero in a dungeon with the map on his screen.
class Playing : public DungeonScene {
public:
  Playing() {
    // The container only refers to _analytics, which this object owns; the camera stub and the
    // dungeon config are moved into the container and kept there.
    _container.RegisterInstance<AnalyticsServiceStub, IAnalyticsService>(_analytics);
    _container.RegisterInstance(Camera::GameCameraStub()).As<Camera::IGameCamera>();
    _container.Register<UIBuilder::UIBuilderService>();
    _container.Register<DungeonMapService, Minimap::IMapService>();
    _container.Register<Minimap::MinimapExplorationService>();
    _container.Register<Minimap::MinimapService>();
    _container.RegisterInstance(CurrentDungeonConfig{.Id = "crypt_3", .Seed = 1});
    _container.Register<DungeonGeneratorService>();
    _container.Register<DungeonEnemySpawnService>();
    Get<Units::UnitsService>().Spawn("Hero", "Hero", Get<DungeonGeneratorService>().PlayerSpawnPoint().Position(), {});
    // The result is dropped: the call is there to have the service built, since registering alone
    // builds nothing.
    Get<DungeonEnemySpawnService>();
    Get<Minimap::MinimapService>();
    Run(0.1f);
  }
  void MeasureUpdate(benchmark::State& state) {
    MeasureWithoutAllocations(state, [&] { Get<EngineWrappers::WorldUpdate>().OnUpdate.Raise(); });
  }
  void MeasureFrame(benchmark::State& state) {
    GraphicsContext context;
    Graphics::Start({1280, 720}, false);
    Vector3 place = Get<DungeonGeneratorService>().MainBranch().Rooms[1]->View->GetTransform().Position();
    // A grid of 5 by 5, two units apart and centred on place: enemy 7 has column 2 and row 1, so
    // it stands at an offset of (0, 0, -2) with an angle of 280.
    for (int i = 0; i < 25; i++)
      Get<Units::UnitsService>().Spawn(fmt::format("enemy{}", i), "Skeleton",
                                       place + Vector3(i % 5 * 2 - 4, 0, i / 5 * 2 - 4), {0, i * 40.0f, 0});
    auto& camera = SceneObject::Make("Camera").Add<Engine::Camera>();
    camera.FieldOfView = 40;
    // From 9 up and 8 back, the slope to place is atan(9/8), about 48.4 degrees, so a pitch of 48
    // keeps the grid near the centre of the view.
    camera.GetTransform().SetPose(place + Vector3(0, 9, -8), FromEuler({48, 0, 0}));
    Run(0.1f);
    MeasureDrawing(state);
    state.SetLabel("at most 33 ms, 150 draws");
    Graphics::Stop();
  }

private:
  AnalyticsServiceStub _analytics;
};

void Update(benchmark::State& state) { Playing().MeasureUpdate(state); }
BENCHMARK(Update)->Unit(benchmark::kMicrosecond);

void Fight(benchmark::State& state) { Playing().MeasureFrame(state); }
// Real time also counts waiting, for example for the GPU, which CPU time would leave out.
BENCHMARK(Fight)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
}  // namespace Features::Dungeon
