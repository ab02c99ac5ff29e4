#pragma once
#include "core/resources/ResourcesService.h"
#include "shared/data/configs/PlayerConfigs.h"
#include "units/registry/UnitsService.h"

namespace Features::World {

/// Puts the hero into a scene when it is built: everything that needs him comes later. Each scene has its own idea of
/// where, as a class derived from this one.
class PlayerSpawnService {
public:
  using PlayerConfig = Network::Shared::Configs::Player::PlayerConfig;
  virtual ~PlayerSpawnService() = default;

protected:
  PlayerSpawnService(const PlayerConfig& playerConfig, Units::UnitsService& unitsService,
                     const Core::ResourcesService& resourcesService)
      : _playerConfig(playerConfig), _unitsService(unitsService), _resourcesService(resourcesService) {}

  /// On the ground near a point, with a light of his own. The rotation is in Euler angles.
  void SpawnPlayer(Vector3 position, Vector3 rotation);

private:
  const PlayerConfig& _playerConfig;
  Units::UnitsService& _unitsService;
  const Core::ResourcesService& _resourcesService;
};

}  // namespace Features::World
