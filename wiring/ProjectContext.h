#pragma once
#include "core/context/Context.h"
#include "core/context/ContextLoadingQueue.h"
#include "core/context/IContextSwitcher.h"
#include "core/context/LoadingScreen.h"
#include "engine/render/Camera.h"

namespace Wiring {

/// The root of the game. It holds the services that outlive every scene, lets the player log in, and leads from one
/// context to the next.
class ProjectContext : public Core::IContextSwitcher {
public:
  using ContextMaker = std::unique_ptr<Core::Context> (*)(Core::ContextType type, Core::Container& globalContainer,
                                                          Core::ContextParameters parameters);
  /// The context of a scene as the player knows it.
  static std::unique_ptr<Core::Context> MakeContext(Core::ContextType type, Core::Container& globalContainer,
                                                    Core::ContextParameters parameters);

  /// Begins the start-up. The first scene opens when the backend has answered. Tests may have scenes of their own.
  explicit ProjectContext(ContextMaker makeContext = &MakeContext);
  /// Ends the open context, all scenes, and then the services.
  ~ProjectContext() override;

  void SwitchContext(Core::ContextType type, Core::ContextParameters contextParameters) override;

  Core::Container& GetContainer() { return _container; }
  /// The context that is open or on its way, or none during the start-up.
  Core::Context* CurrentContext() { return _currentContext.get(); }

private:
  void MakeSwitchCamera();
  void RegisterServices();
  void RegisterBackend();
  void RunLoadingQueue();
  void OpenFirstContext();
  void LeaveContext();
  Engine::Task<> OpenContext(Core::ContextType type);
  void OnContextLoaded(Core::ContextType type);
  /// The way out of a scene that could not be opened.
  void OnContextFailed(Core::ContextType type, const std::string& failure);

  ContextMaker _makeContext;
  Core::Container _container;
  Core::ContextLoadingQueue _loadingQueue;
  std::optional<Core::LoadingScreen> _loadingScreen;    // of the start-up
  Engine::Handle<Engine::Camera> _contextSwitchCamera;  // keeps the screen black while no other one draws
  std::unique_ptr<Core::Context> _currentContext;
  bool _isBuilding = false;
  std::optional<std::pair<Core::ContextType, Core::ContextParameters>> _next;  // asked for by what is being built
  Engine::TaskHandle _opening;
  Engine::Tasks _tasks;
};

}  // namespace Wiring
