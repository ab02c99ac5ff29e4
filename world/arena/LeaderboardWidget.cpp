/*
 * Fills a leaderboard and keeps it current. Setup binds the button and follows the timer and the
 * board; a board value that carries a list of players goes through Show, which rebuilds the rows
 * from scratch.
 */
#include "world/arena/LeaderboardWidget.h"

#include "core/reactive/Follow.h"
#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"
#include "ui/controls/Binding.h"

namespace Features::Leaderboard {

DESCRIBE(LeaderboardPlayerRecordWidget)
DESCRIBE(LeaderboardWidget)

void LeaderboardPlayerRecordWidget::Setup(const LeaderboardPlayerData& data) {
  _place->Text = std::to_string(data.Position);
  _player->Text = data.Name;
  _points->Text = std::to_string(data.Points);
}

void LeaderboardWidget::Setup(const SetupData& setupData) {
  _rewardsText->Text = setupData.Rewards;
  UIControls::BindClick(*_rewardsButton, _subscriptions, setupData.OnOpenRewards);
  Follow(setupData.Timer, _subscriptions, [this](const std::string& time) { _timer->Text = time; });
  // Hidden before the board is followed, so that a value delivered during Follow can show the row
  // without this line undoing it.
  _playerRecord->GetObject().SetActive(false);
  Follow(setupData.Leaderboard, _subscriptions, [this](const LeaderboardData& leaderboard) { Show(leaderboard); });
}

void LeaderboardWidget::Show(const LeaderboardData& leaderboard) {
  if (leaderboard.TopPlayersData.IsNone()) return;  // an answer without this board leaves it as it was
  _progress->SetActive(false);
  _playerRecord->GetObject().SetActive(true);
  // The received data is const, so a copy is sorted. The sort is stable: positions 2, 1, 2 become
  // 1, 2, 2, with the two equal players in the order received.
  std::vector<LeaderboardPlayerData> players(leaderboard.TopPlayersData.begin(), leaderboard.TopPlayersData.end());
  std::ranges::stable_sort(players, {}, &LeaderboardPlayerData::Position);
  for (const auto& record : _records) record->GetObject().Destroy();
  _records.clear();
  for (const LeaderboardPlayerData& player : players)
    _records.emplace_back(Instantiate(*_recordPrefab, *_recordsRoot))->Setup(player);
  _playerRecord->Setup(leaderboard.PlayerData);
}

}  // namespace Features::Leaderboard
