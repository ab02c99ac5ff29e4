#pragma once
#include "core/context/Context.h"
#include "core/context/ContextLoadingQueue.h"
#include "core/context/IContextSwitcher.h"
#include "core/context/LoadingScreen.h"
#include "engine/render/Camera.h"

namespace Wiring {

/// The root of the game. It holds the services that outlive every scene, runs the login, and switches between contexts.
class ProjectContext : public Core::IContextSwitcher {
public:
  using ContextMaker = std::unique_ptr<Core::Context> (*)(Core::ContextType type, Core::Container& globalContainer,
                                                          Core::ContextParameters parameters);
  /// The default ContextMaker: creates the game's real contexts.
  static std::unique_ptr<Core::Context> MakeContext(Core::ContextType type, Core::Container& globalContainer,
                                                    Core::ContextParameters parameters);

  /// Begins the start-up. The first scene opens when the backend has answered. Tests may pass their own ContextMaker.
  explicit ProjectContext(ContextMaker makeContext = &MakeContext);
  /// Disposes of the open context, all scenes, and then the services.
  ~ProjectContext() override;

  void SwitchContext(Core::ContextType type, Core::ContextParameters contextParameters) override;

  Core::Container& GetContainer() { return _container; }
  /// The context that is open or loading, or null during the start-up.
  Core::Context* CurrentContext() { return _currentContext.get(); }

private:
  void MakeSwitchCamera();
  void RegisterServices();
  void RegisterBackend();
  void RunLoadingQueue();
  /// Online, the login waits until the server has what was done without a network: shows how many requests are left.
  void ShowUnsentRequests();
  void OpenFirstContext();
  void LeaveContext();
  Engine::Task<> OpenContext(Core::ContextType type);
  void OnContextLoaded(Core::ContextType type);
  /// Falls back to the town when a scene could not be opened, or shows an error if that scene was the town.
  void OnContextFailed(Core::ContextType type, const std::string& failure);

  ContextMaker _makeContext;
  Core::Container _container;
  Core::ContextLoadingQueue _loadingQueue;
  std::optional<Core::LoadingScreen> _loadingScreen;    // of the start-up
  Engine::Handle<Engine::Camera> _contextSwitchCamera;  // keeps the screen black between scenes
  std::unique_ptr<Core::Context> _currentContext;
  bool _isBuilding = false;
  std::optional<std::pair<Core::ContextType, Core::ContextParameters>> _next;  // a switch requested while building
  Engine::TaskHandle _opening;
  Engine::Subscriptions _subscriptions;
  Engine::Tasks _tasks;
};

}  // namespace Wiring
