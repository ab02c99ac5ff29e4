#pragma once
#include "engine/base/Record.h"

namespace Features::Debug {

/// What a tester has entered in his panel. The device remembers it.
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

  /// As they were saved last. What cannot be read is as in the beginning.
  static DebugWidgetSettings Load();
  void Save() const;
};

}  // namespace Features::Debug
