#pragma once
#include "engine/base/Record.h"
#include "rendering/GraphicsLevel.h"

namespace Rendering {

/// A value for one of the GraphicsSettings.
using SettingValue = std::variant<int, bool, float>;

/// Changes one of the GraphicsSettings. Returns false if there is none of this name and type.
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

/// The player's overrides, and the device's level when they were made. Stored as JSON; names are unique within each
/// list.
struct GraphicsSettingOverrides {
  GraphicsLevel Level = GraphicsLevel::High;
  std::vector<IntSettingOverride> IntValues;
  std::vector<BoolSettingOverride> BoolValues;
  std::vector<FloatSettingOverride> FloatValues;
  RECORD(Level, IntValues, BoolValues, FloatValues)

  /// Parses what it can of the stored JSON and logs the rest. Calls `otherwise` if there is no valid level.
  static GraphicsSettingOverrides Read(std::string_view text, const std::function<GraphicsLevel()>& otherwise);

  void Set(std::string_view name, SettingValue value);
  /// All overrides: ints, then bools, then floats.
  std::vector<std::pair<std::string, SettingValue>> Overrides() const;
};

}  // namespace Rendering
