/*
 * Times two drawing loads: updating and collecting 2,000 particles against a plain loop, and
 * drawing sixty skinned figures. The first only fills a DrawList, while the second starts Graphics
 * and draws through a camera. Both set up their objects before measuring, and clear the scene
 * before they close the assets.
 */
#include "Drawing.h"
#include "engine/assets/Model.h"
#include "engine/platform/GraphicsContext.h"
#include "engine/render/Camera.h"
#include "engine/render/frame/DrawList.h"
#include "engine/render/particles/ParticleSystem.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"
#include "Measure.h"

namespace Engine {
namespace {

/// 2,000 particles that fall and shrink, compared with a plain loop that moves as many points and writes their
/// vertices.
void Particles(benchmark::State& state) {
  constexpr int count = 2000;
  auto& system = SceneObject::Make("Smoke").Add<ParticleSystem>();
  // No steady rate, one burst of 2,000 and a lifetime of a million seconds keep the number of
  // particles the same throughout the measurement.
  system.Rate = 0;
  system.Bursts = {{0, count}};
  system.MaxParticles = count;
  system.StartLifetime = 1e6f;
  system.Gravity = 0.1f;
  system.SizeOverLife = Curve::Line(1, 0);
  // Gives the burst at time 0 its frame before anything is timed.
  Frame::Run(0.02);

  Assets::Open({"assets"});
  ShaderLibrary shaders(std::make_shared<int>());
  DrawList list(shaders);
  std::vector<std::pair<Vector3, Vector3>> points(count, {Vector3(0), Vector3(1)});
  std::vector<SpriteVertex> corners(count * 4);
  Compare(
      state, 3,
      [&] {
        Frame::Run(0.02);
        list.Begin(Matrix4(1), Frustum(Matrix4(1)));
        list.SetState({});
        system.Collect(list);
      },
      [&] {
        // Starts again at the front in every pass: 2,000 points with four corners each fill the
        // 8,000 vertices exactly.
        SpriteVertex* corner = corners.data();
        for (auto& [position, speed] : points) {
          position += speed * 0.02f;
          for (Vector2 side : {Vector2(-1, -1), Vector2(1, -1), Vector2(-1, 1), Vector2(1, 1)})
            *corner++ = {Vector4(position + Vector3(side, 0), 1), side, {255, 255, 255, 255}};
        }
        benchmark::DoNotOptimize(corners.data());
      },
      "loop");
  Scenes::Clear();
  Assets::Close();
}
BENCHMARK(Particles)->Unit(benchmark::kMicrosecond);

/// 60 skinned guards at 1280 by 720 pixels: one draw call for all of them, whatever the machine. The time limit is for
/// software rendering on eight idle cores, and holds for about this many triangles.
void SixtyFigures(benchmark::State& state) {
  Assets::Open({"build/assets", "assets"});
  GraphicsContext context;
  Graphics::Start({1280, 720}, false);
  const Mesh* mesh = Assets::Load<Mesh>("Models/Units/Guard");
  for (int i = 0; i < 60; i++) {
    SceneObject& figure = SceneObject::Make("Figure");
    // Six rows of ten, centred on x: figure 23 stands at x = 3 - 4.5 = -1.5 and z = 2.
    figure.GetTransform().SetPosition({i % 10 - 4.5f, 0, static_cast<float>(i / 10)});
    // The inverse of InverseBind places the bone in the model, and its fourth column is the bone's
    // position. All bones hang directly under the figure without rotation, and must exist before
    // BindTo is given the figure.
    for (const MeshBone& bone : mesh->Data().Bones)
      SceneObject::Make(bone.Name, &figure.GetTransform())
          .GetTransform()
          .SetPose(figure.GetTransform().Position() + Vector3(glm::inverse(bone.InverseBind)[3]), {1, 0, 0, 0});
    auto& skin = figure.Add<SkinnedMeshRenderer>();
    skin.SetMesh(mesh);
    skin.BindTo(figure.GetTransform());
  }
  auto& camera = SceneObject::Make("Camera").Add<Camera>();
  camera.GetTransform().SetPose({0, 6, -7}, FromEuler({35, 0, 0}));
  MeasureDrawing(state);
  state.SetLabel("at most 33 ms, 1 draws, 140000 triangles");
  // The renderers point to a mesh from Assets, so the scene goes first and Assets last. The
  // context outlives Graphics, as it is a local of the function.
  Scenes::Clear();
  Graphics::Stop();
  Assets::Close();
}
// Wall time, since this thread's CPU time would leave out work done on other threads.
BENCHMARK(SixtyFigures)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
}  // namespace Engine
