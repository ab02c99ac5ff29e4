#pragma once
#include "engine/base/Record.h"
#include "engine/base/Text.h"

namespace Network {

/// The server's address, or offline mode: the settings asset "Configs/NetworkSettings".
struct NetworkSettings {
  std::string ServerURL;
  bool ForceLocalServer = false;  // a developer's own server in place of the real one
  bool OfflineMode = false;
  std::string StorePage = {};  // where players get the newest version
  RECORD(ServerURL, ForceLocalServer, OfflineMode, StorePage)

  /// The URL for requests, or none when it is insecure: requests identify the player, so plain HTTP is allowed only to
  /// 127.0.0.1.
  Text RequestAddress() const;
};

}  // namespace Network
