#include "core/context/DebugInfoService.h"

#include "core/container/Service.h"
#include "engine/platform/Application.h"
#include "engine/platform/Device.h"

namespace Core {

std::string DebugInfoService::DebugInfo() const {
  const Application::Facts& program = Application::About();
  return fmt::format("version: {} code: {} user: {}", program.Version, program.VersionCode,
                     MarkOf(_backendId.IsNoneOrEmpty() ? Device::Id() : std::string(_backendId)));
}

std::string DebugInfoService::MarkOf(std::string_view id) {
  uint32_t hash = 2166136261;  // FNV-1a: the mark of an id is the same on every machine
  for (char letter : id) hash = (hash ^ static_cast<uint8_t>(letter)) * 16777619;
  return fmt::format("{:08x}", hash);
}

}  // namespace Core

template struct Core::Service<Core::DebugInfoService>;
