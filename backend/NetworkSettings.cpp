#include "backend/NetworkSettings.h"

#include "engine/base/Describe.h"

namespace Network {

DESCRIBE(NetworkSettings)

Text NetworkSettings::RequestAddress() const {
  std::string server = ForceLocalServer ? "http://127.0.0.1:5000" : ServerURL;
  bool isLocal = server == "http://127.0.0.1" || server.starts_with("http://127.0.0.1:");
  if (!isLocal && !server.starts_with("https://")) return nullptr;
  return server + "/api/SendRequest";
}

}  // namespace Network
