/*
 * Builds the line that identifies a bug report from the program's version facts and a hash of the
 * user's or device's id, so the id itself never appears in it.
 */
#include "core/context/DebugInfoService.h"

#include "core/container/Service.h"
#include "engine/base/StableHash.h"
#include "engine/platform/Application.h"
#include "engine/platform/Device.h"

namespace Core {

std::string DebugInfoService::DebugInfo() const {
  const Application::Facts& program = Application::About();
  return fmt::format("version: {} code: {} user: {}", program.Version, program.VersionCode,
                     MarkOf(_backendId.IsNoneOrEmpty() ? Device::Id() : std::string(_backendId)));
}

// Pads with zeros to at least eight hex digits: a hash of 0x2a becomes 0000002a.
std::string DebugInfoService::MarkOf(std::string_view id) { return fmt::format("{:08x}", StableHash(id)); }

}  // namespace Core

template struct Core::Service<Core::DebugInfoService>;
