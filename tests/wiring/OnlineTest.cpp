/*
 * Plays the town against a game server that runs on a second thread of the same process, and
 * checks that the leaderboards show the right order and keep it through refusals, nonsense and
 * silence. The constructor drops the game of the base class, starts the server, writes its address
 * into the network settings and builds the game anew. Requests come in through Answer, which by
 * the current mood replies itself or hands them to the game server. The test thread sets the mood
 * and runs the frames, so what both threads touch is atomic or guarded by _atWork.
 */
#include <atomic>
#include <mutex>
#include <thread>

#include "backend/IBackendService.h"
#include "backend/NetworkSettings.h"
#include "engine/assets/TextAsset.h"
#include "engine/net/Http.h"
#include "engine/platform/Device.h"
#include "engine/tasks/Clock.h"
#include "GameServer.h"
#include "HttpServer.h"
#include "PlayedGame.h"
#include "world/arena/ArenaWindow.h"

namespace Wiring {
namespace {

/// The town on a server of this machine, which may also refuse, talk nonsense or keep silent.
class OnlineTest : public PlayedGame {
protected:
  enum class Mood { Helpful, Refusing, Confused, Silent };

  OnlineTest() {
    _game.reset();
    using namespace Backend;
    StoredSettings::Open(_user.Path);
    DevServer::ServerState players;
    for (const char* device : {"anna", "berta", Device::Id().c_str()}) {
      auto player = std::make_shared<DevServer::Player>();
      // The id of the device serves as the id of the player, which is why Win can name a player by
      // either.
      player->DeviceId = player->Id = device;
      player->Profile = Network::StoredProfile::LoadOrCreate({});
      players.Players.push_back(player);
    }
    DevServer::GameServer::Options options;
    options.StateFile = _user.Path / "players";
    players.Save(options.StateFile);
    for (const TextAsset* document : LoadTexts("Configs")) options.Configs.push_back(document->Text);
    // Real time in whole seconds, turned into ticks, so the server's clock does not follow the
    // time that the frames of the game add up.
    options.Clock = [] {
      return Shared::DateTime::TicksUntil1970 + std::time(nullptr) * Shared::DateTime::TicksPerSecond;
    };
    _server.emplace(options);
    _http.emplace(0, "/api/SendRequest", [this](auto request) { return Answer(request); });
    // Started after _server and _http exist, since it uses both from its first moment. _isOver is
    // looked at between two requests, not while one is awaited.
    _thread = std::thread([this] {
      while (!_isOver) _http->ServeOne();
    });

    auto& settings =
        const_cast<Network::NetworkSettings&>(*Assets::Load<Network::NetworkSettings>("Configs/NetworkSettings"));
    // Changed in the loaded asset itself, and before the game is built again, so that the new game
    // finds the address.
    settings.OfflineMode = false;
    settings.ServerURL = fmt::format("http://127.0.0.1:{}", _http->Port());
    _game.emplace();
  }
  ~OnlineTest() override {
    _isOver = true;
    // A request held by the silent mood gets out of its loop only when the mood changes; without
    // this the thread could not be joined.
    _mood = Mood::Helpful;
    _game.reset();
    Subscriptions owner;  // the server looks up when somebody comes
    bool isAnswered = false;
    Http::Put(fmt::format("http://127.0.0.1:{}/api/SendRequest", _http->Port()), {}, owner,
              [&](auto&) { isAnswered = true; });
    while (!isAnswered) Frame::Run(0.02);
    _thread.join();
  }

  void SetUp() override {
    // The server takes its own time, whatever the clock of the game says.
    for (int frame = 0; frame < 10000 && !IsHeroThere(); frame++) {
      // Each frame is 0.02 seconds to the game, but at least a millisecond in truth, in which the
      // other thread can answer. All 10000 frames make 200 seconds of the game and at least 10
      // real ones.
      Frame::Run(0.02);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    PlayedGame::SetUp();
  }

  void Win(const char* player, int64_t points) {
    using namespace Backend::Shared::Request;
    // This call goes past HTTP and the moods straight to the game server, which the other thread
    // may be using just then.
    std::scoped_lock lock(_atWork);
    _server->Answer(
        Network::Shared::Serialize(RequestContainer{RequestType::AddLeaderboardPointsRequest, player,
                                                    Network::Shared::Serialize(AddLeaderboardPointsRequest{points})}));
  }
  void OpenBoards() {
    Travel(Get<Units::UnitsService>().GetUnitView("arena_keeper").GetTransform().Position(), 1.6f);
    Run(0.3f);
    Tap("Interaction");
    Run(0.5f);
  }
  /// What stands on a board, line by line; the last one is the player's own.
  static std::string Read(const char* board) {
    std::string text;
    auto* window = Scenes::FindFirst<Leaderboard::ArenaWindow>();
    // A text rather than a failure, because RunUntil asks again and again while the window may not
    // be there yet.
    if (!window) return "no window";
    Transform* sheet = window->GetTransform().Find(fmt::format("Panel/Sheet/{}", board));
    for (auto* record : sheet->GetObject().FindAllInChildren<Leaderboard::LeaderboardPlayerRecordWidget>()) {
      // A blank follows each label and a line break each record, so a record reads "1 Player 70
      // \n", with the blank before the break.
      for (TextLabel* label : record->GetObject().FindAllInChildren<TextLabel>()) text += label->Text + " ";
      text += "\n";
    }
    return text;
  }

  std::atomic<Mood> _mood = Mood::Helpful;
  std::atomic<int> _boardRequests = 0;

private:
  std::vector<uint8_t> Answer(std::span<const uint8_t> bytes) {
    using namespace Backend::Shared::Request;
    using namespace Backend::Shared::Response;
    auto answer = [](ResponseCode code, Bytes data) {
      Bytes bytes = Network::Shared::Serialize(ResponseContainer{code, "so I say", std::move(data)});
      return std::vector<uint8_t>(bytes.begin(), bytes.end());
    };
    // Comes before the body is read, because the last request, sent by the destructor, has an
    // empty one that holds no container.
    if (_isOver) return {};
    auto type = Network::Shared::Deserialize<RequestContainer>(bytes).RequestType;
    // Whether its rules agree is seen elsewhere.
    if (type == RequestType::ProcessSharedOperation) return answer(ResponseCode::Success, {0x90});
    if (type == RequestType::FetchLeaderboardRequest) {
      // Counted before the mood is looked at, so a request that is kept waiting counts too.
      _boardRequests++;
      while (_mood == Mood::Silent) std::this_thread::sleep_for(std::chrono::milliseconds(1));
      // The mood is read afresh here: a request whose silence ended in Helpful goes on to the game
      // server and gets a true answer.
      if (_mood == Mood::Refusing) return answer(ResponseCode::Error, {0x90});
      if (_mood == Mood::Confused) return answer(ResponseCode::Success, {0xc1});
    }
    // Taken after the silent wait, so a request that is held back does not block Win.
    std::scoped_lock lock(_atWork);
    return _server->Answer(bytes);
  }

  std::mutex _atWork;
  std::optional<Backend::DevServer::GameServer> _server;
  std::optional<Backend::DevServer::HttpServer> _http;
  std::atomic<bool> _isOver = false;
  // Has to be joined before the members above are destroyed, as it works with them; destroying a
  // thread that is still joinable ends the process.
  std::thread _thread;
};

TEST_F(OnlineTest, TheBoardsShowWhoWonMostAndOutliveWhateverTheServerSays) {
  Win("anna", 70);
  Win("berta", 20);
  Win(Device::Id().c_str(), 50);
  OpenBoards();
  ASSERT_TRUE(RunUntil([] { return Read("Daily").find("70") != std::string::npos; })) << Read("Daily");
  const std::string before = Read("Daily");
  Tap("Weekly");
  EXPECT_EQ(Read("Weekly"), before);
  Tap("Daily");
  TakePicture("boards-1-three");
  // 70, 50 and 20 points give the three places. The last line repeats the second, because it is
  // the player's own record.
  EXPECT_EQ(before, "1 Player 70 \n2 Player 50 \n3 Player 20 \n2 Player 50 \n");

  _subscriptions.End();
  Subscriptions subscriptions;
  int complaints = 0;  // about the boards: a slow machine may also find the server slow
  Log::OnLine().Subscribe(subscriptions,
                          [&](const LogLine& line) { complaints += line.Text.find("boards") != std::string::npos; });
  auto& backend = Get<Network::IBackendService>();
  // Eight days ahead, so that by the server's time both a day and a week have gone by since the
  // points were won.
  backend.SetupServerTime(Clock::Milliseconds(), backend.ServerTimeUtc().AddSeconds(8 * 24 * 60 * 60));
  for (Mood mood : {Mood::Refusing, Mood::Confused, Mood::Silent}) {
    _mood = mood;
    _boardRequests = 0;
    Run(25);
    // In each mood the boards must be asked for at least once in 25 seconds, but no more than
    // three times, and what they showed before must stay.
    EXPECT_GE(_boardRequests, 1) << int(mood);
    EXPECT_LE(_boardRequests, 3) << int(mood);
    EXPECT_EQ(Read("Daily"), before);
  }
  // One complaint for all three moods together: the failures after the first are not logged again.
  EXPECT_EQ(complaints, 1);

  // He leaves before the answer comes.
  _game->SwitchContext(Core::ContextType::Hub, {});
  // Set after the switch, so a request still held by the silence is answered when its scene is
  // already being left. The count of complaints below shows that this late answer causes none.
  _mood = Mood::Helpful;
  Run(0.1f);
  ASSERT_TRUE(RunUntil([this] { return IsHeroThere(); }));
  Run(0.5f);
  OpenBoards();
  EXPECT_TRUE(RunUntil([&] { return Read("Daily") == before; })) << Read("Daily");
  EXPECT_EQ(complaints, 1);
}

}  // namespace
}  // namespace Wiring
