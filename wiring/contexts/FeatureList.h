#pragma once
#include "core/container/Container.h"
#include "core/context/User.h"
#include "engine/base/TypeName.h"
#include "engine/scene/Scenes.h"
#include "shared/data/Envelopes.h"
#include "world/spawn/PlayerSpawnService.h"

namespace Wiring {

/// The services of a context, to be read from top to bottom. They are built in this order, save those that another one
/// needs earlier: so the first in the list hears of an event first, and lies below the others on the screen.
class FeatureList {
public:
  explicit FeatureList(Core::Container& container) : _container(container) {}

  /// A service that is built when the scene opens. Others ask for it as a TInterface, and as what is added with As.
  template <class T, class TInterface = T>
  auto Add() {
    if constexpr (std::is_same_v<TInterface, Features::World::PlayerSpawnService>) _hasHero = true;
    _build.push_back([](Core::Container& container) { container.Resolve<TInterface>(); });
    return AddOnDemand<T, TInterface>();
  }

  /// The same for what needs the hero. A scene whose list has no PlayerSpawnService before it goes without.
  template <class T, class TInterface = T>
  auto AddForHero() {
    return _hasHero ? Add<T, TInterface>() : AddOnDemand<T, TInterface>();
  }

  /// The same for the tools of testers, which nobody else finds.
  template <class T>
  auto AddForTester() {
    bool isTester = _container.Resolve<Core::User>().Type == Backend::Shared::Response::GetProfileResponse::Tester;
    return isTester ? AddForHero<T>() : AddOnDemand<T>();
  }

  /// A service that is built when the first other one asks for it.
  template <class T, class TInterface = T>
  auto AddOnDemand() {
    return _container.Register<T, TInterface>();
  }

  /// A component that the scene brings along. Fails when it has none.
  template <class T, class TInterface = T>
  void AddFromScene() {
    T* component = Engine::Scenes::FindFirst<T>();
    if (!component) throw std::runtime_error("the scene has no " + Engine::FullName<T>());
    _container.RegisterInstance<T, TInterface>(*component);
  }

  /// A record for those services that ask for it.
  template <class T>
  void AddRecord(T record) {
    _container.RegisterInstance(std::move(record));
  }

  /// Builds them all, when the list is complete.
  void Build() const {
    for (auto build : _build) build(_container);
  }

private:
  Core::Container& _container;
  std::vector<void (*)(Core::Container&)> _build;
  bool _hasHero = false;
};

}  // namespace Wiring
