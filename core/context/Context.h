#pragma once
#include "core/container/Container.h"
#include "core/context/ContextParameters.h"

namespace Core {

/// One scene with the services that live while it is open.
class Context {
public:
  Context(Container& globalContainer, ContextParameters parameters)
      : _container(std::make_unique<Container>(&globalContainer)), _parameters(std::move(parameters)) {}
  virtual ~Context();

  /// Loads the scene and builds the services, then calls back once.
  virtual void Load(std::function<void()> callback) = 0;

  /// Ends the work of the services. The memory goes at the end of the frame, after the scene's objects.
  virtual void Unload();

  Container& GetContainer() { return *_container; }

protected:
  const ContextParameters& Parameters() const { return _parameters; }

private:
  std::unique_ptr<Container> _container;
  ContextParameters _parameters;
};

}  // namespace Core
