/*
 * Sets up the graphics at the start and stores the player's changes. The constructor applies
 * layers, each over the one before: the level's preset, the limits for software rendering, then
 * the stored overrides. `SetOverride` changes one setting at once and saves it for the next start.
 */
#include "rendering/GraphicsService.h"

#include "core/container/Service.h"
#include "engine/assets/StoredSettings.h"
#include "engine/base/JsonRecords.h"
#include "engine/platform/Application.h"
#include "engine/render/Graphics.h"
#include "rendering/GraphicsSettings.h"

namespace Rendering {

namespace {
constexpr const char* StoredKey = "Settings";
}

GraphicsService::GraphicsService(Features::EngineWrappers::WorldUpdate& worldUpdate) {
  // Repeated at each update, so a changed `FPS` takes effect without another call.
  worldUpdate.OnUpdate.Subscribe(_subscriptions, [] { Application::SetTargetFrameRate(GraphicsSettings::FPS); });
  _settings = GraphicsSettingOverrides::Read(StoredSettings::GetText(StoredKey), [this] { return GetDefaultLevel(); });
  ApplyLevel(_settings.Level);
  if (Graphics::IsSoftware()) {  // a full-screen pass is expensive on a software rasterizer
    GraphicsSettings::EnableBloom = false;
    GraphicsSettings::EnableDoF = false;
    GraphicsSettings::EnableSharpFilter = false;
  }
  // Last, so a stored override wins even over the software limits.
  for (auto& [name, value] : _settings.Overrides()) SetGraphicsSetting(name, value);
}

GraphicsLevel GraphicsService::GetDefaultLevel() const {
  return ChooseLevel(
      {Device::System(), Device::Family(), Device::MemoryMegabytes(), Device::ShaderLevel(), Graphics::IsSoftware()});
}

void GraphicsService::SetOverride(std::string_view name, SettingValue value) {
  // Applied before it is stored, so a rejected name or type never reaches the stored settings.
  if (!SetGraphicsSetting(name, value)) throw std::invalid_argument(fmt::format("no setting {} of this type", name));
  _settings.Set(name, value);
  StoredSettings::SetText(StoredKey, ToJson(_settings));
  StoredSettings::Flush();
}

}  // namespace Rendering

template struct Core::Service<Rendering::GraphicsService>;
