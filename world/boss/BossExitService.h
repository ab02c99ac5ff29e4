#pragma once
#include "backend/IBackendService.h"
#include "core/context/IContextSwitcher.h"
#include "shared/data/configs/BossConfigs.h"
#include "shared/data/configs/SpawnConfigs.h"
#include "units/interaction/HeroUnitSelectionService.h"

namespace Features::Bosses {

using Network::Shared::Configs::Uterus::UterusBossConfig;
using Network::Shared::Configs::Uterus::UterusSpawnConfig;

/// The exit of the boss's hall. It is open from the start; entering it completes the dungeon, the last of the journey.
class BossExitService {
public:
  BossExitService(const UterusBossConfig& uterusBossConfig, const UterusSpawnConfig& uterusSpawnConfig,
                  const Units::UnitsService& unitsService,
                  const Player::HeroUnitSelectionService& heroUnitSelectionService,
                  Network::IBackendService& backendService, Core::IContextSwitcher& contextSwitcher);

private:
  void OnEntered(const Collider& collider);

  const Units::UnitsService& _unitsService;
  const Player::HeroUnitSelectionService& _heroUnitSelectionService;
  Network::IBackendService& _backendService;
  Core::IContextSwitcher& _contextSwitcher;
  bool _switchStarted = false;
  Subscriptions _subscriptions;
};

}  // namespace Features::Bosses
