#pragma once
#include "core/logging/SharedLogger.h"
#include "engine/base/Text.h"

namespace Backend::Shared::Services {

/// What the rules do when a profile, a letter or a configuration document names content that the game doesn't have:
/// they skip that one entry, go on with the rest, and log this warning. Throwing would block the player for good.
inline void WarnOfSkipped(Network::Shared::Logging::ISharedLogger& logger, std::string_view kind,
                          const Engine::Text& id, std::string_view source) {
  logger.WriteLogWarning(fmt::format("skipped the unknown {} \"{}\" in {}", kind, id, source));
}

}  // namespace Backend::Shared::Services
