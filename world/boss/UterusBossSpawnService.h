#pragma once
#include "shared/data/configs/BossConfigs.h"
#include "shared/data/configs/SpawnConfigs.h"
#include "units/camera/CameraController.h"

namespace Features::Bosses {

using Network::Shared::Configs::Uterus::UterusBossConfig;
using Network::Shared::Configs::Uterus::UterusSpawnConfig;

/// Puts the boss into its hall, and lets it dissolve when it dies.
class UterusBossSpawnService {
public:
  UterusBossSpawnService(const UterusBossConfig& uterusBossConfig, const UterusSpawnConfig& uterusSpawnConfig,
                         Units::UnitsService& unitsService, Player::CameraController& cameraController);

  /// None when the level has no spawn point for the boss.
  const Units::UnitId& BossUnitId() const { return _bossUnitId; }

private:
  Task<> Dissolve();

  Units::UnitsService& _unitsService;
  Player::CameraController& _cameraController;
  Units::UnitId _bossUnitId;
  Subscriptions _subscriptions;
  Tasks _tasks;
};

}  // namespace Features::Bosses
