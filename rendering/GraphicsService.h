#pragma once
#include "core/frame/WorldUpdate.h"
#include "rendering/GraphicsSettingOverrides.h"

namespace Rendering {

/// Decides how dear drawing may be on this device, and keeps what the player chooses otherwise. It is made at the start
/// of the program, before the first scene draws.
class GraphicsService {
public:
  explicit GraphicsService(Features::EngineWrappers::WorldUpdate& worldUpdate);

  /// The level that this device gets while nothing is stored.
  GraphicsLevel GetDefaultLevel() const;

  /// Changes one of the GraphicsSettings at once and for good. Fails when there is none of this name and type.
  void SetOverride(std::string_view name, SettingValue value);

private:
  GraphicsSettingOverrides _settings;
  Subscriptions _subscriptions;
};

}  // namespace Rendering
