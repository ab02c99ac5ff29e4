#pragma once
#include "backend/IBackendService.h"
#include "shared/rules/meta/BattlePassService.h"

namespace Network {

/// What each season of the battle pass held for an offline player. His season follows the device's clock, and one start
/// with a wrong date would take his points and claims for good. So they return when that very season runs again.
class StoredSeasons {
public:
  explicit StoredSeasons(const SharedProfile& profile);

  /// Changes to the season that is running now. Call this before each operation.
  void Follow(SharedContext& rules, DateTime now);
  /// Gives the points of a season that has returned, once the backpack has room. Call this after each operation.
  void GiveWaitingPoints(SharedContext& rules);
  /// The caller flushes the stored settings, together with the profile.
  void Save() const;

private:
  using BattlePassService = Backend::Shared::Services::BattlePass::BattlePassService;
  using ProfileBattlePassState = Backend::Shared::Data::UserProfile::Features::ProfileBattlePassState;

  struct Season {
    /// The configured ids repeat, so only its start identifies a season. There are several when the id had come round
    /// again at the next start of the game: the rules then go on with the same points and claims.
    List<int64_t> Starts;
    int64_t Points = 0;
    List<Text> ClaimedRewards;
    RECORD(Starts, Points, ClaimedRewards)
  };
  struct Record {
    List<int64_t> Starts;       // of the season that the profile is in
    int64_t WaitingPoints = 0;  // of that season, for which there was no room
    List<Season> Left;          // as each was when the profile last left it
    RECORD(Starts, WaitingPoints, Left)
  };

  void Leave(const BattlePassService& battlePass);

  ProfileBattlePassState& _state;
  const DateTime _lastRefresh;  // of the daily quests, before this start
  Record _record;
};

}  // namespace Network
