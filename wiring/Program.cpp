#include "wiring/Program.h"

#include <chrono>

#include "core/helpers/CanvasBuilder.h"
#include "engine/assets/Assets.h"
#include "engine/assets/StoredSettings.h"
#include "engine/audio/SoundDevice.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/platform/Application.h"
#include "engine/platform/Device.h"
#include "engine/platform/Screen.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Clock.h"
#include "ui/dialogs/AcceptWindow.h"
#include "ui/sound/SoundSettings.h"
#include "wiring/KeyBindings.h"

namespace Wiring {

using namespace Engine;

namespace {
constexpr const char* Title = "The Quiet Bell";
constexpr Vector2Int WindowSize{1280, 720};
}  // namespace

Program::Program(const Options& options, ProjectContext::ContextMaker makeContext)
    : _options(options), _makeContext(makeContext) {
  Application::Start({"0.1", 1, options.User});
  Application::QuitOnSignals();
  if (!_options.Picture) OpenUserFolder();
  Log::Info("Version {} on {}, content in {}", Application::About().Version, Device::System(),
            options.Data.back().string());
  if (options.Seed) Random::Seed(*options.Seed);

  std::vector<std::filesystem::path> content = options.Data;
  content.push_back(content.back() / "../build/assets");
  _content.emplace(content);
  OpenScreen();
  Rendering::ApplyLevel(_options.Quality);  // the game chooses its own
  _input.emplace();
  _userInterface.emplace(Assets::Load<Font>("Fonts/Main"));
  _input->SetKeyFingers({DefaultKeyBindings(), &UserInterface::FindPoint});
}

void Program::OpenUserFolder() {
  try {
    _userFolder.emplace(_options.User);
    Log::OpenFile((_options.User / "log.txt").string());
    StoredSettings::Open(_options.User);
  } catch (const std::exception&) {
    _refusal = std::current_exception();  // there is no screen yet to say so on
  }
}

void Program::OpenScreen() {
  if (_options.Picture) {
    Features::Sounds::SoundSettings::EnableSound.Set(false);
    _context = std::make_unique<GraphicsContext>();
    Graphics::Start(_options.Picture->Size, false);
    return;
  }
  try {
    _window = std::make_unique<Window>(Title, WindowSize);
    Graphics::Start(WindowSize, true);
  } catch (const std::exception& failure) {
    // A run of known length may go on unseen: it is watched by its log.
    if (!_options.Seconds) throw std::runtime_error(fmt::format("{}. --picture draws without one.", failure.what()));
    Log::Info("{}: nothing will be drawn", failure.what());
  }
}

void Program::Run() {
  if (_options.Picture) return Core::Pictures::Draw(*_options.Picture);

  try {
    Begin();
  } catch (const std::exception& failure) {
    if (!_options.IsPlayed()) throw;
    Log::Error("{}", failure.what());
    ShowFailure(failure.what());
  }
  using WallClock = std::chrono::steady_clock;
  auto last = WallClock::now();
  bool isPaused = false;
  for (double elapsed = 0; !Application::IsQuitting() && elapsed < _options.Seconds.value_or(INFINITY);) {
    auto now = WallClock::now();
    double seconds = _options.Step.value_or(std::chrono::duration<float>(now - last).count());
    last = now;
    elapsed += seconds;
    Frame::Run(seconds);
    if (!_window) continue;
    Graphics::DrawFrame();
    _window->Show();
    if (isPaused != _window->IsPutAway()) Pause(isPaused = !isPaused);
  }
}

/// Nobody falls while the player isn't looking.
void Program::Pause(bool isOn) {
  Clock::SetTimeScale(isOn ? 0 : 1);
  SoundDevice::Pause(isOn);
}

void Program::Begin() {
  if (_refusal) std::rethrow_exception(_refusal);
  if (_options.Scene.empty())
    _game.emplace(_makeContext);
  else
    Scenes::Load(_options.Scene);
}

void Program::ShowFailure(const std::string& reason) {
  using Features::UniversalAccept::AcceptWindow;
  Scenes::Clear();
  SceneObject::Make("Eye").Add<Camera>();
  Canvas& canvas = Core::CanvasBuilder::BuildDefaultCanvas(0);
  const AcceptWindow* original = Assets::Load<AcceptWindow>("Prefabs/UI/Windows/AcceptWindow");
  if (!original) throw std::runtime_error(reason);
  Instantiate(*original, canvas.GetTransform())
      .Setup({.Title = Title, .Description = reason, .Accept = "Close", .OnAccept = &Application::Quit}, canvas);
}

Program::~Program() {
  Application::SetFocus(false);  // who closes the game turns to something else
  _game.reset();
  Scenes::Clear();
  Frame::Settle();
  _userInterface.reset();
  _input.reset();
  if (Graphics::IsRunning()) Graphics::Stop();
  StoredSettings::Close();
}

}  // namespace Wiring
