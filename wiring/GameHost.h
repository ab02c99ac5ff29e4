#pragma once
#include "engine/input/Input.h"
#include "engine/platform/FolderLock.h"
#include "engine/platform/GraphicsContext.h"
#include "engine/platform/Window.h"
#include "engine/ui/UserInterface.h"
#include "wiring/OpenedContent.h"

namespace Wiring {

/// Everything that a ProjectContext needs around it: the user folder, the content, the display, the input and the user
/// interface. The program, the tests and the benchmarks all start through it. It must outlive the game, and closes
/// everything in the opposite order.
class GameHost {
public:
  static constexpr const char* Title = "The Quiet Bell";

  enum class Display {
    None,
    Offscreen,
    Window,
    WindowOrNone,  // runs without rendering if no window can be opened
  };

  struct Settings {
    std::filesystem::path UserFolder;
    /// Whether to lock the user folder and keep log and settings in it. --picture doesn't, since the game may be
    /// running.
    bool OpensUserFolder = true;
    /// When several folders have a file with the same path, the first folder wins.
    std::vector<std::filesystem::path> Content = {"assets", "build/assets"};
    Display Output = Display::None;
    Engine::Vector2Int ScreenSize{1280, 720};
  };

  /// Throws when the content is missing or the display doesn't open.
  explicit GameHost(const Settings& settings);
  ~GameHost();

  /// Throws when the user folder could not be opened. The constructor doesn't, so that the program has a window in
  /// which to tell the player.
  void RequireUserFolder() const;

  /// Starts offscreen rendering, unless rendering has already started.
  void StartDrawing();
  /// Null without a window.
  Engine::Window* GetWindow() const { return _window.get(); }

private:
  void OpenUserFolder(const std::filesystem::path& folder);
  void OpenDisplay(Display display);

  std::optional<Engine::FolderLock> _userFolderLock;
  std::exception_ptr _userFolderError;
  std::optional<Engine::GraphicsContext> _offscreen;
  std::unique_ptr<Engine::Window> _window;
  std::optional<OpenedContent> _content;
  std::optional<Engine::Input> _input;
  std::optional<Engine::UserInterface> _userInterface;
};

}  // namespace Wiring
