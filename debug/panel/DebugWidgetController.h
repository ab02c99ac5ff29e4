/*
 * Declares a class whose constructor does all its work and which has no fields of its own.
 */
#pragma once
#include "debug/panel/LogConsole.h"
#include "ui/builder/UIBuilderService.h"

namespace Features::Debug {

// Declarations are enough here, because the constructor takes the cheats by reference; the source
// file includes their full definitions.
class DebugChestGenerator;
class DebugDungeon;
class DebugEnemyGenerator;
class DebugEquipmentGenerator;
class DebugExperience;
class DebugImmortal;
class DebugStats;

/// Creates the testers' panel, the frame counter and the log console.
class DebugWidgetController {
public:
  DebugWidgetController(UIBuilder::UIBuilderService& uiBuilderService, const LogConsole& logConsole,
                        DebugImmortal& immortal, DebugStats& stats, DebugDungeon& dungeon, DebugChestGenerator& chests,
                        DebugEquipmentGenerator& equipment, DebugEnemyGenerator& enemies, DebugExperience& experience);
};

}  // namespace Features::Debug
