#pragma once
#include "engine/base/Record.h"
#include "engine/base/Text.h"

namespace Network {

/// Where the server is, or that there is none: the settings asset "Configs/NetworkSettings".
struct NetworkSettings {
  std::string ServerURL;
  bool ForceLocalServer = false;  // a developer's own server in place of the real one
  bool OfflineMode = false;
  std::string StorePage = {};  // where players get the newest version
  RECORD(ServerURL, ForceLocalServer, OfflineMode, StorePage)

  /// The address that requests go to, or none when the server could not be trusted: what the client sends identifies
  /// the player, so only this machine may be spoken to in the clear.
  Text RequestAddress() const;
};

}  // namespace Network
