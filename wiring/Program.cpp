/*
 * Starts what the options ask for and drives it frame by frame. HostSettings translates the
 * options for the GameHost, which opens first; Run then draws a single picture and returns, or
 * calls Begin and enters the loop. If Begin throws in an interactive session, ShowFailure puts up
 * a window, and the same loop keeps it alive until the application quits.
 */
#include "wiring/Program.h"

#include <chrono>

#include "core/helpers/CanvasBuilder.h"
#include "engine/assets/Assets.h"
#include "engine/audio/SoundDevice.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/platform/Application.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Clock.h"
#include "ui/dialogs/AcceptWindow.h"
#include "ui/sound/SoundSettings.h"

namespace Wiring {

using namespace Engine;

namespace {

GameHost::Settings HostSettings(const Options& options) {
  GameHost::Settings settings{.UserFolder = options.User, .Content = options.Data};
  // With the default "assets" this adds "assets/../build/assets". It comes last, so a file in the
  // data folder wins over a built one.
  settings.Content.push_back(options.Data.back() / "../build/assets");
  if (options.Picture) {
    settings.OpensUserFolder = false;
    settings.Output = GameHost::Display::Offscreen;
    settings.ScreenSize = options.Picture->Size;
  } else {
    // A timed run may go without a window: it is checked through its log.
    settings.Output = options.Seconds ? GameHost::Display::WindowOrNone : GameHost::Display::Window;
  }
  return settings;
}

}  // namespace

// Keeps only a reference to the options, which must therefore outlive the program.
Program::Program(const Options& options, ProjectContext::ContextMaker makeContext)
    : _options(options), _makeContext(makeContext), _host(HostSettings(options)) {
  Application::QuitOnSignals();
  if (options.Seed) Random::Seed(*options.Seed);
  if (options.Picture) Features::Sounds::SoundSettings::EnableSound.Set(false);
  Rendering::ApplyLevel(options.Quality);  // the game later applies its own level
}

void Program::Run() {
  if (_options.Picture) return Core::Pictures::Draw(*_options.Picture);

  try {
    Begin();
  } catch (const std::exception& failure) {
    // Nobody would close a window in a timed run, so there the caller gets the exception.
    if (!_options.IsPlayed()) throw;
    Log::Error("{}", failure.what());
    ShowFailure(failure.what());
  }
  using WallClock = std::chrono::steady_clock;
  // Taken after Begin, so that the first frame doesn't count the loading time.
  auto last = WallClock::now();
  Window* window = _host.GetWindow();
  bool isPaused = false;
  for (double elapsed = 0; !Application::IsQuitting() && elapsed < _options.Seconds.value_or(INFINITY);) {
    auto now = WallClock::now();
    // With --step, elapsed adds up steps and not real time: --seconds 1 --step 0.25 runs four
    // frames, however long they take.
    double seconds = _options.Step.value_or(std::chrono::duration<float>(now - last).count());
    last = now;
    elapsed += seconds;
    Frame::Run(seconds);
    if (!window) continue;
    Graphics::DrawFrame();
    window->Show();
    if (isPaused != window->IsPutAway()) Pause(isPaused = !isPaused);
  }
}

/// Pauses game time and sound while the window is minimised.
void Program::Pause(bool isOn) {
  Clock::SetTimeScale(isOn ? 0 : 1);
  SoundDevice::Pause(isOn);
}

void Program::Begin() {
  // Checked here, inside Run's try block, so that a player can read the failure in the window.
  _host.RequireUserFolder();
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
      .Setup({.Title = GameHost::Title, .Description = reason, .Accept = "Close", .OnAccept = &Application::Quit},
             canvas);
}

// The body runs before the members go, so the game is still there to hear of it.
Program::~Program() {
  Application::SetFocus(false);  // quitting counts as losing focus, which analytics reports
}

}  // namespace Wiring
