#include "GameServer.h"

#include <gtest/gtest.h>

#include "engine/base/JsonRecords.h"
#include "engine/base/ReadFile.h"
#include "shared/data/Documents.h"
#include "shared/data/ProfileExtensions.h"
#include "TemporaryFolder.h"

namespace Backend::DevServer {
namespace {

using namespace Shared::Data::UserProfile;
using namespace Shared::Operations;
using namespace Shared::Request;
using namespace Shared::Response;
using Network::Shared::Deserialize;
using Network::Shared::Serialize;

constexpr int64_t Now = 638'000'000'000'000'000;

/// The small configuration of the rules' own tests, as documents.
std::vector<std::string> ReadTestConfigs() {
  using Configs = std::vector<Network::Shared::Configs::Configuration>;
  std::vector<std::string> documents;
  for (const auto& config : FromJson<Configs>(ReadFile("tests/shared/rules/TestConfigs.json")))
    documents.push_back(ToJson(config));
  return documents;
}

GameServer::Options WithConfigs() {
  GameServer::Options options;
  options.Configs = ReadTestConfigs();
  options.Clock = [] { return Now; };
  return options;
}

/// A device that plays on the server as the game does.
class Client {
public:
  explicit Client(GameServer& server, Text device = "device") : _server(&server) {
    auto profile = Ask<GetProfileResponse>(GetProfileRequest{{{UserIdType::DeviceId, device}}});
    _player.Id = profile.Id;
    _player.Profile = profile.Profile;
    for (const std::string& document : ReadTestConfigs())
      _configs.push_back(Network::Shared::Configs::Configuration::Read(document));
    _rules = std::make_unique<PlayerRules>(_player, _configs);
  }

  template <class TResponse, class TRequest>
  TResponse Ask(const TRequest& request) {
    RequestContainer container{TRequest::Key, _player.Id, Serialize(request)};
    auto answer = Deserialize<ResponseContainer>(_server->Answer(Serialize(container)));
    Code = answer.Code;
    return Deserialize<TResponse>(answer.Data);
  }

  template <class TOperation>
  void Do(const TOperation& operation) {
    _rules->Apply(operation, Now);
    Bytes profile = Serialize(*_player.Profile);
    _lastOperation = {TOperation::Key, ProfileExtensions::GetSerializedProfileHash(profile), Serialize(operation),
                      profile, Now};
    Ask<SharedOperationResponse>(_lastOperation);
  }
  /// Sends the last operation again, as after an answer that never came.
  void RepeatTo(GameServer& server) {
    _server = &server;
    Ask<SharedOperationResponse>(_lastOperation);
  }

  SharedProfile& Profile() { return *_player.Profile; }

  ResponseCode Code{};

private:
  GameServer* _server;
  ProcessSharedOperation _lastOperation;
  Player _player;
  std::vector<Network::Shared::Configs::Configuration> _configs;
  std::unique_ptr<PlayerRules> _rules;
};

TEST(GameServerTest, AgreesWithAClientAndKeepsItsProfile) {
  TemporaryFolder folder;
  GameServer::Options options = WithConfigs();
  options.StateFile = folder.Path / "players";
  Bytes before;
  {
    GameServer server(options);
    Client client(server);
    client.Do(ReceiveStartItemsOperation());
    client.Do(ChangeNicknameOperation{"Anna"});
    EXPECT_EQ(client.Code, ResponseCode::Success);
    EXPECT_EQ(server.Differences(), 0);
    before = Serialize(client.Profile());
  }
  // The server was killed and comes back.
  GameServer server(options);
  EXPECT_EQ(Serialize(Client(server).Profile()), before);
  EXPECT_NE(Serialize(Client(server, "another device").Profile()), before);
}

TEST(GameServerTest, ReportsAClientThatReckonsOtherwise) {
  GameServer server(WithConfigs());
  Client client(server);
  ProfileExtensions::GetFeatureState<Features::ProfileSkillsState>(client.Profile())->FreePoints = 99;
  client.Do(ChangeNicknameOperation{"Anna"});
  EXPECT_EQ(server.Differences(), 1);
  client.Do(ChangeNicknameOperation{"Berta"});
  EXPECT_EQ(server.Differences(), 1) << "the client's profile holds from then on";
}

TEST(GameServerTest, AnOperationThatIsRepeatedAfterARestartIsNoDifference) {
  TemporaryFolder folder;
  GameServer::Options options = WithConfigs();
  options.StateFile = folder.Path / "players";
  options.Testers = true;
  GameServer killed(options);
  Client client(killed);
  client.Do(DebugExperienceOperation{1});
  GameServer server(options);
  client.RepeatTo(server);
  client.Do(DebugExperienceOperation{1});
  EXPECT_EQ(client.Code, ResponseCode::Success);
  EXPECT_EQ(server.Differences(), 0);
}

TEST(GameServerTest, RefusesWhatNobodyMaySend) {
  GameServer server(WithConfigs());
  Client client(server);
  client.Do(DebugExperienceOperation{100});
  EXPECT_EQ(client.Code, ResponseCode::Error) << "a tool of testers";

  const uint8_t nonsense[] = {0xc1, 0, 0xff};
  EXPECT_EQ(Deserialize<ResponseContainer>(server.Answer(nonsense)).Code, ResponseCode::Error);
  RequestContainer stranger{RequestType::GetMailRequest, "nobody", Serialize(GetMailRequest())};
  EXPECT_EQ(Deserialize<ResponseContainer>(server.Answer(Serialize(stranger))).Code, ResponseCode::Error);
}

TEST(GameServerTest, AnswersTheOtherRequests) {
  GameServer::Options options = WithConfigs();
  options.Mail["letter"].Title = "Hello";
  GameServer server(options);
  Client anna(server, "anna");
  Client berta(server, "berta");
  Client clara(server, "clara");
  berta.Ask<VoidResponse>(AddLeaderboardPointsRequest{70});
  clara.Ask<VoidResponse>(AddLeaderboardPointsRequest{40});
  clara.Ask<VoidResponse>(AddLeaderboardPointsRequest{40});
  for (auto [client, place, points] : {std::tuple(&anna, 3, 0), {&berta, 2, 70}, {&clara, 1, 80}}) {
    auto boards = client->Ask<FetchLeaderboardResponse>(FetchLeaderboardRequest());
    for (const auto* board : {&boards.DailyLeaderboard, &boards.WeeklyLeaderboard}) {
      EXPECT_EQ(board->PlayerData.Position, place);
      EXPECT_EQ(board->PlayerData.Points, points);
      EXPECT_LE(board->StartTicks, Now);
    }
  }
  EXPECT_EQ(anna.Ask<GetMailResponse>(GetMailRequest()).Mail["letter"].Title, "Hello");
  EXPECT_EQ(anna.Ask<SyncTimeResponse>(SyncTimeRequest()).Ticks, Now);
  EXPECT_EQ(anna.Ask<GetConfigsResponse>(GetConfigsRequest()).Configs.size(), options.Configs.size());

  options.Answer = ResponseCode::Maintenance;
  EXPECT_EQ(Deserialize<ResponseContainer>(GameServer(options).Answer({})).Code, ResponseCode::Maintenance);
}

}  // namespace
}  // namespace Backend::DevServer
