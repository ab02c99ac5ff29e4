#pragma once
#include "backend/IBackendService.h"
#include "units/interaction/CustomInteractablesService.h"
#include "units/sound/SoundService.h"

namespace Features::Chests {

class ChestView;

/// Puts up chests. When the hero opens one, the rules decide what lies in it, and it comes out onto the ground.
class ChestsService {
public:
  ChestsService(Player::CustomInteractablesService& customInteractablesService,
                Network::IBackendService& backendService, Sounds::SoundService& soundService);

  /// Once for each chest, when its content is out.
  Event<> ChestOpened;

  /// The type says what may lie in it. Whoever wants to know of this one chest gives a function.
  void SpawnChest(const Text& chestType, Vector3 position, Quaternion rotation, std::function<void()> opened = {});

private:
  struct SpawnedChest {
    Text ChestType;
    Handle<ChestView> View;
    std::function<void()> Opened;
  };

  void Open(const Text& id);
  void DropLoot(const Text& id);

  Player::CustomInteractablesService& _customInteractablesService;
  Network::IBackendService& _backendService;
  Sounds::SoundService& _soundService;
  std::unordered_map<Text, SpawnedChest> _chests;  // by id, until they are open
  Subscriptions _subscriptions;
};

}  // namespace Features::Chests
