#pragma once
#include "shared/data/configs/AIConfigs.h"
#include "units/registry/UnitsService.h"

namespace Features::Bosses {

/// Opens the boss's portals. Each is a unit that spawns enemies until it dies.
class UterusPortalsService {
public:
  using PortalLevel = Network::Shared::Configs::AI::PortalLevel;

  explicit UterusPortalsService(Units::UnitsService& unitsService) : _unitsService(unitsService) {}

  /// Opens a portal on the ground, within `maxSpawnOffset` metres of a point. The level sets which enemies it spawns,
  /// and when.
  void AddPortalUnit(const Text& unitType, const PortalLevel& level, Vector3 spawnPosition, float maxSpawnOffset);

private:
  Task<> SendEnemies(Units::UnitId portalId, PortalLevel level);

  Units::UnitsService& _unitsService;
  Subscriptions _subscriptions;
  Tasks _tasks;
};

}  // namespace Features::Bosses
