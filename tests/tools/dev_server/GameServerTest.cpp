/*
 * Plays the game's requests against a GameServer in the same process, with no network between
 * them. A Client keeps its own profile and rules, wraps each request in a serialized container,
 * hands the bytes to Answer and unpacks the reply. An operation is applied on the client first and
 * then sent with the resulting profile and its hash, and Differences() counts the times the server
 * came to another result. Tests that set a StateFolder build a second server on the same folder to
 * act out a restart. Clock and configurations are the same on both sides, so neither can cause a
 * difference by itself.
 */
#include "GameServer.h"

#include <gtest/gtest.h>

#include "engine/base/JsonRecords.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/ReadFile.h"
#include "engine/base/SecretId.h"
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

// Both the server's clock and the client's rules use this constant, so a result that depends on
// time comes out the same on both sides.
constexpr int64_t Now = 638'000'000'000'000'000;

/// The small configuration of the rules' own tests, as documents.
std::vector<std::string> ReadTestConfigs() {
  using Configs = std::vector<Network::Shared::Configs::Configuration>;
  std::vector<std::string> documents;
  // The file holds one array, but Options.Configs takes one document for each configuration, so
  // every entry is written out again by itself. The path is relative: the tests must run from the
  // folder that holds "tests".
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
  // Logs in at once. This first request goes out with an id that is not yet filled in, since the
  // id comes with the answer. The rules are made last because they need the received profile and
  // the parsed configurations.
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
    // The request is serialized twice: first by itself, then as the data of the container that
    // names its type and the player.
    RequestContainer container{TRequest::Key, _player.Id, Serialize(request)};
    auto answer = Deserialize<ResponseContainer>(_server->Answer(Serialize(container)));
    // Set before the data is unpacked, so a test can read the code of a refused request too. If
    // Answer throws, this line is not reached and Code still holds the value of the answer before.
    Code = answer.Code;
    return Deserialize<TResponse>(answer.Data);
  }

  template <class TOperation>
  void Do(const TOperation& operation) {
    // The operation must be applied before the profile is serialized, because the server is told
    // the state after it. The message is stored before it is sent, so RepeatTo can send the same
    // bytes even when Ask has thrown.
    _rules->Apply(operation, Now);
    Bytes profile = Serialize(*_player.Profile);
    _lastOperation = {TOperation::Key, ProfileExtensions::GetSerializedProfileHash(profile), Serialize(operation),
                      profile, Now};
    Ask<SharedOperationResponse>(_lastOperation);
  }
  /// Sends the last operation again, as after an answer that never came.
  void RepeatTo(GameServer& server) {
    // The client does not log in again: it goes on with the id and profile it got from the former
    // server.
    _server = &server;
    Ask<SharedOperationResponse>(_lastOperation);
  }

  SharedProfile& Profile() { return *_player.Profile; }
  const Text& Id() const { return _player.Id; }

  // The code of the last answer that arrived.
  ResponseCode Code{};

private:
  GameServer* _server;
  // Kept whole, with the profile and hash of that moment, so that a repetition is identical to the
  // first attempt.
  ProcessSharedOperation _lastOperation;
  Player _player;
  std::vector<Network::Shared::Configs::Configuration> _configs;
  std::unique_ptr<PlayerRules> _rules;
};

TEST(GameServerTest, AgreesWithAClientAndKeepsItsProfile) {
  TemporaryFolder folder;
  GameServer::Options options = WithConfigs();
  options.StateFolder = folder.Path / "players";
  Bytes before;
  {
    GameServer server(options);
    Client client(server);
    client.Do(ReceiveStartItemsOperation());
    client.Do(ChangeNicknameOperation{"Anna"});
    EXPECT_EQ(client.Code, ResponseCode::Success);
    EXPECT_EQ(server.Differences(), 0);
    // Taken from the client's side. The inner block then ends the first server, so the second one
    // below has nothing but the folder to read from.
    before = Serialize(client.Profile());
  }
  // The server was killed and comes back.
  GameServer server(options);
  // The same default device name must lead back to the same player, with the profile as it was
  // after both operations. A new device name must not.
  EXPECT_EQ(Serialize(Client(server).Profile()), before);
  EXPECT_NE(Serialize(Client(server, "another device").Profile()), before);
}

TEST(GameServerTest, ReportsAClientThatReckonsOtherwise) {
  GameServer server(WithConfigs());
  Client client(server);
  // Changed past the rules, so the server knows nothing of the 99 points. The first nickname
  // therefore gives one difference. The server then takes over the client's profile, so the second
  // nickname agrees and the count stays at 1.
  ProfileExtensions::GetFeatureState<Features::ProfileSkillsState>(client.Profile())->FreePoints = 99;
  client.Do(ChangeNicknameOperation{"Anna"});
  EXPECT_EQ(server.Differences(), 1);
  client.Do(ChangeNicknameOperation{"Berta"});
  EXPECT_EQ(server.Differences(), 1) << "the client's profile holds from then on";
}

TEST(GameServerTest, AnOperationThatIsRepeatedAfterARestartIsNoDifference) {
  TemporaryFolder folder;
  GameServer::Options options = WithConfigs();
  options.StateFolder = folder.Path / "players";
  // Needed for DebugExperienceOperation, which is otherwise refused.
  options.Testers = true;
  GameServer killed(options);
  Client client(killed);
  client.Do(DebugExperienceOperation{1});
  // The first server still exists here, so the state must have reached the folder by the time the
  // operation was answered, not when the server is destroyed.
  GameServer server(options);
  // The new server has already loaded the result of this operation. Applying it a second time
  // would count the experience twice and show up as a difference.
  client.RepeatTo(server);
  client.Do(DebugExperienceOperation{1});
  EXPECT_EQ(client.Code, ResponseCode::Success);
  EXPECT_EQ(server.Differences(), 0);
}

TEST(GameServerTest, WhatCannotBeSavedHasNotHappened) {
  TemporaryFolder folder;
  GameServer::Options options = WithConfigs();
  options.StateFolder = folder.Path / "players";
  options.Testers = true;
  GameServer server(options);
  Client client(server);
  std::filesystem::rename(options.StateFolder, folder.Path / "aside");
  // A plain file now stands where the folder was, so nothing can be written below that path and
  // each attempt to save fails.
  folder.Write("players", "no folder");
  using std::filesystem::filesystem_error;
  EXPECT_THROW(client.Do(DebugExperienceOperation{1}), filesystem_error);
  // The repetition has to fail as well. If the server had kept the unsaved operation in memory, it
  // would take this one for a known operation and report success.
  EXPECT_THROW(client.RepeatTo(server), filesystem_error);
  // Neither attempt may leave points behind: with the one that succeeds later, the sum must be 70
  // and not 210.
  for (int i = 0; i < 2; i++) EXPECT_THROW(client.Ask<VoidResponse>(AddLeaderboardPointsRequest{70}), filesystem_error);
  EXPECT_THROW(Client(server, "another device"), filesystem_error);

  // This removes the file but does not bring the folder back, so the server has to create it again
  // and save the player from memory.
  std::filesystem::remove(options.StateFolder);
  client.RepeatTo(server);
  EXPECT_EQ(client.Code, ResponseCode::Success);
  EXPECT_EQ(server.Differences(), 0);
  client.Ask<VoidResponse>(AddLeaderboardPointsRequest{70});
  auto boards = client.Ask<FetchLeaderboardResponse>(FetchLeaderboardRequest());
  EXPECT_EQ(boards.DailyLeaderboard.PlayerData.Points, 70);
  // The failed login of this device must not have left a player that exists in memory alone. The
  // id given out now has to be on disk, which the next server proves by returning the same one.
  const Text id = Client(server, "another device").Id();
  GameServer next(options);
  EXPECT_EQ(Client(next, "another device").Id(), id);
}

TEST(GameServerTest, ADamagedPlayerCostsTheOthersNothing) {
  TemporaryFolder folder;
  GameServer::Options options = WithConfigs();
  options.StateFolder = folder.Path / "players";
  Text damaged;
  {
    GameServer server(options);
    Client(server, "anna").Do(ChangeNicknameOperation{"Anna"});
    Client berta(server, "berta");
    berta.Do(ChangeNicknameOperation{"Berta"});
    // The player's file is named after the id, so the id is needed to damage the right one.
    damaged = berta.Id();
  }
  folder.Write("players/" + damaged.Value(), "?");
  // Looks like a write that was broken off. It must not be loaded as a player, nor add an error of
  // its own: the two files together are to give a single error.
  folder.Write("players/" + damaged.Value() + ".new", "half of");
  int errors = 0;
  Subscriptions subscriptions;
  // The comparison adds 1 for a line that is an error and 0 for others. The subscription comes
  // before the server is built, because loading happens in its constructor.
  Log::OnLine().Subscribe(subscriptions, [&](const LogLine& line) { errors += line.Kind == LogKind::Error; });
  GameServer server(options);
  EXPECT_EQ(errors, 1);
  auto nameOf = [&](const char* device) {
    return ProfileExtensions::GetFeatureState<Features::ProfileBasicState>(Client(server, device).Profile())->Name;
  };
  EXPECT_EQ(nameOf("anna"), "Anna");
  // Berta's device gets a fresh profile with the default name, while the unreadable file stays
  // untouched under the old id.
  EXPECT_EQ(nameOf("berta"), "Player");
  EXPECT_EQ(folder.Read("players/" + damaged.Value()), "?") << "it may still be repaired";
}

TEST(GameServerTest, ReadsTheSingleFileOfEarlierVersions) {
  TemporaryFolder folder;
  GameServer::Options options = WithConfigs();
  options.StateFolder = folder.Path / "players";
  ServerState old;
  for (const char* name : {"anna", "berta"}) {
    auto profile = std::make_shared<SharedProfile>(ProfileExtensions::CreateProfile(Now));
    old.Players.push_back(std::make_shared<Player>(Player{name, MakeSecretId(), profile, {}, {}, {}}));
  }
  Bytes file = Serialize(old);
  // Writes a file at the very path that the options give as the folder, holding all players in one
  // piece.
  folder.Write("players", {reinterpret_cast<const char*>(file.data()), file.size()});
  auto expectBoth = [&] {
    GameServer server(options);
    for (const auto& player : old.Players) EXPECT_EQ(Client(server, player->DeviceId).Id(), player->Id);
  };
  // The first call has to convert the file, the second has to load what the first one left.
  expectBoth();
  expectBoth();
  // Now there is nothing at the configured path, just a folder with ".folder" added to its name.
  // The server must find the players there.
  std::filesystem::rename(options.StateFolder, folder.Path / "players.folder");  // killed before the last step
  expectBoth();
}

TEST(GameServerTest, AnIdNamesNoFileElsewhere) {
  TemporaryFolder folder;
  Player player;
  // An id becomes part of a path. The first leads out through the parent, the second is absolute,
  // which makes the path operator drop the folder before it, and the third is the parent itself.
  for (const std::string& id : {std::string("../outside"), (folder.Path / "outside").string(), std::string("..")}) {
    player.Id = id;
    EXPECT_THROW(ServerState::Save(folder.Path / "players", player), std::runtime_error) << id;
  }
  // The refusal must come before anything is written: not even "players" may have been created.
  EXPECT_TRUE(std::filesystem::is_empty(folder.Path));
}

TEST(GameServerTest, NobodysIdFollowsFromAnothers) {
  std::set<Text> ids;
  for (int i = 0; i < 2; i++) {
    // Both rounds start from the same seed and the same device. Ids drawn from this generator
    // would be equal and the set would hold one entry.
    Random::Seed(1);
    GameServer server(WithConfigs());
    ids.insert(Client(server).Id());
  }
  EXPECT_EQ(ids.size(), 2u);
}

TEST(GameServerTest, RefusesAProfileThatIsHugeOnceUnpacked) {
  GameServer server(WithConfigs());
  Client client(server);
  auto& letters = ProfileExtensions::GetFeatureState<Features::ProfileMailState>(client.Profile())->ReadMail;
  // Half a million entries still serialize to less than 10,000 bytes, as checked below, so the
  // size of the message does not tell how much it unpacks to.
  letters = std::vector<Text>(500'000, "");
  client.Do(ChangeNicknameOperation{"Anna"});
  EXPECT_EQ(client.Code, ResponseCode::Error);
  EXPECT_LT(Serialize(client.Profile()).size(), 10'000u);
  // A new login shows what the server has kept: the profile from before the refused operation.
  Client again(server);
  EXPECT_TRUE(ProfileExtensions::GetFeatureState<Features::ProfileMailState>(again.Profile())->ReadMail.empty());

  // A device id of 1 << 20 = 1,048,576 letters has to be refused at login too.
  GetProfileRequest login{{{UserIdType::DeviceId, std::string(1 << 20, 'a')}}};
  client.Ask<GetProfileResponse>(login);
  EXPECT_EQ(client.Code, ResponseCode::Error);
}

TEST(GameServerTest, RefusesWhatNobodyMaySend) {
  GameServer server(WithConfigs());
  Client client(server);
  // The options leave Testers at its default here, unlike in the tests above that use this
  // operation with success.
  client.Do(DebugExperienceOperation{100});
  EXPECT_EQ(client.Code, ResponseCode::Error) << "a tool of testers";

  const uint8_t nonsense[] = {0xc1, 0, 0xff};
  // Bytes that form no container must be answered with an error, not with an exception.
  EXPECT_EQ(Deserialize<ResponseContainer>(server.Answer(nonsense)).Code, ResponseCode::Error);
  // Well formed, but sent under an id that no login has given out.
  RequestContainer stranger{RequestType::GetMailRequest, "nobody", Serialize(GetMailRequest())};
  EXPECT_EQ(Deserialize<ResponseContainer>(server.Answer(Serialize(stranger))).Code, ResponseCode::Error);
}

TEST(GameServerTest, AnswersTheOtherRequests) {
  GameServer::Options options = WithConfigs();
  // Has to be set before the server is built from these options.
  options.Mail["letter"].Title = "Hello";
  GameServer server(options);
  Client anna(server, "anna");
  Client berta(server, "berta");
  Client clara(server, "clara");
  berta.Ask<VoidResponse>(AddLeaderboardPointsRequest{70});
  clara.Ask<VoidResponse>(AddLeaderboardPointsRequest{40});
  // Points add up: 40 + 40 = 80 puts Clara before Berta with 70. Anna has sent none and still gets
  // a place, the third, with 0 points.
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
  // A fixed answer code is returned whatever has been sent, even for a message without a single
  // byte.
  EXPECT_EQ(Deserialize<ResponseContainer>(GameServer(options).Answer({})).Code, ResponseCode::Maintenance);
}

}  // namespace
}  // namespace Backend::DevServer
