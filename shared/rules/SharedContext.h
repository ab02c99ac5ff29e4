#pragma once
#include "core/container/Container.h"
#include "engine/base/Text.h"
#include "shared/rules/ISharedOperationHandler.h"

namespace Backend::Shared::Services {

/// The game rules for one player: all shared services, built over the profile, which they change in place. Constructing
/// them already changes it, for example by giving a new hero his first skills.
class SharedContext {
public:
  /// The container holds the profile's feature states, the callbacks queue and the logger; its parent holds the
  /// configuration.
  SharedContext(std::unique_ptr<Container> contextContainer, Text userId);

  const Text UserId;

  /// The one service that applies an operation, or null. Each service registers itself while it is built.
  template <class TOperation>
  ISharedOperationHandler<TOperation>* GetOperationHandler() const {
    auto handler = _sharedOperationHandlers.find(typeid(TOperation));
    return handler == _sharedOperationHandlers.end()
               ? nullptr
               : static_cast<ISharedOperationHandler<TOperation>*>(handler->second);
  }

  template <class TOperation>
  void RegisterHandler(ISharedOperationHandler<TOperation>& handler) {
    if (!_sharedOperationHandlers.emplace(typeid(TOperation), &handler).second)
      throw std::invalid_argument("an operation has two handlers");
  }

  template <class TService>
  TService& GetService() const {
    return _contextContainer->Resolve<TService>();
  }

  /// Lets another container resolve the shared services.
  void RegisterServicesIn(Container& container) const;

private:
  std::unique_ptr<Container> _contextContainer;
  std::unordered_map<std::type_index, void*> _sharedOperationHandlers;
};

template <class... TOperation>
Handles<TOperation...>::Handles(SharedContext& sharedContext) {
  (sharedContext.RegisterHandler<TOperation>(*this), ...);
}

}  // namespace Backend::Shared::Services
