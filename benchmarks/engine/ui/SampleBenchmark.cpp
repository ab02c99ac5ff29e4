/*
 * Times the posing of sixty figures against a step of a crowd with as many agents, and the drawing
 * of the whole sample scene. Both make a SampleContent before they load anything from Assets. Only
 * the scene benchmark needs a graphics context and a user interface.
 */
#include "Drawing.h"
#include "engine/animation/Animator.h"
#include "engine/assets/Model.h"
#include "engine/navigation/Crowd.h"
#include "engine/platform/GraphicsContext.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/UserInterface.h"
#include "Measure.h"
#include "PillaredGround.h"
#include "sample/SampleContent.h"

namespace Sample {
namespace {

using namespace Engine;

/// Posing 60 figures that crossfade between clips, compared with updating their crowd.
void Poses(benchmark::State& state) {
  constexpr int count = 60;
  constexpr float seconds = 0.02f;
  SampleContent content;
  // The transition has no condition and a fade of 1e9, so the figures leave Stand and are still
  // between both clips when the measurement ends. Each pose therefore has two clips to blend.
  AnimatorController controller = ParseAnimatorController(
      R"({ "start": "Stand", "states": { "Stand": { "clip": "Motions/Human#Idle", "loop": true },
                                         "Run": { "clip": "Motions/Human#Running", "loop": true } },
           "transitions": [{ "from": "Stand", "to": "Run", "when": [], "fade": 1e9 }] })",
      [](const std::string& clip) { return Assets::Load<AnimationClip>(clip); });

  Random::Seed(1);
  NavMesh mesh(MakeGround(48), {});
  Crowd crowd;
  std::vector<std::unique_ptr<CrowdAgent>> agents;
  std::vector<Animator*> figures;
  const SceneObject& guard = Assets::Load<ObjectTemplate>("Models/Units/Guard")->Root();
  for (int i = 0; i < count; i++) {
    crowd.Add(*agents.emplace_back(std::make_unique<CrowdAgent>()));
    agents.back()->Enter(mesh, Somewhere(), 2);
    SceneObject& figure = Instantiate(guard);
    // Adds an Animator only if the guard's template brings none.
    figures.push_back(figure.Find<Animator>() ? figure.Find<Animator>() : &figure.Add<Animator>());
    figures.back()->SetController(&controller);
  }
  int frame = 0;
  Compare(
      state, 0.5,
      [&] {
        for (Animator* figure : figures) figure->Advance(seconds);
      },
      [&] {
        // Agent 7 gets a destination at frames 7 and 157, which is every three seconds at 0.02 s a
        // frame. Remainders from 60 on move no agent.
        for (int i = frame++ % 150; i < count; i += 150) agents[i]->SetDestination(Somewhere());
        crowd.Step(seconds);
      },
      "crowd");
}
BENCHMARK(Poses)->Unit(benchmark::kMicrosecond)->MinTime(2);

/// The sample scene with its UI, three seconds after its start.
void SampleScene(benchmark::State& state) {
  SampleContent content;
  GraphicsContext context;
  Graphics::Start({1280, 720}, false);
  {
    // The inner block ends the user interface before Graphics stops.
    UserInterface userInterface(Assets::Load<Font>("Fonts/Main"));
    Scenes::Load("Sample");
    // 150 frames of 0.02 s are the three seconds.
    for (int i = 0; i < 150; i++) Frame::Run(0.02);
    MeasureDrawing(state);
    state.SetLabel("at most 200 draws, 300000 triangles");
    // Cleared inside the block, so the scene's objects go while the user interface still exists.
    Scenes::Clear();
  }
  Graphics::Stop();
}
BENCHMARK(SampleScene)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Sample
