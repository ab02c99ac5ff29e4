/*
 * Answers the game client's request envelopes and keeps the players' state. Answer unpacks an
 * envelope, AnswerRequest finds the player and dispatches to the Process overload for the request
 * type, and the result is serialized again. A player must first send GetProfileRequest, which
 * creates or finds him by device and builds his rules. Later changes to him go through Change,
 * which saves him or puts him back as he was.
 */
#include "GameServer.h"

#include "engine/base/Log.h"
#include "engine/base/SecretId.h"
#include "shared/data/BinaryRecords.h"
#include "shared/data/Documents.h"
#include "shared/data/ProfileExtensions.h"

namespace Backend::DevServer {

using namespace Shared::Data::UserProfile;
using namespace Shared::Request;
using namespace Shared::Response;
using Network::Shared::Deserialize;
using Network::Shared::Serialize;
using Shared::OperationMapper;
using Shared::RequestMapper;

namespace {

constexpr size_t LargestPlayer = 400'000;  // bytes before compression

template <class TOperation>
constexpr bool IsForTesters = std::is_same_v<TOperation, Shared::Operations::DebugEquipmentGenerationOperation> ||
                              std::is_same_v<TOperation, Shared::Operations::AddSeasonPointsTestOperation> ||
                              std::is_same_v<TOperation, Shared::Operations::DebugExperienceOperation>;

/// An empty record deserializes as any response: clients read the data of an error too.
ResponseContainer Failure(ResponseCode code, Text problem) {
  return {code, std::move(problem), Serialize(VoidResponse())};
}

}  // namespace

GameServer::GameServer(Options options) : _options(std::move(options)) {
  // The documents are kept as text for the clients and parsed for the rules. If several hold a
  // leaderboard configuration, the last one counts; if none does, the defaults stay.
  for (const std::string& document : _options.Configs) {
    _configs.push_back(Network::Shared::Configs::Configuration::Read(document));
    if (auto* leaderboard = _configs.back().As<Shared::Configs::Leaderboard::LeaderboardConfig>())
      _leaderboard = *leaderboard;
  }
  if (!_options.StateFolder.empty()) _state = ServerState::Load(_options.StateFolder);
}

std::vector<uint8_t> GameServer::Answer(std::span<const uint8_t> request) {
  ResponseContainer answer;
  try {
    if (_options.Answer != ResponseCode::Success)
      answer = Failure(_options.Answer, "The server was told to answer so.");
    else
      answer.Data = AnswerRequest(Deserialize<RequestContainer>(request));
  } catch (const std::filesystem::filesystem_error&) {
    throw;
  } catch (const std::exception& error) {
    Log::Error("{}", error.what());
    answer = Failure(ResponseCode::Error, error.what());
  }
  Bytes document = Serialize(answer);
  return {document.begin(), document.end()};
}

Bytes GameServer::AnswerRequest(const RequestContainer& container) {
  auto found = std::ranges::find(_state.Players, container.UserId, [](const auto& player) { return player->Id; });
  Player* player = found == _state.Players.end() ? nullptr : found->get();
  Bytes answer;
  RequestMapper::VisitType(int32_t(container.RequestType), [&]<class TRequest>() {
    // These three requests work without a known player and may get a null pointer. The other
    // overloads dereference it, which the test below makes possible.
    constexpr bool NeedsLogin = !std::is_same_v<TRequest, GetConfigsRequest> &&
                                !std::is_same_v<TRequest, SyncTimeRequest> &&
                                !std::is_same_v<TRequest, GetProfileRequest>;
    if (NeedsLogin && !player) throw std::runtime_error("nobody has logged in with this user id");
    answer = Serialize(Process(player, Deserialize<TRequest>(container.Data)));
  });
  return answer;
}

GetConfigsResponse GameServer::Process(Player*, const GetConfigsRequest&) {
  return {{_options.Configs.begin(), _options.Configs.end()}};
}

SyncTimeResponse GameServer::Process(Player*, const SyncTimeRequest&) { return {_options.Clock()}; }

GetProfileResponse GameServer::Process(Player*, const GetProfileRequest& request) {
  auto device = request.DeviceIds.find(UserIdType::DeviceId);
  if (device == request.DeviceIds.end() || device->second.IsNoneOrEmpty())
    throw std::runtime_error("a device must say who it is");
  auto found = std::ranges::find(_state.Players, device->second, [](const auto& player) { return player->DeviceId; });
  if (found == _state.Players.end()) {
    auto player = std::make_shared<Player>();
    player->DeviceId = device->second;
    player->Id = MakeSecretId();
    player->Profile = std::make_shared<SharedProfile>(ProfileExtensions::CreateProfile(_options.Clock()));
    player->Mail = _options.Mail;
    // Saved before he joins the list, so a failed save leaves no player behind and the repeated
    // request starts afresh.
    Save(*player);
    _state.Players.push_back(player);
    // Adding an element can invalidate the iterator, so it is set anew.
    found = _state.Players.end() - 1;
  }
  Player& player = **found;
  ProfileExtensions::CompleteProfile(*player.Profile);
  GetProfileResponse response{player.Id, nullptr, _options.Testers ? GetProfileResponse::Tester : 0};
  // Copy first: building the rules changes the profile, and the client will do the same to its copy.
  response.Profile = std::make_shared<SharedProfile>(Deserialize<SharedProfile>(Serialize(*player.Profile)));
  // A new login replaces the rules of an earlier session.
  _rules[player.Id] = std::make_unique<PlayerRules>(player, _configs);
  return response;
}

SharedOperationResponse GameServer::Process(Player* player, const ProcessSharedOperation& request) {
  // The hash covers the serialized bytes as they were sent, so it is compared before they are
  // parsed.
  if (ProfileExtensions::GetSerializedProfileHash(request.SharedProfile) != request.Hash)
    throw std::runtime_error("the profile does not fit its hash");
  // Parsed before Change begins, so that unreadable data throws while the player is still
  // untouched.
  auto profile = std::make_shared<SharedProfile>(Deserialize<SharedProfile>(request.SharedProfile));
  Change(*player, [&] {
    if (AgreesWith(*player, request)) return;
    _differences++;
    // The rules were built for the profile that is now replaced. Without them, the next operation
    // builds new ones from the client's profile.
    _rules.erase(player->Id);
    player->Profile = profile;
  });
  return {};
}

bool GameServer::AgreesWith(Player& player, const ProcessSharedOperation& request) {
  auto hasClientsProfile = [&] {
    return ProfileExtensions::GetSerializedProfileHash(Serialize(*player.Profile)) == request.Hash;
  };
  bool agrees = false;
  OperationMapper::VisitType(int32_t(request.OperationType), [&]<class TOperation>() {
    // This throws outside the try block below, so the client gets an error and his profile is not
    // taken over.
    if (IsForTesters<TOperation> && !_options.Testers) throw std::runtime_error("only testers may do this");
    auto operation = Deserialize<TOperation>(request.OperationData);
    try {
      auto& rules = _rules[player.Id];
      // A server that was killed between saving and answering gets that operation again, as its first.
      agrees = !rules && hasClientsProfile();
      // The entry in _rules stays empty here, so the next operation goes through the same test
      // before rules are built.
      if (agrees) return;
      if (!rules) rules = std::make_unique<PlayerRules>(player, _configs);
      rules->Apply(operation, request.Ticks);
      agrees = hasClientsProfile();
      if (!agrees) Log::Warn("{} gave another profile here", TOperation::Describe().Name);
    } catch (const std::exception& error) {
      Log::Warn("{} failed here: {}", TOperation::Describe().Name, error.what());
    }
  });
  return agrees;
}

VoidResponse GameServer::Process(Player* player, const AddLeaderboardPointsRequest& request) {
  if (request.Points < 0 || request.Points > INT32_MAX) throw std::runtime_error("nobody wins so many points");
  auto add = [&](Score& score, int32_t seconds) {
    // Points from an earlier period are dropped when the first new ones arrive. A score of 50 from
    // yesterday plus 10 today gives 10 in a daily ranking, not 60.
    if (score.Period != PeriodOf(seconds)) score = {PeriodOf(seconds), 0};
    score.Points += request.Points;
  };
  Change(*player, [&] {
    add(player->Daily, _leaderboard.DailyLeaderboardsRateSeconds);
    add(player->Weekly, _leaderboard.WeeklyLeaderboardsRateSeconds);
  });
  return {};
}

FetchLeaderboardResponse GameServer::Process(Player* player, const FetchLeaderboardRequest&) {
  return {Rank(*player, &Player::Daily, _leaderboard.DailyLeaderboardsRateSeconds),
          Rank(*player, &Player::Weekly, _leaderboard.WeeklyLeaderboardsRateSeconds)};
}

GetMailResponse GameServer::Process(Player* player, const GetMailRequest&) { return {player->Mail}; }

int64_t GameServer::PeriodOf(int32_t seconds) const {
  // Rounds the clock down to the start of the current period: with a length of 100 ticks, 250
  // becomes 200. At least one second is assumed, so that the division is never by zero.
  int64_t length = std::max(seconds, 1) * Shared::DateTime::TicksPerSecond;
  return _options.Clock() / length * length;
}

LeaderboardData GameServer::Rank(const Player& player, Score Player::*score, int32_t seconds) const {
  int64_t period = PeriodOf(seconds);
  // A score left from another period counts as 0, so it needs no reset when a period ends.
  auto pointsOf = [&](const Player& other) { return (other.*score).Period == period ? (other.*score).Points : 0; };
  // A copy of the list of pointers, so that sorting leaves the order in _state alone.
  auto players = _state.Players;
  // Equal scores keep the order of the player list but still get places of their own: 5, 9, 5
  // points rank as second, first and third.
  std::ranges::stable_sort(players, std::greater(), [&](const auto& other) { return pointsOf(*other); });

  LeaderboardData ranking{.TopPlayersData = {}, .PlayerData = {}, .StartTicks = period};
  for (int64_t place = 1; const auto& other : players) {
    auto* basic = ProfileExtensions::GetFeatureState<Features::ProfileBasicState>(*other->Profile);
    LeaderboardPlayerData entry{basic ? basic->Name : Text(), place, pointsOf(*other)};
    if (place <= _leaderboard.TopPlayersCount) ranking.TopPlayersData.push_back(entry);
    // The asking player gets his own entry even when he is below the top places.
    if (other.get() == &player) ranking.PlayerData = entry;
    place++;
  }
  return ranking;
}

void GameServer::Change(Player& player, const std::function<void()>& change) {
  // Only a failed save is undone. An exception from change() itself passes straight through, so
  // change() must throw before it alters the player.
  Bytes before = Serialize(player);
  change();
  try {
    Save(player);
  } catch (...) {
    // The rules go too, since they were built on the state that is being discarded. The player is
    // overwritten in place, so pointers to him stay valid.
    _rules.erase(player.Id);
    player = Deserialize<Player>(before);
    throw;
  }
}

void GameServer::Save(const Player& player) {
  // Repetitive data takes next to nothing once it is compressed, but not in memory.
  Network::Shared::MessagePackWriter document;
  Network::Shared::WriteBinary(Player::Describe(), &player, document);
  // The limit also applies when nothing is stored, so an oversized profile fails with or without a
  // state folder.
  if (document.Written().size() > LargestPlayer) throw std::runtime_error("the profile is too large");
  if (!_options.StateFolder.empty()) ServerState::Save(_options.StateFolder, player);
}

}  // namespace Backend::DevServer
