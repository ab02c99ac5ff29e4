#pragma once
#include "core/container/Container.h"
#include "core/context/User.h"
#include "engine/base/TypeName.h"
#include "engine/scene/Scenes.h"
#include "shared/data/Envelopes.h"
#include "world/spawn/PlayerSpawnService.h"

namespace Wiring {

/// The services of a context. They are built in list order, except that a dependency is built before the service that
/// needs it. So an earlier service receives an event first, and its widgets are drawn below those of later ones.
class FeatureList {
public:
  explicit FeatureList(Core::Container& container) : _container(container) {}

  /// A service that is built when the scene opens. It is resolved as TInterface, and as any type added with As.
  template <class T, class TInterface = T>
  auto Add() {
    if constexpr (std::is_same_v<TInterface, Features::World::PlayerSpawnService>) _hasHero = true;
    _build.push_back([](Core::Container& container) { container.Resolve<TInterface>(); });
    return AddOnDemand<T, TInterface>();
  }

  /// The same for a service that needs the hero. Without a PlayerSpawnService earlier in the list it is built only on
  /// demand.
  template <class T, class TInterface = T>
  auto AddForHero() {
    return _hasHero ? Add<T, TInterface>() : AddOnDemand<T, TInterface>();
  }

  /// The same for a testers' tool. For other players it is built only on demand.
  template <class T>
  auto AddForTester() {
    bool isTester = _container.Resolve<Core::User>().Type == Backend::Shared::Response::GetProfileResponse::Tester;
    return isTester ? AddForHero<T>() : AddOnDemand<T>();
  }

  /// A lazy service: built when it is first resolved.
  template <class T, class TInterface = T>
  auto AddOnDemand() {
    return _container.Register<T, TInterface>();
  }

  /// Registers a component of the scene as a service. Throws when the scene has none.
  template <class T, class TInterface = T>
  void AddFromScene() {
    T* component = Engine::Scenes::FindFirst<T>();
    if (!component) throw std::runtime_error("the scene has no " + Engine::FullName<T>());
    _container.RegisterInstance<T, TInterface>(*component);
  }

  /// Registers a value that services can take as a dependency.
  template <class T>
  void AddRecord(T record) {
    _container.RegisterInstance(std::move(record));
  }

  /// Builds the services. Call it when the list is complete.
  void Build() const {
    for (auto build : _build) build(_container);
  }

private:
  Core::Container& _container;
  std::vector<void (*)(Core::Container&)> _build;
  bool _hasHero = false;
};

}  // namespace Wiring
