/*
 * Declares a spawn service whose whole work is done in its constructor: the base class spawns the
 * hero, and this class picks the place from two configs.
 */
#pragma once
#include "shared/data/configs/BossConfigs.h"
#include "world/spawn/PlayerSpawnService.h"
#include "world/spawn/SpawnPoints.h"

namespace Features::Bosses {

using Network::Shared::Configs::Uterus::UterusBossConfig;
using Network::Shared::Configs::Uterus::UterusSpawnConfig;

/// Puts the hero into the hall of the boss.
class UterusPlayerSpawnService : public World::PlayerSpawnService {
public:
  // Creating the service already spawns the hero, so `unitsService` has to be usable by then.
  UterusPlayerSpawnService(const PlayerConfig& playerConfig, Units::UnitsService& unitsService,
                           const Core::ResourcesService& resourcesService, const UterusBossConfig& uterusBossConfig,
                           const UterusSpawnConfig& uterusSpawnConfig);
};

}  // namespace Features::Bosses
