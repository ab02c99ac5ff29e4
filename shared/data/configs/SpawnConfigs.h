#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"
#include "shared/data/Math.h"

namespace Network::Shared::Configs::Spawn {

/// A named place.
struct SpawnPoint {
  Text Id;
  Math::Vector3Network Position;
  Math::Vector3Network Rotation;  // Euler angles in degrees
  RECORD(Id, Position, Rotation)
};

/// The named places of a level.
struct SpawnConfig {
  List<SpawnPoint> SpawnPoints;
  RECORD(SpawnPoints)
};

}  // namespace Network::Shared::Configs::Spawn

namespace Network::Shared::Configs::Hub {

/// The named places of the hub.
struct HubSpawnConfig : Spawn::SpawnConfig {
  RECORD(SpawnPoints)
};

}  // namespace Network::Shared::Configs::Hub

namespace Network::Shared::Configs::Uterus {

/// The named places of the boss level.
struct UterusSpawnConfig : Spawn::SpawnConfig {
  RECORD(SpawnPoints)
};

}  // namespace Network::Shared::Configs::Uterus

namespace Network::Shared::Configs::Routes {

/// A guard's patrol route.
struct RouteConfig {
  Text Id;
  List<Math::Vector3Network> Points;
  RECORD(Id, Points)
};

/// All routes.
struct RoutesConfig {
  List<RouteConfig> Routes;
  RECORD(Routes)
};

}  // namespace Network::Shared::Configs::Routes
