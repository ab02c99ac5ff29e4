#pragma once
#include "engine/tasks/Frame.h"
#include "shared/data/Documents.h"
#include "wiring/GameHost.h"
#include "wiring/ProjectContext.h"

namespace Journey {

using namespace Engine;

constexpr float Step = 0.02f;  // seconds in a frame
constexpr float DotsPerInch = 160;

/// The whole game, headless: it runs as fast as the machine can, with a fixed time step. Given a folder for pictures,
/// it can also take screenshots.
class UnseenGame {
public:
  struct Options {
    std::filesystem::path User;      // where the game keeps the player's profile
    std::filesystem::path Pictures;  // empty: nothing is ever drawn
    uint64_t Seed = 1;
    std::vector<std::filesystem::path> Content = {"assets", "build/assets"};
  };
  explicit UnseenGame(const Options& options);

  void Run(float seconds);
  /// Called by Run for each frame. Replace it to pace or measure the frames.
  std::function<void()> RunFrame = [] { Frame::Run(Step); };
  void TakePicture(const std::string& name) const;

  /// The profile as the running game has it in memory, serialized. Only after the login.
  Backend::Bytes LiveProfile();
  /// Whether the backend has the same profile as the game, to the byte. Waits until it has received all operations.
  bool AgreesWithBackend();

  /// A service of the scene that is open.
  template <class T>
  T& Get() {
    return _game->CurrentContext()->GetContainer().Resolve<T>();
  }
  /// Whether a scene is open and can be seen.
  bool IsOpen();

private:
  std::filesystem::path _pictures;
  Wiring::GameHost _host;
  std::optional<Wiring::ProjectContext> _game;
};

}  // namespace Journey
