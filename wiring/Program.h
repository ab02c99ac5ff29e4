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

  /// Until the player leaves, or the command line's time is up.
  void Run();

private:
  void Begin();
  static void Pause(bool isOn);
  /// In place of the game that could not begin.
  static void ShowFailure(const std::string& reason);

  const Options& _options;
  ProjectContext::ContextMaker _makeContext;
  GameHost _host;
  std::optional<ProjectContext> _game;
};

}  // namespace Wiring
