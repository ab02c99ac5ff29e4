/*
 * Keeps a registry of named views and turns a picture order into a PNG file. Draw sets the screen
 * and the seed, lets Build create the content, runs simulation frames, places the camera and then
 * renders. Build tries a registered view first, then a scene, then a template.
 */
#include "core/pictures/Pictures.h"

#include "core/pictures/Stage.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TextureData.h"
#include "engine/base/Random.h"
#include "engine/platform/Screen.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/Canvas.h"

namespace Core {

namespace {

constexpr float StepSeconds = 0.02f;

std::map<std::string, std::function<void()>>& Views() {
  // Created at the first call, so views can be registered from static initialisers in other files.
  static std::map<std::string, std::function<void()>> views;
  return views;
}

uint64_t currentSeed = 1;

/// Opens a scene and waits until it is loaded.
void Open(const std::string& scene) {
  std::shared_ptr<const SceneLoad> load = Scenes::Load(scene);
  while (!load->IsDone()) Frame::Run(0);
}

/// Builds the named view, scene or template. Returns a stage when the result needs a camera.
std::optional<Stage> Build(const std::string& name) {
  if (auto view = Views().find(name); view != Views().end()) {
    view->second();
  } else if (name.starts_with("Scenes/")) {
    Open(name.substr(name.find('/') + 1));
  } else if (const ObjectTemplate* thing = Assets::Load<ObjectTemplate>(name)) {
    // Without a RectTransform the template is a 3D object and gets a stage; otherwise it is UI and
    // goes below a new canvas.
    if (!thing->Root().Find<RectTransform>()) return Stage(thing->Root());
    SceneObject::Make("Camera").Add<Camera>().ClearColor = ParseColor("#5b6b45");
    Instantiate(thing->Root(), SceneObject::Make("Canvas").Add<Canvas>().GetTransform());
  } else {
    throw std::runtime_error(fmt::format("There is no view, scene or template \"{}\"", name));
  }
  return {};
}

void PlaceCamera(const PictureOrder::Pose& pose) {
  Camera* camera = Scenes::FindFirst<Camera>();
  if (!camera) camera = &SceneObject::Make("Camera").Add<Camera>();
  camera->GetTransform().SetPose(pose.Position, FromEuler({pose.Pitch, pose.Yaw, 0}));
}

}  // namespace

void Pictures::Add(std::string name, std::function<void()> build) { Views()[std::move(name)] = std::move(build); }

std::vector<std::string> Pictures::Names() {
  std::vector<std::string> names;
  for (auto& [name, build] : Views()) names.push_back(name);
  return names;
}

// The returned Stage is dropped, so a template without a RectTransform gets a floor and light
// here, but no aimed camera.
void Pictures::Show(const std::string& name) { Build(name); }

uint64_t Pictures::Seed() { return currentSeed; }

void Pictures::Draw(const PictureOrder& order) {
  constexpr float DotsPerInch = 160;
  Screen::Set(order.Size, DotsPerInch);
  currentSeed = order.Seed;
  // Seeded before Build, because building may already draw random numbers.
  Random::Seed(order.Seed);
  std::optional<Stage> stage = Build(order.Name);
  // At least two frames: one in which the objects start, and one in which they are positioned.
  int steps = std::max(2, static_cast<int>(std::lround(order.At / StepSeconds)));
  // With At = 1 this runs 1 / 0.02 = 50 steps; with At = 0 it runs 2.
  for (int i = 0; i < steps; i++) Frame::Run(StepSeconds);
  // Aimed after the steps, so that the object is measured as it stands when drawn.
  if (stage) stage->AimCamera(static_cast<float>(order.Size.x) / static_cast<float>(order.Size.y));
  if (order.Camera) PlaceCamera(*order.Camera);
  Frame::Run(0);
  Graphics::DrawFrame();
  WritePng(Graphics::Read(), order.File);
}

}  // namespace Core
