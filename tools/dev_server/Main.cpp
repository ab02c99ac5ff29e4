#include "engine/base/EnumNames.h"
#include "engine/base/JsonRecords.h"
#include "engine/base/Log.h"
#include "engine/base/ReadFile.h"
#include "engine/base/ReadNumber.h"
#include "GameServer.h"
#include "HttpServer.h"

using namespace Backend::DevServer;
using Backend::Shared::Response::ResponseCode;

namespace {

constexpr std::string_view Usage = R"(A backend for the online game on this machine.

  dev_server [--port N] [--configs DIR] [--state DIR] [--mail FILE] [--testers] [--answer CODE]

  --port N       where to listen; 0 for any free port (5000)
  --configs DIR  the configuration documents to hand out (assets/Configs)
  --state DIR    keeps the players from one start to the next
  --mail FILE    letters for new players: a JSON object, each letter under its id
  --testers      gives every player the tools of testers
  --answer CODE  answers everything with Maintenance, Outdated or Error
)";

std::vector<std::string> ReadDocuments(const std::filesystem::path& folder) {
  std::set<std::filesystem::path> files;
  for (const auto& entry : std::filesystem::directory_iterator(folder)) {
    std::string name = entry.path().filename();
    // The engine's settings files are in the same folder, but are not configuration documents.
    if (name.ends_with(".json") && !name.ends_with(".settings.json")) files.insert(entry.path());
  }
  std::vector<std::string> documents;
  for (const auto& file : files) documents.push_back(Engine::ReadFile(file));
  return documents;
}

ResponseCode ParseCode(std::string_view name) {
  auto names = Engine::EnumNames<ResponseCode>();
  auto found = std::ranges::find(names, name);
  if (name.empty() || found == names.end()) throw std::runtime_error(fmt::format("there is no answer {}", name));
  return ResponseCode(found - names.begin());
}

uint16_t ParsePort(const std::string& text) {
  if (auto port = Engine::ReadNumber<uint16_t>(text)) return *port;
  throw std::runtime_error(fmt::format("there is no port {}", text));
}

}  // namespace

int main(int count, char** arguments) try {
  GameServer::Options options;
  uint16_t port = 5000;
  std::string configs = "assets/Configs";
  for (int i = 1; i < count; i++) {
    std::string_view flag = arguments[i];
    auto value = [&]() -> std::string {
      if (++i == count) throw std::runtime_error(fmt::format("{} needs a value", flag));
      return arguments[i];
    };
    if (flag == "--port") {
      port = ParsePort(value());
    } else if (flag == "--configs") {
      configs = value();
    } else if (flag == "--state") {
      options.StateFolder = value();
    } else if (flag == "--mail") {
      options.Mail = Engine::FromJson<Letters>(Engine::ReadFile(value()));
    } else if (flag == "--testers") {
      options.Testers = true;
    } else if (flag == "--answer") {
      options.Answer = ParseCode(value());
    } else {
      fmt::print("{}", Usage);
      return flag == "--help" ? 0 : 1;
    }
  }
  options.Configs = ReadDocuments(configs);

  GameServer game(std::move(options));
  HttpServer http(port, "/api/SendRequest", [&](std::span<const uint8_t> body) { return game.Answer(body); });
  Engine::Log::Info("Listening on http://127.0.0.1:{}", http.Port());
  while (true) http.ServeOne();
} catch (const std::exception& error) {
  fmt::print(stderr, "{}\n", error.what());
  return 1;
}
