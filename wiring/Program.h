#pragma once
#include "engine/input/Input.h"
#include "engine/platform/FolderLock.h"
#include "engine/platform/GraphicsContext.h"
#include "engine/platform/Window.h"
#include "engine/ui/UserInterface.h"
#include "wiring/OpenedContent.h"
#include "wiring/Options.h"
#include "wiring/ProjectContext.h"

namespace Wiring {

/// The running program: it opens the content and the machine, lets frames follow each other, and closes everything in
/// the opposite order.
class Program {
public:
  explicit Program(const Options& options, ProjectContext::ContextMaker makeContext = &ProjectContext::MakeContext);
  ~Program();

  /// Until the player leaves, or the command line's time is up.
  void Run();

private:
  /// Pictures leave it alone: somebody may be playing meanwhile.
  void OpenUserFolder();
  void OpenScreen();
  void Begin();
  static void Pause(bool isOn);
  /// In place of the game that could not begin.
  static void ShowFailure(const std::string& reason);

  const Options& _options;
  ProjectContext::ContextMaker _makeContext;
  std::optional<Engine::FolderLock> _userFolder;
  std::exception_ptr _refusal;                        // of the user folder
  std::unique_ptr<Engine::GraphicsContext> _context;  // for pictures
  std::unique_ptr<Engine::Window> _window;            // for players
  std::optional<OpenedContent> _content;
  std::optional<Engine::Input> _input;
  std::optional<Engine::UserInterface> _userInterface;
  std::optional<ProjectContext> _game;
};

}  // namespace Wiring
