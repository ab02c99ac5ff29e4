#pragma once
#include "engine/base/Record.h"
#include "rendering/GraphicsLevel.h"

namespace Rendering {

/// A value for one of the GraphicsSettings.
using SettingValue = std::variant<int, bool, float>;

/// Changes one of the GraphicsSettings. False when none has this name, or when it is of another type.
bool SetGraphicsSetting(std::string_view name, SettingValue value);

struct IntSettingOverride {
  std::string Name;
  int Value = 0;
  RECORD(Name, Value)
};

struct BoolSettingOverride {
  std::string Name;
  bool Value = false;
  RECORD(Name, Value)
};

struct FloatSettingOverride {
  std::string Name;
  float Value = 0;
  RECORD(Name, Value)
};

/// What the player has chosen, and the level of his device at that time. It is stored as JSON; within each list a name
/// occurs once.
struct GraphicsSettingOverrides {
  GraphicsLevel Level = GraphicsLevel::High;
  std::vector<IntSettingOverride> IntValues;
  std::vector<BoolSettingOverride> BoolValues;
  std::vector<FloatSettingOverride> FloatValues;
  RECORD(Level, IntValues, BoolValues, FloatValues)

  /// Takes what can be read of a stored text; the log names the rest. Without a usable level it gets the given one.
  static GraphicsSettingOverrides Read(std::string_view text, const std::function<GraphicsLevel()>& otherwise);

  void Set(std::string_view name, SettingValue value);
  /// All of them: first the whole numbers, then the switches, then the fractions.
  std::vector<std::pair<std::string, SettingValue>> Overrides() const;
};

}  // namespace Rendering
