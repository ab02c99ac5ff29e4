#pragma once
#include "engine/base/Text.h"

namespace Core {

/// The line that identifies a player's bug report: the game's version and the user.
class DebugInfoService {
public:
  std::string DebugInfo() const;

  /// Sets the user's id on the server. Until then the device id is used.
  void SetUserId(Text id) { _backendId = std::move(id); }

  /// A short hash that replaces an id in logs and on the screen: anyone who knows a device's id can log in as its
  /// player.
  static std::string MarkOf(std::string_view id);

private:
  Text _backendId;
};

}  // namespace Core
