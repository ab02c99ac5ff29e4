#pragma once
#include "ui/builder/WindowBase.h"
#include "ui/controls/TabGroupWidget.h"
#include "ui/dialogs/PurchaseButton.h"
#include "world/arena/LeaderboardWidget.h"

namespace Features::Leaderboard {

/// The arena's leaderboards, and the button that enters the arena.
class ArenaWindow : public UIBuilder::WindowBase {
public:
  struct SetupData {
    std::function<void()> OnClose;
    std::string Title;
    std::string PlaceText;
    std::string NameText;
    std::string ScoreText;
    std::string DailyButtonText;
    std::string WeeklyButtonText;
    LeaderboardWidget::SetupData Daily;
    LeaderboardWidget::SetupData Weekly;
    int ArenaLevel;  // the number of the run that comes next
    UniversalAccept::PurchaseButton::SetupData Enter;
  };
  void Setup(const SetupData& setupData, Canvas& canvas);

  RECORD(_closeButton, _title, _placeText, _nameText, _scoreText, _dailyButtonText, _weeklyButtonText, _tabGroupWidget,
         _daily, _weekly, _arenaLevel, _enterButton)

private:
  Handle<Button> _closeButton;
  Handle<TextLabel> _title;
  Handle<TextLabel> _placeText;
  Handle<TextLabel> _nameText;
  Handle<TextLabel> _scoreText;
  Handle<TextLabel> _dailyButtonText;
  Handle<TextLabel> _weeklyButtonText;
  Handle<UIControls::TabGroupWidget> _tabGroupWidget;
  Handle<LeaderboardWidget> _daily;
  Handle<LeaderboardWidget> _weekly;
  Handle<TextLabel> _arenaLevel;
  Handle<UniversalAccept::PurchaseButton> _enterButton;
  Subscriptions _subscriptions;
};

}  // namespace Features::Leaderboard
