#pragma once
#include "engine/base/Record.h"

namespace Features::Debug {

/// The values in the testers' panel, kept in the stored settings.
struct DebugWidgetSettings {
  bool Immortal = false;
  bool ImmortalMercs = false;
  bool IncreasedSpeed = false;
  bool IncreasedDamage = false;
  std::string DungeonText;
  std::string ChestText;
  std::string EquipmentLevel;
  std::string EquipmentText;
  int EquipmentRarity = 0;
  std::string UnitAI;
  std::string UnitCount;
  std::string Unit;
  int Experience = 0;
  RECORD(Immortal, ImmortalMercs, IncreasedSpeed, IncreasedDamage, DungeonText, ChestText, EquipmentLevel,
         EquipmentText, EquipmentRarity, UnitAI, UnitCount, Unit, Experience)

  /// The saved values, or the defaults when they can't be read.
  static DebugWidgetSettings Load();
  void Save() const;
};

}  // namespace Features::Debug
