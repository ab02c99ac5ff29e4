#pragma once
#include "engine/base/List.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"
#include "shared/data/Enumerations.h"
#include "shared/data/Math.h"

namespace Network::Shared::Configs::Dungeons {

/// One dungeon of the campaign.
struct DungeonConfig {
  Text Id;             // also the id of its DungeonGenerationConfig
  int32_t Number = 0;  // its position in the campaign
  Context::ContextType Context{};
  bool SpawnTownPortal = false;  // the last room offers a way home, which completes the dungeon
  RECORD(Id, Number, Context, SpawnTownPortal)
};

/// The campaign: the sequence of dungeons.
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

/// An enemy that may spawn in a dungeon.
struct DungeonEnemyTypeData {
  Text UnitType;
  Text AIConfig;  // id in AIConfig
  float Weight = 0;
  int32_t MinCount = 0;
  int32_t MaxCount = 0;  // 0 for no limit
  RECORD(UnitType, AIConfig, Weight, MinCount, MaxCount)
};

}  // namespace Network::Shared::Configs::Generation::Dungeon::Enemies

namespace Network::Shared::Configs::Generation::Dungeon {

/// How one dungeon is generated and populated.
struct DungeonGenerationConfig {
  Text Id;  // that of the dungeon
  Text Name;
  Text LocalizationKey;
  int32_t Number = 0;
  bool Default = false;                       // used when the dungeon scene is opened directly
  Text TemplatesPath;                         // resource path of the set of rooms
  Math::Vector2IntNetwork DungeonSize{5, 5};  // rooms across and along
  int32_t MinBranchCount = 1;
  int32_t MaxBranchCount = 2;
  int32_t MinRotation = -35;  // degrees by which the whole dungeon may be rotated
  int32_t MaxRotation = 35;
  int32_t ResultPower = 0;  // enemies are added until their UnitData.Power adds up to this
  List<Enemies::DungeonEnemyTypeData> UnitTypes;
  RECORD(Id, Name, LocalizationKey, Number, Default, TemplatesPath, DungeonSize, MinBranchCount, MaxBranchCount,
         MinRotation, MaxRotation, ResultPower, UnitTypes)
};

/// How all dungeons are generated.
struct DungeonGenerationConfigs {
  List<DungeonGenerationConfig> Data;
  RECORD(Data)
};

}  // namespace Network::Shared::Configs::Generation::Dungeon
