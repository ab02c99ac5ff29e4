#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"
#include "shared/data/Enumerations.h"
#include "shared/data/Math.h"

namespace Network::Shared::Configs::Generation::Hub::Spawn::NPCs {

/// An NPC in the hub.
struct NPCData {
  Text Id;  // unit id
  Text UnitType;
  Text SpawnPointId;
  Text AIConfig;  // id in AIConfig
  RECORD(Id, UnitType, SpawnPointId, AIConfig)
};

/// The NPCs of the hub.
struct NPCsConfig {
  List<NPCData> Data;
  RECORD(Data)
};

}  // namespace Network::Shared::Configs::Generation::Hub::Spawn::NPCs

namespace Network::Shared::Configs::Hub {

/// A chest that stands in the hub.
struct HubChestConfig {
  Text ChestType;
  Math::Vector3Network Position;
  Math::Vector3Network Rotation;
  RECORD(ChestType, Position, Rotation)
};

/// The chests of the hub.
struct HubChestsConfig {
  List<HubChestConfig> Data;
  RECORD(Data)
};

}  // namespace Network::Shared::Configs::Hub

namespace Network::Shared::Configs::TownPortal {

/// Where the way back into the dungeon opens.
struct TownPortalConfig {
  Math::Vector3Network HUBPosition;
  RECORD(HUBPosition)
};

}  // namespace Network::Shared::Configs::TownPortal

namespace Network::Shared::Configs::Context {

/// The gate of the hub that leads to the next dungeon.
struct ContextEntranceConfig {
  Math::Vector3Network Position;
  float Radius = 0;
  float Height = 0;
  ContextType Context{};
  RECORD(Position, Radius, Height, Context)
};

}  // namespace Network::Shared::Configs::Context

namespace Network::Shared::Configs::Interactions {

/// A type of object that the hero can use: a portal, a board, a quest item.
struct InteractableConfig {
  Text Type;
  Text PrefabPath;  // resource path of its object template
  Text LocalizationKey;
  RECORD(Type, PrefabPath, LocalizationKey)
};

/// All types of interactables.
struct InteractablesConfig {
  List<InteractableConfig> Data;
  RECORD(Data)
};

/// An interactable placed in the hub.
struct HubInteractableConfig {
  Text Id;
  Text Type;
  Text SpawnPointId;
  RECORD(Id, Type, SpawnPointId)
};

/// All interactables placed in the hub.
struct HubInteractablesConfig {
  List<HubInteractableConfig> Data;
  RECORD(Data)
};

}  // namespace Network::Shared::Configs::Interactions
