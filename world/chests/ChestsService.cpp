/*
 * Manages chests from spawning to loot. `SpawnChest` registers an interactable and remembers its
 * type and callback under a new id. An interaction with that id starts the lid animation, and the
 * view's `ContentOut` event leads to `DropLoot`, which asks the backend for the loot and then
 * notifies listeners.
 */
#include "world/chests/ChestsService.h"

#include "core/container/Service.h"
#include "engine/base/Random.h"
#include "shared/data/NetworkTypesExtensions.h"
#include "shared/data/Operations.h"
#include "world/chests/ChestView.h"

namespace Features::Chests {

ChestsService::ChestsService(Player::CustomInteractablesService& customInteractablesService,
                             Network::IBackendService& backendService, Sounds::SoundService& soundService)
    : _customInteractablesService(customInteractablesService),
      _backendService(backendService),
      _soundService(soundService) {
  customInteractablesService.Interacted.Subscribe(_subscriptions, [this](const Text& id, const Text&) { Open(id); });
}

void ChestsService::SpawnChest(const Text& chestType, Vector3 position, Quaternion rotation,
                               std::function<void()> opened) {
  Text id = Random::Guid();
  _customInteractablesService.Add(id, "Chest", position, rotation);
  const auto* chest = _customInteractablesService.Find(id);
  if (chest) _chests.emplace(id, SpawnedChest{chestType, chest->View->GetObject().Get<ChestView>(), std::move(opened)});
}

void ChestsService::Open(const Text& id) {
  auto chest = _chests.find(id);
  if (chest == _chests.end()) return;  // something else, such as a portal
  // Stops being interactable at once, while its entry in `_chests` stays until the loot drops.
  _customInteractablesService.Remove(id);
  _soundService.PlaySound("Sounds/ChestOpen", chest->second.View->GetTransform().Position());
  // Subscribed before `Open`, so that the event can't be missed. The id is captured by value
  // because the animation goes on after this call.
  chest->second.View->ContentOut.Subscribe(_subscriptions, [this, id] { DropLoot(id); });
  chest->second.View->Open();
}

void ChestsService::DropLoot(const Text& id) {
  // Expects the entry to exist. Taking it out first lets the callbacks below spawn further chests
  // without disturbing this one.
  SpawnedChest chest = std::move(_chests.extract(id).mapped());
  const Transform& place = chest.View->GetTransform();
  _backendService.ProcessSharedOperation(Backend::Shared::Operations::OpenChestOperation{
      .ChestId = id,
      .ChestTypeId = chest.ChestType,
      .Position = Network::AsNetworkVector(place.Position()),
      .RotationEuler = Network::AsNetworkVector(ToEuler(place.Rotation()))});
  ChestOpened.Raise();
  if (chest.Opened) chest.Opened();
}

}  // namespace Features::Chests

template struct Core::Service<Features::Chests::ChestsService>;
