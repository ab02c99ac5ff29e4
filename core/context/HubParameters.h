#pragma once

namespace Core {

/// Where in the hub the hero appears: the name of a spawn point.
struct HubSpawnParameters {
  std::string SpawnType;
};

/// Why the hub is opened.
enum class HubLoadParameters { None, ApplicationStart, Dungeon, Death, Arena };

/// Whether the player may choose his mercenaries here.
struct MercenaryFormationParameters {
  bool PartyChangeEnabled = false;
};

}  // namespace Core
