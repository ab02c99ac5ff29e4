#pragma once
#include "engine/base/Decimal.h"
#include "engine/base/Record.h"
#include "engine/base/Text.h"
#include "shared/data/configs/DialogsConfigs.h"
#include "shared/data/configs/QuestsConfigs.h"
#include "shared/data/Math.h"

namespace Network::Shared::Configs::Quests {

/// Adds a dialog to a unit.
struct AddDialogScriptConfig : QuestScriptConfig {
  Text UnitId;
  Dialogs::DialogData Dialog;
  RECORD(Id, ObjectiveId, UnitId, Dialog)
};

/// Starts a unit's dialog.
struct StartDialogScriptConfig : QuestScriptConfig {
  Text UnitId;
  RECORD(Id, ObjectiveId, UnitId)
};

/// Plays the story cinematic.
struct RunStoryCinematicScriptConfig : QuestScriptConfig {
  Text NpcUnitId;
  RECORD(Id, ObjectiveId, NpcUnitId)
};

/// Enemies of a type may drop an extra item.
struct AddUnitLootScriptConfig : QuestScriptConfig {
  Text UnitType;
  Text ItemType;
  Decimal DropChance;  // 0 to 1
  RECORD(Id, ObjectiveId, UnitType, ItemType, DropChance)
};

/// Enemies of a type may drop an interactable.
struct DropInteractablesScriptConfig : QuestScriptConfig {
  Text UnitType;
  Text Type;           // of InteractablesConfig
  Decimal DropChance;  // 0 to 1
  RECORD(Id, ObjectiveId, UnitType, Type, DropChance)
};

/// Spawns interactables in the dungeon.
struct SpawnInteractablesScriptConfig : QuestScriptConfig {
  Text Type;          // of InteractablesConfig
  int32_t Count = 0;  // at most
  Decimal Chance;     // of each, 0 to 1
  RECORD(Id, ObjectiveId, Type, Count, Chance)
};

/// Spawns additional enemies in the dungeon.
struct SpawnEnemiesScriptConfig : QuestScriptConfig {
  Text EnemyType;
  int32_t Count = 0;
  Text AIType;
  RECORD(Id, ObjectiveId, EnemyType, Count, AIType)
};

/// Spawns an NPC in the dungeon, dead or alive.
struct SpawnDungeonNpcScriptConfig : QuestScriptConfig {
  Text NpcUnitId;
  Text NpcUnitType;
  Text AIType;
  bool Dead = false;
  Math::Vector3Network Position;
  Math::Vector3Network Rotation;         // Euler angles in degrees
  bool InFrontOfPlayerOverride = false;  // in front of the hero instead of at Position
  RECORD(Id, ObjectiveId, NpcUnitId, NpcUnitType, AIType, Dead, Position, Rotation, InFrontOfPlayerOverride)
};

}  // namespace Network::Shared::Configs::Quests
