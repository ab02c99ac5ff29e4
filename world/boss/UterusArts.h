#pragma once
#include "shared/data/configs/BossConfigs.h"
#include "shared/data/configs/SpawnConfigs.h"
#include "units/combat/ProjectilesController.h"
#include "units/interaction/HeroUnitSelectionService.h"
#include "world/boss/UterusHandsService.h"
#include "world/boss/UterusPortalsService.h"

namespace Features::Bosses {

/// The effects of the boss's four abilities ("arts"). Its behaviour tree decides when to use them.
class UterusArts {
public:
  using PortalsConfig = Network::Shared::Configs::AI::UterusPortalsConfig;
  using HandsConfig = Network::Shared::Configs::AI::UterusHandsConfig;
  using UterusBossConfig = Network::Shared::Configs::Uterus::UterusBossConfig;
  using UterusSpawnConfig = Network::Shared::Configs::Uterus::UterusSpawnConfig;

  UterusArts(Player::ProjectilesController& projectilesController, UterusHandsService& uterusHandsService,
             UterusPortalsService& uterusPortalsService,
             const Player::HeroUnitSelectionService& heroUnitSelectionService,
             const Core::ResourcesService& resourcesService, const UterusBossConfig& uterusBossConfig,
             const UterusSpawnConfig& uterusSpawnConfig);

  /// Launches the projectiles of a UterusFireballConfig or a UterusFireWaveConfig, spread evenly over the half circle
  /// in front of the boss.
  template <class TFire>
  void ThrowFire(const Units::UnitInstance& boss, const TFire& fire);
  /// Sends hands to the hero, and others to both sides of him.
  void SendHands(const Units::UnitInstance& boss, const HandsConfig& hands);
  /// Opens `count` portals; `level` selects the enemies that they spawn.
  void OpenPortals(const PortalsConfig& portals, int32_t count, int32_t level);

private:
  Player::ProjectilesController& _projectilesController;
  UterusHandsService& _uterusHandsService;
  UterusPortalsService& _uterusPortalsService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  const Core::ResourcesService& _resourcesService;
  const UterusBossConfig& _uterusBossConfig;
  const UterusSpawnConfig& _uterusSpawnConfig;
};

}  // namespace Features::Bosses
