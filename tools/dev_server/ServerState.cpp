#include "ServerState.h"

#include <fstream>

#include "engine/base/Describe.h"
#include "shared/data/Documents.h"

namespace Backend::DevServer {

DESCRIBE(Score)
DESCRIBE(Player)
DESCRIBE(ServerState)

ServerState ServerState::Load(const std::string& file) {
  std::ifstream stream(file, std::ios::binary);
  if (!stream) return {};
  std::string text{std::istreambuf_iterator<char>(stream), {}};
  return Network::Shared::Deserialize<ServerState>({reinterpret_cast<const uint8_t*>(text.data()), text.size()});
}

void ServerState::Save(const std::string& file) const {
  Bytes document = Network::Shared::Serialize(*this);
  std::ofstream stream(file + ".new", std::ios::binary);
  stream.write(reinterpret_cast<const char*>(document.data()), std::streamsize(document.size()));
  stream.close();
  if (!stream) throw std::runtime_error("cannot write " + file);
  std::filesystem::rename(file + ".new", file);
}

}  // namespace Backend::DevServer
