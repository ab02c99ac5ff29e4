#pragma once
#include "shared/data/configs/AIConfigs.h"
#include "units/registry/UnitsService.h"

namespace Features::Bosses {

/// Opens the portals of the boss. Each is a unit, and until it falls, enemies come out of it.
class UterusPortalsService {
public:
  using PortalLevel = Network::Shared::Configs::AI::PortalLevel;

  explicit UterusPortalsService(Units::UnitsService& unitsService) : _unitsService(unitsService) {}

  /// Opens one on the ground, at most so many metres from a point. The level says who comes out of it, and when.
  void AddPortalUnit(const Text& unitType, const PortalLevel& level, Vector3 spawnPosition, float maxSpawnOffset);

private:
  Task<> SendEnemies(Units::UnitId portalId, PortalLevel level);

  Units::UnitsService& _unitsService;
  Subscriptions _subscriptions;
  Tasks _tasks;
};

}  // namespace Features::Bosses
