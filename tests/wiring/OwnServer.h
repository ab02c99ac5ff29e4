#pragma once
#include <signal.h>
#include <sys/mman.h>
#include <sys/wait.h>

#include <atomic>
#include <chrono>
#include <fstream>

#include "GameServer.h"
#include "HttpServer.h"
#include "shared/data/Documents.h"

namespace Wiring {

/// A server for one test, in a process of its own, which counts the operations that it is sent.
class OwnServer {
public:
  explicit OwnServer(Backend::DevServer::Letters mail) {
    using namespace Backend::DevServer;
    std::optional<GameServer> game;
    HttpServer http(0, "/api/SendRequest", [&](auto body) {
      Count(body);
      return game->Answer(body);
    });
    _port = http.Port();
    _process = fork();
    if (_process != 0) return;
    GameServer::Options options;
    options.Configs = ReadConfigs();
    options.Mail = std::move(mail);
    options.Clock = &Now;
    game.emplace(std::move(options));
    while (true) http.ServeOne();
  }
  ~OwnServer() {
    kill(_process, SIGKILL);
    waitpid(_process, nullptr, 0);
    munmap(_counts, sizeof(Counts));
  }
  OwnServer(const OwnServer&) = delete;
  OwnServer& operator=(const OwnServer&) = delete;

  std::string Address() const { return fmt::format("http://127.0.0.1:{}", _port); }

  template <class TOperation>
  int Received() const {
    return (*_counts)[size_t(TOperation::Key)];
  }
  int ReceivedInAll() const {
    int all = 0;
    for (int count : *_counts) all += count;
    return all;
  }

private:
  using Counts = std::array<std::atomic<int>, 256>;

  void Count(std::span<const uint8_t> body) {
    using namespace Backend::Shared::Request;
    auto request = Network::Shared::Deserialize<RequestContainer>(body);
    if (request.RequestType != RequestType::ProcessSharedOperation) return;
    auto operation = Network::Shared::Deserialize<ProcessSharedOperation>(request.Data);
    (*_counts)[size_t(operation.OperationType)]++;
  }
  static std::vector<std::string> ReadConfigs() {
    std::vector<std::string> documents;
    for (const auto& file : std::filesystem::directory_iterator("assets/Configs")) {
      std::string name = file.path().filename();
      if (!name.ends_with(".json") || name.ends_with(".settings.json")) continue;
      std::ifstream stream(file.path());
      documents.emplace_back(std::istreambuf_iterator<char>(stream), std::istreambuf_iterator<char>());
    }
    return documents;
  }
  static int64_t Now() {
    using namespace std::chrono;
    auto since1970 = duration_cast<nanoseconds>(system_clock::now().time_since_epoch());
    return Backend::Shared::DateTime::TicksUntil1970 + since1970.count() / 100;
  }

  Counts* _counts =
      static_cast<Counts*>(mmap(nullptr, sizeof(Counts), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
  uint16_t _port = 0;
  pid_t _process = 0;
};

}  // namespace Wiring
