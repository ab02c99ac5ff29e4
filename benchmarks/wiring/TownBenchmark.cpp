#include "Drawing.h"
#include "engine/assets/Assets.h"
#include "engine/physics/Physics.h"
#include "engine/platform/GraphicsContext.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"
#include "wiring/Classes.h"

namespace Wiring {
namespace {

using namespace Engine;

/// The town from above its square, looking over as much of it as one ever sees.
void Town(benchmark::State& state) {
  AddClasses();
  Assets::Open({"assets", "build/assets"});
  Physics::SetLayers(*Assets::Load<LayerSettings>("Configs/Layers"));
  GraphicsContext context;
  Graphics::Start({1280, 720}, false);
  Scenes::Load("Hub");
  while (Scenes::MainName() != "Hub") Frame::Run(0.02);
  Scenes::FindFirst<Camera>()->GetTransform().SetPose({0, 8, -16}, FromEuler({40, 0, 0}));
  MeasureDrawing(state);
  state.SetLabel("under 200 draws and 300,000 triangles");
  Scenes::Clear();
  Assets::Close();
  Graphics::Stop();
}
BENCHMARK(Town)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Wiring
