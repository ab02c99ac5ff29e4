#pragma once
#include "wiring/GameHost.h"
#include "wiring/Options.h"
#include "wiring/ProjectContext.h"

namespace Wiring {

/// The running program: it starts what the command line asks for, and runs the main loop.
class Program {
public:
  explicit Program(const Options& options, ProjectContext::ContextMaker makeContext = &ProjectContext::MakeContext);
  ~Program();

  /// Runs until the player quits, or the time given by --seconds is up.
  void Run();

private:
  void Begin();
  static void Pause(bool isOn);
  /// Shows an error window when the game could not start.
  static void ShowFailure(const std::string& reason);

  const Options& _options;
  ProjectContext::ContextMaker _makeContext;
  GameHost _host;
  std::optional<ProjectContext> _game;
};

}  // namespace Wiring
