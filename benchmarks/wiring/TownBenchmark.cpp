#include "Drawing.h"
#include "engine/platform/GraphicsContext.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"
#include "wiring/OpenedContent.h"

namespace Wiring {
namespace {

using namespace Engine;

void Town(benchmark::State& state, Vector3 place, Vector3 turn, std::string_view limit) {
  OpenedContent content;
  GraphicsContext context;
  Graphics::Start({1280, 720}, false);
  Scenes::Load("Hub");
  while (Scenes::MainName() != "Hub") Frame::Run(0.02);
  Scenes::FindFirst<Camera>()->GetTransform().SetPose(place, FromEuler(turn));
  MeasureDrawing(state);
  state.SetLabel(std::string(limit));
  Scenes::Clear();
  Graphics::Stop();
}

/// From above its square, looking over as much of it as one ever sees.
BENCHMARK_CAPTURE(Town, Wide, {0, 8, -16}, {40, 0, 0}, "under 200 draws and 300,000 triangles")
    ->Unit(benchmark::kMillisecond);
/// As the player sees it, who may have no graphics card.
BENCHMARK_CAPTURE(Town, BehindTheHero, {4, 6.5f, 3.5f}, {50, 0, 0}, "under 33 ms where the processor draws")
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime();

}  // namespace
}  // namespace Wiring
