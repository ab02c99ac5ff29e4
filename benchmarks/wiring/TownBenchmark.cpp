#include "Drawing.h"
#include "engine/assets/Model.h"
#include "engine/base/Random.h"
#include "engine/platform/Application.h"
#include "engine/platform/GraphicsContext.h"
#include "engine/platform/Screen.h"
#include "engine/platform/Window.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"
#include "Measure.h"
#include "rendering/environment/InstancedRenderer.h"
#include "rendering/GraphicsService.h"
#include "wiring/OpenedContent.h"

namespace Wiring {
namespace {

using namespace Engine;

/// The town, seen by its camera from a place.
class OpenTown {
public:
  enum class Surface { None, Window };

  OpenTown(Vector3 place, Vector3 turn, Surface surface = Surface::None) {
    if (surface == Surface::Window)
      Window = std::make_unique<Engine::Window>("Town", Vector2Int(1280, 720));
    else
      _context = std::make_unique<GraphicsContext>();
    Graphics::Start({1280, 720}, surface == Surface::Window);
    Screen::Set({1280, 720}, 96);
    Scenes::Load("Hub");
    while (Scenes::MainName() != "Hub") Frame::Run(0.02);
    Eye = Scenes::FindFirst<Camera>();
    Eye->GetTransform().SetPose(place, FromEuler(turn));
  }
  ~OpenTown() {
    Scenes::Clear();
    Graphics::Stop();
    Rendering::ApplyLevel(Rendering::GraphicsLevel::High);
  }

  static void Draw() {
    Graphics::DrawFrame();
    benchmark::DoNotOptimize(Graphics::Read());
  }
  /// Applies a graphics level to the camera.
  void SetLevel(Rendering::GraphicsLevel level) {
    Rendering::ApplyLevel(level);
    Frame::Run(0);
  }

  Camera* Eye = nullptr;
  std::unique_ptr<Engine::Window> Window;

private:
  OpenedContent _content;
  std::unique_ptr<GraphicsContext> _context;
};

constexpr Vector3 HerosPlace{4, 6.5f, 3.5f}, HerosTurn{50, 0, 0};

void Town(benchmark::State& state, Vector3 place, Vector3 turn, std::string_view limit) {
  OpenTown town(place, turn);
  MeasureDrawing(state);
  state.SetLabel(std::string(limit));
}

/// From above its square, looking over as much of it as one ever sees.
BENCHMARK_CAPTURE(Town, Wide, {0, 8, -16}, {40, 0, 0}, "at most 200 draws, 300000 triangles")
    ->Unit(benchmark::kMillisecond);
/// From the game's camera. The player may have no GPU, so the limit is for software rendering.
BENCHMARK_CAPTURE(Town, BehindTheHero, HerosPlace, HerosTurn, "at most 33 ms")
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime();

/// The same in a window, including presenting the frame.
void TownInAWindow(benchmark::State& state) {
  Application::SetTargetFrameRate(1000);  // so that the frame rate is not capped
  OpenTown town(HerosPlace, HerosTurn, OpenTown::Surface::Window);
  Graphics::DrawFrame();  // the first frame compiles shaders
  for (auto _ : state) {
    Graphics::DrawFrame();
    town.Window->Show();
  }
  state.SetLabel("at most 33 ms");
}
BENCHMARK(TownInAWindow)->Unit(benchmark::kMillisecond)->UseRealTime();

/// A new player's post-processing chain, compared with a frame without it.
void ChainOfANewPlayer(benchmark::State& state) {
  OpenTown town(HerosPlace, HerosTurn);
  Rendering::GraphicsService graphics(SceneObject::Make("World").Add<Features::EngineWrappers::WorldUpdate>());
  Frame::Run(0);
  auto draw = [&](bool hasChain) {
    town.Eye->ChainEnabled = hasChain;
    town.Draw();
  };
  draw(true);
  draw(false);
  Compare(
      state, 1.1, [&] { draw(true); }, [&] { draw(false); }, "frame_without");
}
BENCHMARK(ChainOfANewPlayer)->Unit(benchmark::kMillisecond)->UseRealTime();

/// Each graphics level compared with the next higher one.
void Levels(benchmark::State& state, Rendering::GraphicsLevel level, Rendering::GraphicsLevel higher) {
  OpenTown town(HerosPlace, HerosTurn);
  auto draw = [&](Rendering::GraphicsLevel drawn) {
    town.SetLevel(drawn);
    town.Draw();
  };
  draw(level);
  draw(higher);
  Compare(
      state, 1, [&] { draw(level); }, [&] { draw(higher); }, "higher_level");
}
BENCHMARK_CAPTURE(Levels, Low, Rendering::GraphicsLevel::Low, Rendering::GraphicsLevel::Medium)->UseRealTime();
BENCHMARK_CAPTURE(Levels, Medium, Rendering::GraphicsLevel::Medium, Rendering::GraphicsLevel::High)->UseRealTime();

/// This thread's CPU time for the work, in milliseconds.
double MeasureThread(const std::function<void()>& work) {
  auto start = ThreadClock::now();
  work();
  return std::chrono::duration<double, std::milli>(ThreadClock::now() - start).count();
}

/// 20,000 tufts besides those that grow in town. With software rendering, the driver transforms their vertices on this
/// thread too.
void Grass(benchmark::State& state) {
  OpenTown town(HerosPlace, HerosTurn);
  Rendering::InstancedRendererChunk tufts;
  tufts.Mesh = Assets::Load<Mesh>("Models/World/Grass#Body");
  tufts.Material = std::make_shared<Material>("RPG/Grass");
  std::vector<Rendering::InstancedRenderer*> squares;
  for (int square = 0; square < 36; square++) {  // ten metres wide, as the art tool cuts them
    Vector3 corner(static_cast<float>(square % 6) * 10 - 30, 0, static_cast<float>(square / 6) * 10 - 30);
    tufts.Instances.clear();
    for (int i = 0; i < 20000 / 36; i++)
      for (float number : {corner.x + Random::Range(0.f, 10.f), 0.f, corner.z + Random::Range(0.f, 10.f),
                           Random::Range(0.f, 360.f), 1.f, 1.f})
        tufts.Instances.push_back(number);
    squares.push_back(&SceneObject::Make("Grass").Add<Rendering::InstancedRenderer>());
    squares.back()->SetChunks({tufts});
  }
  auto draw = [&](bool hasGrass) {
    for (auto* square : squares) square->SetEnabled(hasGrass);
    town.Draw();
  };
  draw(true);
  draw(false);
  Compare(
      state, 1.1, [&] { draw(true); }, [&] { draw(false); }, "frame_without");
  // The difference is a tenth of either time, and smaller than their noise. Noise only adds time, so the fastest tenth
  // of the frames is compared.
  constexpr int frames = 300;
  std::vector<double> with, without;
  for (int i = 0; i < frames; i++) {
    with.push_back(MeasureThread([&] { draw(true); }));
    without.push_back(MeasureThread([&] { draw(false); }));
  }
  std::ranges::sort(with);
  std::ranges::sort(without);
  state.counters["own_thread_ms"] = with[frames / 10] - without[frames / 10];
  state.SetLabel("at most 1.1 times_the_frame_without, 0.8 own_thread_ms");
}
BENCHMARK(Grass)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(80);

}  // namespace
}  // namespace Wiring
