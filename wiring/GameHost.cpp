/*
 * Brings up the program's surroundings in order and takes them down again: application data, user
 * folder, content, screen, display, input and user interface. A user folder that can't be opened
 * doesn't stop the start; the error is kept until RequireUserFolder throws it. Drawing starts with
 * a window, offscreen at once, or later through StartDrawing.
 */
#include "wiring/GameHost.h"

#include "engine/assets/Assets.h"
#include "engine/assets/StoredSettings.h"
#include "engine/base/Log.h"
#include "engine/platform/Application.h"
#include "engine/platform/Device.h"
#include "engine/platform/Screen.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Scenes.h"
#include "wiring/KeyBindings.h"

namespace Wiring {

using namespace Engine;

namespace {
constexpr const char* Version = GAME_VERSION;  // from CMakeLists.txt
constexpr int VersionCode = 1;
constexpr float DotsPerInch = 160;  // a window replaces it with that of its display
}  // namespace

GameHost::GameHost(const Settings& settings) {
  Application::Start({Version, VersionCode, settings.UserFolder});
  // Comes before the first log message, so that the message can reach the log file.
  if (settings.OpensUserFolder) OpenUserFolder(settings.UserFolder);
  std::vector<std::string> folders(settings.Content.begin(), settings.Content.end());
  Log::Info("Version {} on {}, content in {}", Version, Device::System(), fmt::join(folders, ", "));
  _content.emplace(settings.Content);
  // OpenDisplay reads this size for the window and for the graphics.
  Screen::Set(settings.ScreenSize, DotsPerInch);
  OpenDisplay(settings.Output);
  _input.emplace();
  _userInterface.emplace(Assets::Load<Font>("Fonts/Main"));
  _input->SetKeyFingers({DefaultKeyBindings(), &UserInterface::FindPoint});
}

GameHost::~GameHost() {
  // Scenes go first, while the interface, input and graphics that their objects may use still
  // exist.
  Scenes::Clear();
  Frame::Settle();
  _userInterface.reset();
  _input.reset();
  // Graphics may never have started, as with Display::None or after a failed window.
  if (Graphics::IsRunning()) Graphics::Stop();
  StoredSettings::Close();
}

void GameHost::OpenUserFolder(const std::filesystem::path& folder) {
  try {
    // The lock comes first: if it fails, neither the log nor the settings in that folder are
    // opened.
    _userFolderLock.emplace(folder);
    Log::OpenFile((folder / "log.txt").string());
    StoredSettings::Open(folder);
  } catch (const std::exception&) {
    _userFolderError = std::current_exception();
  }
}

void GameHost::RequireUserFolder() const {
  if (_userFolderError) std::rethrow_exception(_userFolderError);
}

void GameHost::OpenDisplay(Display display) {
  if (display == Display::None) return;
  if (display == Display::Offscreen) return StartDrawing();
  try {
    const Vector2Int size = Screen::Size();
    _window = std::make_unique<Window>(Title, size);
    Graphics::Start(size, true);
  } catch (const std::exception& failure) {
    // With Display::Window a failure is final; another display that tried a window goes on without
    // drawing.
    if (display == Display::Window)
      throw std::runtime_error(fmt::format("{}. --picture draws without one.", failure.what()));
    Log::Info("{}: nothing will be drawn", failure.what());
  }
}

void GameHost::StartDrawing() {
  // A repeated call keeps the drawing that is already running, be it to a window or offscreen.
  if (Graphics::IsRunning()) return;
  _offscreen.emplace();
  Graphics::Start(Screen::Size(), false);
}

}  // namespace Wiring
