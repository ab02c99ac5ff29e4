#include "engine/assets/AssetFiles.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasMesh.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/TextLabel.h"
#include "engine/ui/layout/LineLayout.h"
#include "Measure.h"

namespace Engine {
namespace {

/// A frame in which nothing changes, on a canvas with a list of 250 rows with an image and a text each. Nothing may be
/// laid out, shaped or rebuilt.
void StillCanvas(benchmark::State& state) {
  std::unique_ptr<Font> font = Font::Read(AssetFiles({"build/assets"}), "Fonts/Main");
  TextLabel::SetDefaultFont(font.get());
  auto& canvas = SceneObject::Make("Canvas").Add<Canvas>();
  auto& list = SceneObject::Make("List", &canvas.GetTransform()).Add<ColumnLayout>();
  for (int i = 0; i < 250; i++) {
    SceneObject& row = SceneObject::Make("Row", &list.GetTransform());
    row.Add<Image>();
    SceneObject::Make("Label", &row.GetTransform()).Add<TextLabel>().Text = fmt::format("Row {}", i);
  }
  CanvasMesh mesh;
  auto show = [&] {
    Layout::Update();
    mesh.Update(canvas.GetRect());
  };
  show();
  uint64_t before = Layout::Count() + mesh.Triangles().Revision;
  MeasureWithoutAllocations(state, show);
  state.counters["built_anew"] = static_cast<double>(Layout::Count() + mesh.Triangles().Revision - before);
  state.SetLabel("at most 0 allocations, 0 built_anew");
  Scenes::Clear();
  TextLabel::SetDefaultFont(nullptr);
}
BENCHMARK(StillCanvas)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Engine
