#pragma once
#include "core/container/Container.h"
#include "core/context/ContextParameters.h"
#include "core/context/LoadingScreen.h"
#include "engine/tasks/Task.h"

namespace Core {

/// One scene with the services that live while it is open. It is opened in two steps, behind one loading screen.
class Context {
public:
  Context(Container& globalContainer, ContextParameters parameters)
      : _container(std::make_unique<Container>(&globalContainer)), _parameters(std::move(parameters)) {}
  virtual ~Context();

  /// Completes when the scene is loaded. Stopping the task abandons the scene.
  virtual Task<LoadingScreen> LoadScene() = 0;

  /// Builds the services.
  virtual void BuildServices() = 0;

  /// Disposes the services. They are destroyed at the end of the frame, after the scene's objects.
  virtual void Unload();

  Container& GetContainer() { return *_container; }

protected:
  const ContextParameters& Parameters() const { return _parameters; }

private:
  std::unique_ptr<Container> _container;
  ContextParameters _parameters;
};

}  // namespace Core
