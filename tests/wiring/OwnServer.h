/*
 * Runs the game server in a forked child, while the test steers and watches it through a piece of
 * memory that both processes share. The constructor opens the HTTP server, notes its port and
 * forks; the child then builds the game server and serves until it is killed. Each request passes
 * through AnswerInItsMood, which counts it where needed and either answers or leaves it to the
 * game server. The destructor ends the child and then gives the memory back.
 */
#pragma once
#include <signal.h>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>

#include <atomic>
#include <thread>

#include "engine/assets/AssetFiles.h"
#include "GameServer.h"
#include "HttpServer.h"
#include "shared/data/Documents.h"

namespace Wiring {

/// A server for one test, in a process of its own, which counts what it is sent.
class OwnServer {
public:
  /// How it answers whoever asks for the boards of the arena.
  enum class Mood { Helpful, Refusing, Confused, Silent };

  explicit OwnServer(Backend::DevServer::Letters mail) {
    using namespace Backend::DevServer;
    // Stays empty in the test's process. The handler refers to it, but requests are served in the
    // child, after it has been filled there.
    std::optional<GameServer> game;
    HttpServer http(0, "/api/SendRequest", [&](auto body) {
      auto answer = AnswerInItsMood(body);
      return answer ? *answer : game->Answer(body);
    });
    _port = http.Port();
    _process = fork();
    // The test's process gets the id of the child and leaves here. The child gets 0 and never
    // returns from this constructor, so it runs no line of the test.
    if (_process != 0) return;
    prctl(PR_SET_PDEATHSIG, SIGKILL);  // with the test, however that ends
    GameServer::Options options;
    Engine::AssetFiles configs({"assets/Configs"});
    for (const Engine::AssetFile* document : configs.List("", {".json"})) options.Configs.push_back(document->Read());
    options.Mail = std::move(mail);
    game.emplace(std::move(options));
    while (true) http.ServeOne();
  }
  ~OwnServer() {
    kill(_process, SIGKILL);
    // Waits for the child to be gone, so that no dead process is left over after each test.
    waitpid(_process, nullptr, 0);
    munmap(_shared, sizeof(Shared));
  }
  OwnServer(const OwnServer&) = delete;
  OwnServer& operator=(const OwnServer&) = delete;

  std::string Address() const { return fmt::format("http://127.0.0.1:{}", _port); }

  template <class TOperation>
  int Received() const {
    // The key of the operation is the index, so it must be below 256.
    return _shared->Operations[size_t(TOperation::Key)];
  }
  int ReceivedInAll() const {
    int all = 0;
    for (int count : _shared->Operations) all += count;
    return all;
  }

  void SetMood(Mood mood) { _shared->Mood = mood; }
  int AskedForBoards() const { return _shared->AskedForBoards; }

private:
  /// What the test and the server's process both see.
  struct Shared {
    // Both processes reach these at the same time, hence the atomics. Fresh anonymous memory is
    // filled with zeros, so the counts begin at 0 and the mood at Helpful, its first value.
    std::array<std::atomic<int>, 256> Operations;
    std::atomic<int> AskedForBoards;
    std::atomic<OwnServer::Mood> Mood;
  };

  /// Counts the request. None when the game's server shall answer it.
  std::optional<std::vector<uint8_t>> AnswerInItsMood(std::span<const uint8_t> body) {
    using namespace Backend::Shared;
    auto request = Network::Shared::Deserialize<Request::RequestContainer>(body);
    if (request.RequestType == Request::RequestType::ProcessSharedOperation)
      _shared->Operations[size_t(
          Network::Shared::Deserialize<Request::ProcessSharedOperation>(request.Data).OperationType)]++;
    if (request.RequestType != Request::RequestType::FetchLeaderboardRequest) return std::nullopt;

    _shared->AskedForBoards++;
    while (_shared->Mood == Mood::Silent) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    // Asked after the silence, so a request that was held back is answered in the mood that ended
    // it.
    if (_shared->Mood == Mood::Helpful) return std::nullopt;
    using Response::ResponseCode;
    bool isRefusing = _shared->Mood == Mood::Refusing;
    Backend::Bytes answer = Network::Shared::Serialize(
        Response::ResponseContainer{isRefusing ? ResponseCode::Error : ResponseCode::Success, "so I say",
                                    Backend::Bytes{uint8_t(isRefusing ? 0x90 : 0xc1)}});
    return std::vector<uint8_t>(answer.begin(), answer.end());
  }

  // Mapped before the body of the constructor forks, and as shared memory: with private memory the
  // child would count in a copy of its own and the test would see nothing.
  Shared* _shared =
      static_cast<Shared*>(mmap(nullptr, sizeof(Shared), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
  uint16_t _port = 0;
  pid_t _process = 0;
};

}  // namespace Wiring
