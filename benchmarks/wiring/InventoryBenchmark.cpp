/*
 * Times the inventory window and the items lying in the world. Opening and dragging share a
 * fixture that sets up a host, a gallery and a stage with a filled bag, while the third benchmark
 * starts a whole game and counts its allocations as well. Input is simulated by raising the close
 * button's event and by moving a finger, and the frames run afterwards let the game react.
 */
#include "engine/base/Random.h"
#include "engine/scene/Scenes.h"
#include "items/bag/InventoryWindowController.h"
#include "items/gallery/InventoryStage.h"
#include "Measure.h"
#include "TemporaryFolder.h"
#include "units/hero/UIJoystick.h"
#include "wiring/GameHost.h"
#include "wiring/ProjectContext.h"

namespace Wiring {
namespace {

using namespace Features;

/// A game without rendering, and a hero with a full bag.
class FullBag {
public:
  FullBag() { Stage->FillBag(); }

  void Open() { Stage->Get<Items::Controllers::InventoryWindowController>().OpenInventoryWindow(); }
  // The window must be open, as the lookup's result is used directly. The 30 frames give the
  // closing 0.6 seconds to finish, so that the next opening starts from a closed window.
  static void Close() {
    auto* window = Scenes::FindFirst<Items::Views::InventoryWindow>();
    window->GetTransform().Find("Panel/Close")->GetObject().Get<Button>().Clicked.Raise();
    for (int i = 0; i < 30; i++) Frame::Run(0.02);
  }

private:
  // The order of these members matters: the host takes the folder's path and the stage takes the
  // gallery. They are built from top to bottom and destroyed in reverse.
  TemporaryFolder _user;
  GameHost _host{{.UserFolder = _user.Path, .ScreenSize = {1920, 1080}}};
  UIBuilder::Gallery _gallery{false};

public:
  std::optional<Items::InventoryStage> Stage{_gallery};
};

/// From the tap until the layout is done.
void Opening(benchmark::State& state) {
  FullBag bag;
  // One round in advance keeps the costs of the very first opening out of the measurement.
  bag.Open();
  bag.Close();
  for (auto _ : state) {
    bag.Open();
    Frame::Run(0.02);
    state.PauseTiming();
    bag.Close();
    state.ResumeTiming();
  }
  state.SetLabel("at most 10 ms");
}
BENCHMARK(Opening)->Unit(benchmark::kMillisecond);

/// A frame in which a dragged item moves over other cells, without rendering.
void Dragging(benchmark::State& state) {
  FullBag bag;
  bag.Open();
  for (int i = 0; i < 30; i++) Frame::Run(0.02);
  auto& grid = *Scenes::FindFirst<Items::Views::GridInventoryView>();
  Vector2 place = grid.GetObject().FindInChildren<Items::Views::InventoryItemWidget>()->GetTransform().Position();
  // Grabs the first item found; the frame after it lets the press arrive before the finger moves.
  Fingers::Down(Fingers::Source::Screen, 1, place);
  Frame::Run(0.02);
  Rect board = RectTransform::Of(grid.GetObject()).BoxOnScreen();
  for (auto _ : state) {
    // Scales random fractions to the board: 0.5 and 0.5 would be its centre.
    Fingers::Move(Fingers::Source::Screen, 1,
                  board.Min() + board.Size * Vector2(Random::Range(0.0f, 1.0f), Random::Range(0.0f, 1.0f)));
    Frame::Run(0.02);
  }
  Fingers::Up(Fingers::Source::Screen, 1, place);
  Frame::Run(0.02);
  state.SetLabel("at most 0.5 ms");
}
BENCHMARK(Dragging)->Unit(benchmark::kMillisecond);

/// The scene allocates now and then by itself; only allocations made in every frame show in its quietest second.
double AllocationsInTheQuietestSecond() {
  // Each second is 50 frames, so one allocation per frame gives at least 50 here, whereas one
  // every three seconds leaves some second at 0.
  int64_t least = INT64_MAX;
  for (int second = 0; second < 16; second++) {
    int64_t before = Allocations();
    for (int i = 0; i < 50; i++) Frame::Run(0.02);
    least = std::min(least, Allocations() - before);
  }
  return double(least);
}

/// A frame with 60 items on the ground around the hero.
void ThingsOnTheGround(benchmark::State& state) {
  TemporaryFolder user;
  GameHost host({.UserFolder = user.Path});
  {
    // The inner scope ends the game before the host that it runs on.
    ProjectContext game;
    while (!Scenes::FindFirst<Player::UIJoystick>()) Frame::Run(0.02);
    auto& container = game.CurrentContext()->GetContainer();
    auto hero = container.Resolve<Player::HeroUnitSelectionService>().Hero();
    Vector3 place = hero->Position();
    auto& items = container.Resolve<Backend::Shared::Services::Inventory::ItemsService>();
    auto& ground =
        container.Resolve<Backend::Shared::Services::Inventory::WorldInventoryService>().InventoryController();
    // All sixty share one position, 2 beside the hero on the x axis.
    for (int i = 0; i < 60; i++)
      ground.AddItem(Network::Shared::Configs::Items::Positions::DropPosition{{place.x + 2, place.y, place.z}, {}},
                     items.CreateItemInstance("plain_sword", 1));
    container.Resolve<Network::IBackendService>().ProcessSharedOperation(
        Backend::Shared::Operations::TakeItemOperation{"nothing"});
    // Counted in a run of its own before the timed loop, which adds nothing to the counter.
    state.counters["allocations"] = AllocationsInTheQuietestSecond();
    for (auto _ : state) Frame::Run(0.02);
  }
  state.SetLabel("at most 0 allocations");
}
BENCHMARK(ThingsOnTheGround)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Wiring
