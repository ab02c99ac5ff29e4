#include "world/arena/ArenaWindow.h"

#include "engine/scene/PartField.h"

namespace Features::Leaderboard {

DESCRIBE(ArenaWindow)

void ArenaWindow::Setup(const SetupData& setupData, Canvas&) {
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);
  _title->Text = setupData.Title;
  _placeText->Text = setupData.PlaceText;
  _nameText->Text = setupData.NameText;
  _scoreText->Text = setupData.ScoreText;
  _dailyButtonText->Text = setupData.DailyButtonText;
  _weeklyButtonText->Text = setupData.WeeklyButtonText;
  _arenaLevel->Text = std::to_string(setupData.ArenaLevel);
  _enterButton->Setup(setupData.Enter);
  _daily->Setup(setupData.Daily);
  _weekly->Setup(setupData.Weekly);
  _tabGroupWidget->RefreshSelection();
}

}  // namespace Features::Leaderboard
