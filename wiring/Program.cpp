#include "wiring/Program.h"

#include <chrono>

#include "engine/assets/Assets.h"
#include "engine/assets/StoredSettings.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/platform/Application.h"
#include "engine/platform/Device.h"
#include "engine/platform/Screen.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Scenes.h"
#include "ui/sound/SoundSettings.h"
#include "wiring/KeyBindings.h"

namespace Wiring {

using namespace Engine;

namespace {
constexpr Vector2Int WindowSize{1280, 720};
}

Program::Program(const Options& options, ProjectContext::ContextMaker makeContext)
    : _options(options), _makeContext(makeContext) {
  Application::Start({"0.1", 1, options.User});
  Log::OpenFile((options.User / "log.txt").string());
  Log::Info("Version {} on {}, content in {}", Application::About().Version, Device::System(),
            options.Data.back().string());
  StoredSettings::Open(options.User);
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

void Program::OpenScreen() {
  if (_options.Picture) {
    Features::Sounds::SoundSettings::EnableSound = false;
    _context = std::make_unique<GraphicsContext>();
    Graphics::Start(_options.Picture->Size, false);
    return;
  }
  try {
    _window = std::make_unique<Window>("The Quiet Bell", WindowSize);
    Graphics::Start(WindowSize, true);
  } catch (const std::exception& failure) {
    // A run of known length may go on unseen: it is watched by its log.
    if (!_options.Seconds) throw std::runtime_error(fmt::format("{}. --picture draws without one.", failure.what()));
    Log::Info("{}: nothing will be drawn", failure.what());
  }
}

void Program::Run() {
  if (_options.Picture) return Core::Pictures::Draw(*_options.Picture);

  if (_options.Scene.empty())
    _game.emplace(_makeContext);
  else
    Scenes::Load(_options.Scene);
  using WallClock = std::chrono::steady_clock;
  auto last = WallClock::now();
  for (double elapsed = 0; !Application::IsQuitting() && elapsed < _options.Seconds.value_or(INFINITY);) {
    auto now = WallClock::now();
    double seconds = _options.Step.value_or(std::chrono::duration<float>(now - last).count());
    last = now;
    elapsed += seconds;
    Frame::Run(seconds);
    if (!_window) continue;
    Graphics::DrawFrame();
    _window->Show();
  }
}

Program::~Program() {
  _game.reset();
  Scenes::Clear();
  Frame::Settle();
  _userInterface.reset();
  _input.reset();
  if (Graphics::IsRunning()) Graphics::Stop();
}

}  // namespace Wiring
