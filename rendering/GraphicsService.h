#pragma once
#include "core/frame/WorldUpdate.h"
#include "rendering/GraphicsSettingOverrides.h"

namespace Rendering {

/// Applies the device's graphics level and persists the player's overrides. It is created at startup, before the first
/// scene is rendered.
class GraphicsService {
public:
  explicit GraphicsService(Features::EngineWrappers::WorldUpdate& worldUpdate);

  /// The level for this device when none is stored.
  GraphicsLevel GetDefaultLevel() const;

  /// Changes one of the GraphicsSettings immediately and persists it. Throws if there is none of this name and type.
  void SetOverride(std::string_view name, SettingValue value);

private:
  GraphicsSettingOverrides _settings;
  Subscriptions _subscriptions;
};

}  // namespace Rendering
