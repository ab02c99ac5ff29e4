#pragma once
#include "core/frame/WorldUpdate.h"
#include "shared/data/configs/AIConfigs.h"
#include "units/registry/UnitsService.h"

namespace Features::Bosses {

/// Opens the portals of the boss. Each is a unit, and until it falls, enemies come out of it.
class UterusPortalsService {
public:
  using PortalLevel = Network::Shared::Configs::AI::PortalLevel;

  UterusPortalsService(Units::UnitsService& unitsService, EngineWrappers::WorldUpdate& worldUpdate);

  /// Opens one on the ground, at most so many metres from a point. The level says who comes out of it, and when.
  void AddPortalUnit(const Text& unitType, const PortalLevel& level, Vector3 spawnPosition, float maxSpawnOffset);

private:
  Units::UnitsService& _unitsService;
  Subscriptions _subscriptions;
};

}  // namespace Features::Bosses
