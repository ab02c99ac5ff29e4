#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"
#include "shared/data/Enumerations.h"
#include "shared/data/Math.h"

namespace Network::Shared::Configs::Dungeons {

/// One dungeon of the journey.
struct DungeonConfig {
  Text Id;             // also that of its generation
  int32_t Number = 0;  // its place in the journey
  Context::ContextType Context{};
  bool SpawnTownPortal = false;  // the last room offers a way home, which completes the dungeon
  RECORD(Id, Number, Context, SpawnTownPortal)
};

/// The journey through the dungeons.
struct DungeonsConfig {
  List<DungeonConfig> Configs;
  Text TownPortalInteractableId;           // the portal home in a last room
  Text NextDungeonEntranceInteractableId;  // the portal onwards
  Text TownPortalHubSpawnPointId;          // where the hero comes out
  Text EntranceHubSpawnPointId;            // the same after leaving by the entrance
  RECORD(Configs, TownPortalInteractableId, NextDungeonEntranceInteractableId, TownPortalHubSpawnPointId,
         EntranceHubSpawnPointId)
};

}  // namespace Network::Shared::Configs::Dungeons

namespace Network::Shared::Configs::Generation::Dungeon::Enemies {

/// An enemy that may live in a dungeon.
struct DungeonEnemyTypeData {
  Text UnitType;
  Text AIConfig;  // id of its mind
  float Weight = 0;
  int32_t MinCount = 0;
  int32_t MaxCount = 0;  // 0 for no limit
  RECORD(UnitType, AIConfig, Weight, MinCount, MaxCount)
};

}  // namespace Network::Shared::Configs::Generation::Dungeon::Enemies

namespace Network::Shared::Configs::Generation::Dungeon {

/// How one dungeon is built and peopled.
struct DungeonGenerationConfig {
  Text Id;  // that of the dungeon
  Text Name;
  Text LocalizationKey;
  int32_t Number = 0;
  bool Default = false;                       // taken when the dungeon scene is opened by itself
  Text TemplatesPath;                         // resource path of the set of rooms
  Math::Vector2IntNetwork DungeonSize{5, 5};  // rooms across and along
  int32_t MinBranchCount = 1;
  int32_t MaxBranchCount = 2;
  int32_t MinRotation = -35;  // degrees by which the whole may turn
  int32_t MaxRotation = 35;
  int32_t ResultPower = 0;  // enemies come until their UnitData.Power adds up to this
  List<Enemies::DungeonEnemyTypeData> UnitTypes;
  RECORD(Id, Name, LocalizationKey, Number, Default, TemplatesPath, DungeonSize, MinBranchCount, MaxBranchCount,
         MinRotation, MaxRotation, ResultPower, UnitTypes)
};

/// How all dungeons are built.
struct DungeonGenerationConfigs {
  List<DungeonGenerationConfig> Data;
  RECORD(Data)
};

}  // namespace Network::Shared::Configs::Generation::Dungeon
