#pragma once
#include "backend/PlayerBackend.h"
#include "core/container/Container.h"
#include "ui/gallery/Gallery.h"

namespace Features::Items {

/// A gallery fixture for the hero's windows: the hero, his mercenaries, his inventory and the services that show them,
/// without the rest of the game.
class InventoryStage {
public:
  explicit InventoryStage(UIBuilder::Gallery& gallery);
  ~InventoryStage() { _container.Dispose(); }

  template <class T>
  T& Get() {
    return _container.Resolve<T>();
  }

  /// Registers and resolves an additional service.
  template <class T>
  T& Add() {
    _container.Register<T>();
    return Get<T>();
  }

  /// Gives the hero items; he equips them when he can.
  void Give(const Text& itemType, int64_t count = 1);
  /// One piece of found equipment of every kind and rarity, as long as there is room.
  void FillBag();
  /// Sets the number of team slots.
  void SetPlaces(int count);
  /// Hires mercenaries until the team has `count` members.
  void HireTeam(int count);

protected:
  /// For the services of further windows.
  Core::Container& Services() { return _container; }

private:
  /// The rules alone: nothing is stored.
  class Rules : public Network::PlayerBackend {
    void Process(const Network::PendingOperation& operation) override;
    void Send(Network::RequestType, Network::Bytes, ResponseHandler) override {}
  };

  void RegisterServices(UIBuilder::Gallery& gallery);

  Rules _backend;
  const std::shared_ptr<Backend::Shared::Data::UserProfile::SharedProfile> _profile;
  std::unique_ptr<Network::SharedContextFactory> _sharedContextFactory;
  Core::Container _container;
};

}  // namespace Features::Items
