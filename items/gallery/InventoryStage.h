#pragma once
#include "backend/PlayerBackend.h"
#include "core/container/Container.h"
#include "ui/gallery/Gallery.h"

namespace Features::Items {

/// The hero, his mercenaries and his belongings with all that shows them, and no game around: for pictures of his
/// windows.
class InventoryStage {
public:
  explicit InventoryStage(UIBuilder::Gallery& gallery);
  ~InventoryStage() { _container.Dispose(); }

  template <class T>
  T& Get() {
    return _container.Resolve<T>();
  }

  /// A service that the stage does not have by itself.
  template <class T>
  T& Add() {
    _container.Register<T>();
    return Get<T>();
  }

  /// New things for the hero: he puts them on when he can.
  void Give(const Text& itemType, int64_t count = 1);
  /// One piece of found equipment of every kind and rarity, as long as there is room.
  void FillBag();
  /// How many may stand in the team.
  void SetPlaces(int count);
  /// Hires until so many mercenaries stand in the team.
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
