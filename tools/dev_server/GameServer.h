#pragma once
#include "PlayerRules.h"
#include "ServerState.h"
#include "shared/data/configs/LeaderboardConfigs.h"
#include "shared/data/MessageMapper.h"
#include "shared/rules/MachineClock.h"

namespace Backend::DevServer {

/// A backend for one machine, to develop and test the online game with.
///
/// It applies each operation by the shared rules and compares the outcome with the client's, but then goes on with the
/// profile that the client sent: it reports differences, it does not settle them.
class GameServer {
public:
  struct Options {
    std::vector<std::string> Configs;         // the configuration documents that clients receive
    std::filesystem::path StateFolder;        // where to save the players; empty for no saving
    Letters Mail;                             // what a new player finds in his mailbox
    bool Testers = false;                     // whether players may use the tools of testers
    Shared::Response::ResponseCode Answer{};  // any code but Success is returned for every request
    std::function<int64_t()> Clock = [] { return Shared::ReadMachineClock().Ticks; };
  };

  explicit GameServer(Options options);

  /// Answers one envelope, whatever it holds. Throws a filesystem_error when the outcome can't be saved: then nothing
  /// has changed, and the client must get no answer, so that it repeats the request.
  std::vector<uint8_t> Answer(std::span<const uint8_t> request);

  /// How often the server's profile differed from the client's.
  int Differences() const { return _differences; }

private:
  Bytes AnswerRequest(const Shared::Request::RequestContainer& container);

  Shared::Response::GetConfigsResponse Process(Player*, const Shared::Request::GetConfigsRequest&);
  Shared::Response::SyncTimeResponse Process(Player*, const Shared::Request::SyncTimeRequest&);
  Shared::Response::GetProfileResponse Process(Player*, const Shared::Request::GetProfileRequest& request);
  Shared::Response::SharedOperationResponse Process(Player* player,
                                                    const Shared::Request::ProcessSharedOperation& request);
  Shared::Response::FetchLeaderboardResponse Process(Player* player, const Shared::Request::FetchLeaderboardRequest&);
  Shared::Response::VoidResponse Process(Player* player, const Shared::Request::AddLeaderboardPointsRequest& request);
  Shared::Response::GetMailResponse Process(Player* player, const Shared::Request::GetMailRequest&);

  /// Applies the operation, and returns whether the resulting profile matches the client's.
  bool AgreesWith(Player& player, const Shared::Request::ProcessSharedOperation& request);
  int64_t PeriodOf(int32_t seconds) const;
  Shared::Response::LeaderboardData Rank(const Player& player, Score Player::*score, int32_t seconds) const;
  /// Applies a change and saves the player. If that fails, he is as he was before, or the repeated request would count
  /// twice.
  void Change(Player& player, const std::function<void()>& change);
  void Save(const Player& player);

  Options _options;
  std::vector<Network::Shared::Configs::Configuration> _configs;
  Shared::Configs::Leaderboard::LeaderboardConfig _leaderboard;
  ServerState _state;
  std::map<Text, std::unique_ptr<PlayerRules>> _rules;  // of the players who play right now
  int _differences = 0;
};

}  // namespace Backend::DevServer
