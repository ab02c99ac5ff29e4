#pragma once
#include "backend/IBackendService.h"
#include "units/interaction/CustomInteractablesService.h"
#include "units/sound/SoundService.h"

namespace Features::Chests {

class ChestView;

/// Spawns chests. When the hero opens one, the rules generate its loot, which drops to the ground.
class ChestsService {
public:
  ChestsService(Player::CustomInteractablesService& customInteractablesService,
                Network::IBackendService& backendService, Sounds::SoundService& soundService);

  /// Raised once for each chest, after its loot has dropped.
  Event<> ChestOpened;

  /// The type selects the possible loot. `opened` is an optional callback for this one chest.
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
