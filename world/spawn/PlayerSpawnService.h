#pragma once
#include "core/resources/ResourcesService.h"
#include "shared/data/configs/PlayerConfigs.h"
#include "units/registry/UnitsService.h"

namespace Features::World {

/// Spawns the hero while a scene is built, before every service that needs him. Each scene derives a class that chooses
/// the position.
class PlayerSpawnService {
public:
  using PlayerConfig = Network::Shared::Configs::Player::PlayerConfig;
  virtual ~PlayerSpawnService() = default;

protected:
  PlayerSpawnService(const PlayerConfig& playerConfig, Units::UnitsService& unitsService,
                     const Core::ResourcesService& resourcesService)
      : _playerConfig(playerConfig), _unitsService(unitsService), _resourcesService(resourcesService) {}

  /// Spawns him on the ground at a point, with his own light. The rotation is in Euler angles.
  void SpawnPlayer(Vector3 position, Vector3 rotation);

private:
  const PlayerConfig& _playerConfig;
  Units::UnitsService& _unitsService;
  const Core::ResourcesService& _resourcesService;
};

}  // namespace Features::World
