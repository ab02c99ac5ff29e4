#pragma once
#include "core/reactive/ReactiveValue.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/TextLabel.h"
#include "shared/data/Envelopes.h"

namespace Features::Leaderboard {

using Backend::Shared::Response::LeaderboardData;
using Backend::Shared::Response::LeaderboardPlayerData;

/// One row of a leaderboard.
class LeaderboardPlayerRecordWidget : public Component {
public:
  void Setup(const LeaderboardPlayerData& data);

  RECORD(_place, _player, _points)

private:
  Handle<TextLabel> _place;
  Handle<TextLabel> _player;
  Handle<TextLabel> _points;
};

/// The top players of a day or a week, and below them the player's own row.
class LeaderboardWidget : public Component {
public:
  struct SetupData {
    const IReadOnlyReactiveValue<LeaderboardData>& Leaderboard;
    const IReadOnlyReactiveValue<std::string>& Timer;
    std::string Rewards;
    std::function<void()> OnOpenRewards;
  };
  void Setup(const SetupData& setupData);

  RECORD(_recordPrefab, _recordsRoot, _playerRecord, _timer, _rewardsButton, _rewardsText, _progress)

private:
  void Show(const LeaderboardData& leaderboard);

  const LeaderboardPlayerRecordWidget* _recordPrefab = nullptr;
  Handle<Transform> _recordsRoot;
  Handle<LeaderboardPlayerRecordWidget> _playerRecord;
  Handle<TextLabel> _timer;
  Handle<Button> _rewardsButton;
  Handle<TextLabel> _rewardsText;
  Handle<SceneObject> _progress;  // until the server has answered
  std::vector<Handle<LeaderboardPlayerRecordWidget>> _records;
  Subscriptions _subscriptions;
};

}  // namespace Features::Leaderboard
