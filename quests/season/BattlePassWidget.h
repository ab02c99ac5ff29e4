#pragma once
#include "core/reactive/ReactiveValue.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/TextLabel.h"
#include "quests/season/SeasonProgress.h"
#include "units/feedback/FillController.h"

namespace Features::BattlePass {

/// The season's progress in one line, with a button that opens the battle pass window.
class BattlePassWidget : public Component {
public:
  struct SetupData {
    std::string Open;
    std::string Title;
    const IReadOnlyReactiveValue<SeasonProgress>& Progress;
    std::function<void()> OnOpen;
  };
  void Setup(const SetupData& setupData);

  RECORD(_progressText, _currentLevel, _nextLevel, _title, _open, _fill, _openButton)

private:
  void Show(const SeasonProgress& progress);

  Handle<TextLabel> _progressText;
  Handle<TextLabel> _currentLevel;  // its parent is hidden at level 0
  Handle<TextLabel> _nextLevel;
  Handle<TextLabel> _title;
  Handle<TextLabel> _open;
  Handle<Player::FillController> _fill;
  Handle<Button> _openButton;
  Subscriptions _subscriptions;
};

}  // namespace Features::BattlePass
