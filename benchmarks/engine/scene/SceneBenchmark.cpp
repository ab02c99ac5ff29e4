#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"
#include "Measure.h"

namespace Engine {
namespace {

struct Idle : Component {};

/// A frame in which nothing happens.
void IdleObjects(benchmark::State& state) {
  for (int i = 0; i < 5000; i++) SceneObject::Make("Idle").Add<Idle>();
  Frame::Run(0.02);
  MeasureWithoutAllocations(state, [] { Frame::Run(0.02); });
  Scenes::Clear();
}
BENCHMARK(IdleObjects);

}  // namespace
}  // namespace Engine
