#include "engine/assets/Assets.h"
#include "engine/assets/StoredSettings.h"
#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Application.h"
#include "engine/platform/GraphicsContext.h"
#include "engine/platform/Screen.h"
#include "engine/render/Graphics.h"
#include "engine/ui/UserInterface.h"
#include "Measure.h"
#include "mercenaries/formation/MercenaryFormationWindowController.h"
#include "mercenaries/gallery/MercenariesStage.h"
#include "mercenaries/hud/MercenariesStatusService.h"
#include "TemporaryFolder.h"
#include "units/hero/UIJoystick.h"
#include "wiring/OpenedContent.h"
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
  Formation(int members, int owned) {
    Graphics::Start({1280, 720}, false);
    Screen::Set({1280, 720}, 160);
    _userInterface.emplace(Assets::Load<Font>("Fonts/Main"));
    _gallery.emplace(false);
    _stage.emplace(*_gallery, members);
    auto& rules = _stage->Get<MercenariesService>();
    while (int(rules.Mercenaries().size()) < owned) rules.AddMercenary("brawler", nullptr);
    _stage->Get<MercenaryFormationWindowController>();
  }
  ~Formation() {
    _stage.reset();
    _gallery.reset();
    Scenes::Clear();
    _userInterface.reset();
    Graphics::Stop();
  }

  void Open() { _stage->Get<MercenaryFormationWindowController>().ShowWindow(); }
  static void Close() {
    auto* window = Scenes::FindFirst<MercenaryFormationWindow>();
    window->GetTransform().Find("Panel/Close")->GetObject().Get<Button>().Clicked.Raise();
    RunFrames(30);
  }

private:
  OpenedContent _content;
  GraphicsContext _context;
  Input _input;
  std::optional<UserInterface> _userInterface;
  std::optional<UIBuilder::Gallery> _gallery;
  std::optional<MercenariesStage> _stage;
};

/// A frame with the hero and a mercenary on each place, up to the finished picture. The limit is for a processor that
/// draws.
void SevenFigures(benchmark::State& state) {
  Formation formation(6, 20);
  formation.Open();
  RunFrames(30);
  for (auto _ : state) {
    Frame::Run(0.02);
    Graphics::DrawFrame();
    benchmark::DoNotOptimize(Graphics::Read());
  }
  state.SetLabel("at most 16 ms");
}
BENCHMARK(SevenFigures)->Unit(benchmark::kMillisecond)->UseRealTime();

/// From the tap until everything stands in its place.
void OpeningWithAHundred(benchmark::State& state) {
  Formation formation(4, 100);
  formation.Open();
  formation.Close();
  for (auto _ : state) {
    formation.Open();
    Frame::Run(0.02);
    state.PauseTiming();
    formation.Close();
    state.ResumeTiming();
  }
  state.SetLabel("at most 20 ms");
}
BENCHMARK(OpeningWithAHundred)->Unit(benchmark::kMillisecond);

/// What the bars over the heads of a whole team do in each frame.
void BarsOfFour(benchmark::State& state) {
  TemporaryFolder user;
  Application::Start({"0.1", 1, user.Path});
  StoredSettings::Open(user.Path);
  OpenedContent content;
  Input input;
  UserInterface userInterface(Assets::Load<Font>("Fonts/Main"));
  ProjectContext game;
  while (!Scenes::FindFirst<Player::UIJoystick>()) RunFrames(1);
  auto& container = game.CurrentContext()->GetContainer();
  auto& backend = container.Resolve<Network::IBackendService>();
  auto& rules = container.Resolve<MercenariesService>();
  container.Resolve<Backend::Shared::Services::Inventory::PlayerInventoryService>().AddItemsOfTypeToPlayer("coin",
                                                                                                           10'000);
  for (int place = 0; place < 4; place++) {
    backend.ProcessSharedOperation(Backend::Shared::Operations::BuyMercenarySlotOperation{});
    Text id = rules.AddMercenary("brawler", nullptr);
    backend.ProcessSharedOperation(Backend::Shared::Operations::AddMercenaryToTeamOperation{id, place});
  }
  RunFrames(30);

  auto& world = SceneObject::Make("World").Add<EngineWrappers::WorldUpdate>();
  MercenariesStatusService bars(container.Resolve<Units::UnitsService>(), container.Resolve<Player::Party>(), world,
                                container.Resolve<Features::Camera::IGameCamera>(),
                                container.Resolve<UIBuilder::UIBuilderService>(),
                                container.Resolve<Core::ResourcesService>());
  if (rules.Team().size() != 4) state.SkipWithError("the team is not complete");
  MeasureWithoutAllocations(state, [&] { world.OnLateUpdate.Raise(); });
}
BENCHMARK(BarsOfFour)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Wiring
