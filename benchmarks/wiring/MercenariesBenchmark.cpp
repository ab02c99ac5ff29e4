/*
 * Times the mercenaries' formation window and the health bars of a team. The first two benchmarks
 * share a fixture without a world, where one renders the open window and the other opens it
 * repeatedly. The last one plays a real game until a team of four stands, then drives a separate
 * set of bars by hand, so that neither the game's frame nor its rendering is in the result.
 */
#include "engine/render/Graphics.h"
#include "Measure.h"
#include "mercenaries/formation/MercenaryFormationWindowController.h"
#include "mercenaries/gallery/MercenariesStage.h"
#include "mercenaries/hud/MercenariesStatusService.h"
#include "TemporaryFolder.h"
#include "units/hero/UIJoystick.h"
#include "wiring/GameHost.h"
#include "wiring/ProjectContext.h"

namespace Wiring {
namespace {

using namespace Features;
using namespace Features::Mercenaries;

void RunFrames(int count) {
  for (int i = 0; i < count; i++) Frame::Run(0.02);
}

/// The formation of a player with so many mercenaries, and no world behind it.
class Formation {
public:
  // The stage already comes with its members, so mercenaries are added just until the total
  // reaches `owned`: with 4 and 100, the loop fills up the rest.
  Formation(int members, int owned) {
    _gallery.emplace(false);
    _stage.emplace(*_gallery, members);
    auto& rules = _stage->Get<MercenariesService>();
    while (int(rules.Mercenaries().size()) < owned) rules.AddMercenary("brawler", nullptr);
    // Whatever the first request for the controller costs is paid here instead of in Open.
    _stage->Get<MercenaryFormationWindowController>();
  }

  void Open() { _stage->Get<MercenaryFormationWindowController>().ShowWindow(); }
  // Needs an open window, and runs 0.6 seconds of frames so that it is gone before the next Open.
  static void Close() {
    auto* window = Scenes::FindFirst<MercenaryFormationWindow>();
    window->GetTransform().Find("Panel/Close")->GetObject().Get<Button>().Clicked.Raise();
    RunFrames(30);
  }

private:
  // The host takes the folder's path, so the folder comes first and is destroyed last. It draws
  // offscreen because one benchmark reads the pixels back.
  TemporaryFolder _user;
  GameHost _host{{.UserFolder = _user.Path, .Output = GameHost::Display::Offscreen}};
  std::optional<UIBuilder::Gallery> _gallery;
  std::optional<MercenariesStage> _stage;
};

/// A rendered frame with the hero and a mercenary in each slot. The limit is for software rendering.
void SevenFigures(benchmark::State& state) {
  // Six members and the hero make the seven figures; the other mercenaries are merely owned.
  Formation formation(6, 20);
  formation.Open();
  RunFrames(30);
  Graphics::DrawFrame();  // the first frame compiles shaders
  for (auto _ : state) {
    Frame::Run(0.02);
    Graphics::DrawFrame();
    benchmark::DoNotOptimize(Graphics::Read());
  }
  state.SetLabel("at most 16 ms");
}
// Real time also counts the work of other threads, which this thread's CPU time would miss.
BENCHMARK(SevenFigures)->Unit(benchmark::kMillisecond)->UseRealTime();

/// From the tap until the layout is done.
void OpeningWithAHundred(benchmark::State& state) {
  Formation formation(4, 100);
  // Opens and closes once beforehand, so that first-time costs aren't measured.
  formation.Open();
  formation.Close();
  for (auto _ : state) {
    formation.Open();
    Frame::Run(0.02);
    // Closing runs 30 frames, which would outweigh the single frame being measured.
    state.PauseTiming();
    formation.Close();
    state.ResumeTiming();
  }
  state.SetLabel("at most 20 ms");
}
BENCHMARK(OpeningWithAHundred)->Unit(benchmark::kMillisecond);

/// The cost per frame of a whole team's health bars.
void BarsOfFour(benchmark::State& state) {
  TemporaryFolder user;
  GameHost host({.UserFolder = user.Path});
  ProjectContext game;
  while (!Scenes::FindFirst<Player::UIJoystick>()) RunFrames(1);
  auto& container = game.CurrentContext()->GetContainer();
  auto& backend = container.Resolve<Network::IBackendService>();
  auto& rules = container.Resolve<MercenariesService>();
  // The coins come before the loop, which buys a slot in each pass.
  container.Resolve<Backend::Shared::Services::Inventory::PlayerInventoryService>().AddItemsOfTypeToPlayer("coin",
                                                                                                           10'000);
  // In each pass the slot is bought before a mercenary is assigned to its place.
  for (int place = 0; place < 4; place++) {
    backend.ProcessSharedOperation(Backend::Shared::Operations::BuyMercenarySlotOperation{});
    Text id = rules.AddMercenary("brawler", nullptr);
    backend.ProcessSharedOperation(Backend::Shared::Operations::AddMercenaryToTeamOperation{id, place});
  }
  RunFrames(30);

  // A world update of its own, so that raising its event doesn't run what the game has attached to
  // its own one.
  auto& world = SceneObject::Make("World").Add<EngineWrappers::WorldUpdate>();
  MercenariesStatusService bars(container.Resolve<Units::UnitsService>(), container.Resolve<Player::Party>(), world,
                                container.Resolve<Features::Camera::IGameCamera>(),
                                container.Resolve<UIBuilder::UIBuilderService>(),
                                container.Resolve<Core::ResourcesService>());
  // With fewer members there would be fewer bars, and the result would look better than it is.
  if (rules.Team().size() != 4) state.SkipWithError("the team is not complete");
  // Raises the late update directly, without a frame of the game, so time and allocations are
  // those of its listeners.
  MeasureWithoutAllocations(state, [&] { world.OnLateUpdate.Raise(); });
}
BENCHMARK(BarsOfFour)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Wiring
