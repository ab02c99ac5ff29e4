/*
 * Tests the game's connection against a real HTTP server on this machine that answers a fixed
 * number of requests on its own thread. The game side moves on inside RunUntil, which runs frames
 * until a condition holds. Handlers write into locals of the test from the server's thread, so
 * those locals are declared before the server and outlive it. The number of requests given to a
 * server is part of each test: it says how many times the game may ask, and when the network goes
 * away.
 */
#include "backend/BackendService.h"

#include <gtest/gtest.h>

#include <thread>

#include "backend/MailNetworkService.h"
#include "engine/base/EnumNames.h"
#include "engine/base/JsonRecords.h"
#include "engine/base/ReadFile.h"
#include "engine/platform/Application.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Frame.h"
#include "GameServer.h"
#include "HttpServer.h"
#include "shared/data/ProfileExtensions.h"
#include "shared/rules/hero/PlayerAccountService.h"
#include "shared/rules/inventory/PlayerInventoryService.h"
#include "TemporaryFolder.h"

namespace Network {
namespace {

using namespace Backend::Shared::Operations;
using namespace Backend::Shared::Request;
using namespace Backend::Shared::Response;
using Backend::DevServer::GameServer;
using Backend::DevServer::HttpServer;
using Backend::Shared::Data::UserProfile::ProfileExtensions;
using Backend::Shared::Data::UserProfile::Features::ProfileBasicState;

/// A server that answers so many requests and then goes off the network.
class ShortServer {
public:
  using Handler = std::function<std::vector<uint8_t>(std::span<const uint8_t>)>;

  // Port 0 lets the system choose a free port, which Port() then tells. A fixed port is needed
  // just to come back where a running game expects the server.
  ShortServer(int requests, Handler handler, uint16_t port = 0)
      : _http(port, "/api/SendRequest", std::move(handler)), _thread([this, requests] {
          for (int i = 0; i < requests; i++) _http.ServeOne();
          // The last request has been served, but _http still exists, so a successor on the same
          // port has to wait until this object is destroyed.
          _isGone = true;
        }) {}

  uint16_t Port() const { return _http.Port(); }
  bool IsGone() const { return _isGone; }

private:
  HttpServer _http;
  std::atomic<bool> _isGone = false;
  // Declared last, so that the thread starts when the other members are ready and is joined before
  // they go. The loop does not look at stop requests: destroying the server waits until it has
  // served its full number.
  std::jthread _thread;
};

// The text "reason" goes along with a success as well, and tests find it again as the error text
// of their callbacks.
std::vector<uint8_t> Envelope(ResponseCode code, Bytes data = nullptr) {
  Bytes bytes = Shared::Serialize(ResponseContainer{code, "reason", std::move(data)});
  return {bytes.begin(), bytes.end()};
}

// What a public network may send instead of the server's answer. It arrives as a proper HTTP reply
// but is no ResponseContainer, so the game must not take it for an answer.
std::vector<uint8_t> LoginPage() {
  std::string_view page = "<html>Welcome to our network! Please log in.</html>";
  return {page.begin(), page.end()};
}

class BackendServiceTest : public testing::Test {
protected:
  ~BackendServiceTest() override {
    // The backend was built on the WorldUpdate of a scene object, so it goes before the scenes are
    // cleared.
    _backend.reset();
    Scenes::Clear();
    Frame::Settle();
  }

  BackendServiceTest() { Application::Start({"1.0", 1, _user.Path}); }

  BackendService& Connect(uint16_t port) { return Connect(fmt::format("http://127.0.0.1:{}", port)); }
  BackendService& Connect(std::string server) {
    _settings.ServerURL = std::move(server);
    auto& worldUpdate = SceneObject::Make("World Update").Add<Features::EngineWrappers::WorldUpdate>();
    // Emplacing destroys the backend before it, so a reference from an earlier Connect is dead
    // after this line.
    return _backend.emplace(worldUpdate, _settings);
  }

  // Each round moves the game on by .02 s but sleeps about a millisecond, so the game's delays
  // pass faster than real time while the network threads still get their turn. It gives up after
  // 20 real seconds. The condition is asked once more at the end, so it must not change anything.
  // A failed assertion leaves this function, not the test that called it.
  static void RunUntil(const std::function<bool()>& isSo) {
    auto start = std::chrono::steady_clock::now();
    while (!isSo() && std::chrono::steady_clock::now() - start < std::chrono::seconds(20)) {
      Frame::Run(0.02);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    ASSERT_TRUE(isSo());
  }

  /// The player leaves the game.
  void Leave() { _backend.reset(); }

  Subscriptions _owner;

private:
  TemporaryFolder _user;
  NetworkSettings _settings;
  std::optional<BackendService> _backend;
};

TEST_F(BackendServiceTest, RepeatsARequestUntilTheServerHasAnswered) {
  std::vector<RequestType> received;
  // The login page and the empty reply make the first request go out again, and its third try gets
  // 5. The fourth answer, 7, belongs to the closed window, and the last one to the leaderboard
  // points.
  std::vector<std::vector<uint8_t>> answers{LoginPage(),
                                            {},
                                            Envelope(ResponseCode::Success, {0x91, 0x05}),
                                            Envelope(ResponseCode::Success, {0x91, 0x07}),
                                            Envelope(ResponseCode::Success, {0x90})};
  ShortServer server(5, [&](auto request) {
    received.push_back(Shared::Deserialize<RequestContainer>(request).RequestType);
    // The n-th request gets the n-th answer, whatever it asks for.
    return answers[received.size() - 1];
  });
  BackendService& backend = Connect(server.Port());
  std::vector<int64_t> times;
  bool hasAdded = false;
  auto note = [&](auto& time, auto, auto&) { times.push_back(time.Ticks); };
  backend.SendRequest<SyncTimeResponse>(SyncTimeRequest(), _owner, note);
  {
    Subscriptions window;  // closed before its answer comes
    backend.SendRequest<SyncTimeResponse>(SyncTimeRequest(), window, note);
  }
  backend.SendRequest<VoidResponse>(AddLeaderboardPointsRequest{3}, _owner,
                                    [&](auto&, auto, auto&) { hasAdded = true; });
  RunUntil([&] { return hasAdded; });
  // The window's request was sent, but its 7 reached nobody because the subscriptions it was tied
  // to are gone.
  EXPECT_EQ(times, std::vector<int64_t>{5});
  constexpr auto Time = RequestType::SyncTimeRequest;
  EXPECT_EQ(received, (std::vector{Time, Time, Time, Time, RequestType::AddLeaderboardPointsRequest}));
}

TEST_F(BackendServiceTest, AnOperationThatIsTurnedAwayStaysTheFirst) {
  using enum ResponseCode;
  const std::vector<ResponseCode> answers{Maintenance, Outdated, Success, Success};
  std::vector<int64_t> received;
  ShortServer server(4, [&](auto request) {
    auto envelope = Shared::Deserialize<RequestContainer>(request);
    received.push_back(Shared::Deserialize<AddLeaderboardPointsRequest>(envelope.Data).Points);
    return Envelope(answers[received.size() - 1], {0x90});
  });
  BackendService& backend = Connect(server.Port());
  float turnedAway = 0, again = 0;
  backend.UnderMaintenance.Subscribe(_owner, [&] { turnedAway = Clock::Time(); });
  backend.Outdated.Subscribe(_owner, [&] { again = Clock::Time(); });
  for (int points : {3, 4, 5, 6})
    backend.SendRequest<VoidResponse>(AddLeaderboardPointsRequest{points}, _owner, [](auto&, auto, auto&) {});
  RunUntil([&] { return server.IsGone(); });
  // 3 is turned away twice and sent until it succeeds. 4 has to wait for that, and the server is
  // gone before 5 and 6 get their turn.
  EXPECT_EQ(received, (std::vector<int64_t>{3, 3, 3, 4}));
  // The game has to pause between the two refusals instead of asking again at once. The .01 allows
  // for rounding.
  EXPECT_GT(again - turnedAway, BackendService::RetrySendDelay - 0.01f);
}

TEST_F(BackendServiceTest, GoesOnAfterAnswersThatNobodyCanUse) {
  // One answer for each of the five names asked below, in the same order.
  std::vector<std::vector<uint8_t>> answers{
      Envelope(ResponseCode::Success, {0xc1}), Envelope(ResponseCode::Success, {0x91, 0x05}),
      Envelope(ResponseCode::Maintenance), Envelope(ResponseCode::Outdated), Envelope(ResponseCode::Error)};
  size_t answered = 0;
  ShortServer server(5, [&](auto) { return answers[answered++]; });
  BackendService& backend = Connect(server.Port());
  std::string heard;
  Subscriptions subscriptions;
  backend.UnderMaintenance.Subscribe(subscriptions, [&] { heard += "maintenance "; });
  backend.Outdated.Subscribe(subscriptions, [&] { heard += "outdated "; });
  backend.OperationError.Subscribe(subscriptions, [&](auto&) { heard += "stuck "; });
  auto ask = [&](const char* name) {
    backend.SendRequest<SyncTimeResponse>(SyncTimeRequest(), _owner,
                                          [&heard, name](auto&, ResponseCode code, const Text& error) {
                                            heard += fmt::format("{} {} {} ", name, EnumName(code), error);
                                            // A callback that throws must be reported through
                                            // OperationError, heard as "stuck", and must not hold
                                            // up the requests behind it.
                                            if (code == ResponseCode::Success)
                                              throw std::runtime_error("a mistake in the game");
                                          });
  };
  for (const char* name : {"damaged", "throwing", "resting", "old", "refused"}) ask(name);
  RunUntil([&] { return heard.ends_with("Error reason "); });
  // The text of this error comes from reading the damaged data, so just its beginning is compared.
  EXPECT_TRUE(heard.starts_with("damaged Error ")) << heard;
  // "resting" and "old" never hear back: the two events are raised instead. As "refused" gets the
  // fifth answer, these requests are not repeated, unlike the leaderboard points in the test
  // above.
  EXPECT_EQ(heard.substr(heard.find("throwing")),
            "throwing Success reason stuck maintenance outdated refused Error reason ");
}

TEST_F(BackendServiceTest, SaysSoWhenNobodyLetsThePlayerIn) {
  Subscriptions subscriptions;
  std::string heard;
  auto listen = [&](BackendService& backend) {
    backend.Unreachable.Subscribe(subscriptions, [&] { heard += "unreachable "; });
    backend.Reached.Subscribe(subscriptions, [&] { heard += "reached "; });
    backend.SendRequest<SyncTimeResponse>(SyncTimeRequest(), _owner, [&](auto&, auto, auto&) { heard += "answer"; });
  };
  listen(Connect("http://game.example"));  // plain HTTP, which anybody could intercept
  // Hearing it twice shows that the game tries again by itself.
  RunUntil([&] { return heard == "unreachable unreachable "; });

  heard.clear();
  int asked = 0;
  // The first request gets the login page, which counts as unreachable. The repeated one gets a
  // real answer, and Reached has to be raised before the callback runs.
  ShortServer server(2, [&](auto) { return asked++ ? Envelope(ResponseCode::Success, {0x91, 0x05}) : LoginPage(); });
  listen(Connect(server.Port()));
  RunUntil([&] { return heard == "unreachable reached answer"; });
}

TEST_F(BackendServiceTest, ALetterThatWasThrownAwayDoesNotComeBackWithItsGift) {
  using Backend::Shared::Services::Mail::MailData;
  const Bytes letters = Shared::Serialize(GetMailResponse{{{"a", MailData()}, {"b", MailData()}}});
  ShortServer server(2, [&](auto) { return Envelope(ResponseCode::Success, letters); });
  MailNetworkService mail(Connect(server.Port()));
  int changes = 0;
  mail.MailUpdated.Subscribe(_owner, [&] { changes++; });
  mail.UpdateMail();
  // No frame has run since UpdateMail, so its answer, which still contains "a", cannot have been
  // handled yet. The removal is the first change and the answer the second, and "a" must stay
  // away.
  mail.RemoveMail("a");  // while the server is still writing
  RunUntil([&] { return changes == 2; });
  EXPECT_FALSE(mail.GetMail("a"));
  EXPECT_TRUE(mail.GetMail("b"));
  mail.UpdateMail();
  RunUntil([&] { return changes == 3; });
  // This list was asked for after the removal, so the removal no longer applies to it.
  EXPECT_TRUE(mail.GetMail("a")) << "a new one under the same name";
}

/// Plays against the real server rules, while the server goes down and comes back.
TEST_F(BackendServiceTest, LosesNothingWhenTheServerIsRestarted) {
  TemporaryFolder folder;
  GameServer::Options options;
  options.StateFolder = folder.Path / "players";
  // A clock that stands still gives the game and each server the same time, whenever they are
  // started.
  options.Clock = [] { return int64_t(638'000'000'000'000'000); };
  auto configs = FromJson<std::vector<Shared::Configs::Configuration>>(ReadFile("tests/shared/rules/TestConfigs.json"));
  // The server gets the same configurations as the game's SharedContextFactory, so both should
  // reach the same results. Differences() counts where they did not.
  for (const auto& config : configs) options.Configs.push_back(ToJson(config));

  auto game = std::make_unique<GameServer>(options);
  // Holds game by reference, so the same handler goes on with the new GameServer once the old one
  // has been replaced.
  auto answer = [&](auto request) { return game->Answer(request); };
  // Two requests: the login and the start items. The nickname has to wait for the next server.
  auto server = std::make_unique<ShortServer>(2, answer);
  uint16_t port = server->Port();
  BackendService& backend = Connect(port);
  MailNetworkService mail(backend);
  SharedContextFactory factory(configs, mail);
  GetProfileResponse login;
  auto logIn = [&](BackendService& backend) {
    // Emptied first, so that waiting for a profile means waiting for the new answer and not
    // finding the old one.
    login.Profile = nullptr;
    backend.SendRequest<GetProfileResponse>(GetProfileRequest{{{UserIdType::DeviceId, "device"}}}, _owner,
                                            [&](const auto& response, auto, auto&) { login = response; });
  };
  logIn(backend);
  RunUntil([&] { return bool(login.Profile); });
  auto& rules = backend.SetupSharedContext(factory, login.Profile, login.Id);
  backend.SetupServerTime(Clock::Milliseconds(), {options.Clock()});
  // The second operation depends on the result of the first.
  rules.GetService<Backend::Shared::Services::Inventory::PlayerInventoryService>().ItemTypeAdded.Subscribe(
      _owner, [&, isNamed = false](const Text&, int64_t) mutable {
        // Several items may be added, but the exchange lets just the first one rename the player.
        // The rename is issued while the first operation is still being carried out.
        if (!std::exchange(isNamed, true)) backend.ProcessSharedOperation(ChangeNicknameOperation{"Berta"});
      });
  backend.ProcessSharedOperation(ReceiveStartItemsOperation());
  RunUntil([&] { return server->IsGone(); });  // with the second operation still to come
  // Destroying the server joins its thread, so nothing is calling into game when it is read and
  // replaced below. It also frees the port.
  server.reset();
  EXPECT_EQ(game->Differences(), 0);

  // A new GameServer on the same StateFolder knows just what the old one has stored there.
  game = std::make_unique<GameServer>(options);
  // The running backend still uses the old address, so the port must be the same. The two requests
  // are the waiting rename and then the login, whose profile therefore already says Berta.
  server = std::make_unique<ShortServer>(2, answer, port);
  logIn(backend);
  RunUntil([&] { return bool(login.Profile); });
  EXPECT_EQ(ProfileExtensions::GetFeatureState<ProfileBasicState>(*login.Profile)->Name, "Berta");
  EXPECT_EQ(game->Differences(), 0);

  // The player plays on without a server, and leaves before it is back.
  RunUntil([&] { return server->IsGone(); });
  server.reset();
  for (const char* name : {"Clara", "Dora"}) backend.ProcessSharedOperation(ChangeNicknameOperation{name});
  Leave();
  // Three requests: the renames to Clara and Dora that the first backend left behind, then the
  // login. The new backend must send them in that order for the profile to say Dora.
  server = std::make_unique<ShortServer>(3, answer);
  BackendService& next = Connect(server->Port());
  logIn(next);
  RunUntil([&] { return bool(login.Profile); });
  EXPECT_EQ(ProfileExtensions::GetFeatureState<ProfileBasicState>(*login.Profile)->Name, "Dora");
  EXPECT_EQ(game->Differences(), 0);

  Leave();
  std::vector<RequestType> received;
  // There is one answer to give. An operation sent a second time would use it up in place of the
  // login and show in received.
  ShortServer last(1, [&](auto request) {
    received.push_back(Shared::Deserialize<RequestContainer>(request).RequestType);
    return answer(request);
  });
  logIn(Connect(last.Port()));
  RunUntil([&] { return bool(login.Profile); });
  EXPECT_EQ(received, std::vector{RequestType::GetProfileRequest}) << "what the server knows is not sent again";
}

}  // namespace
}  // namespace Network
