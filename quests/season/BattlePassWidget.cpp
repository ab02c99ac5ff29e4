/*
 * Shows the season's progress in a compact form. `Setup` fills in the fixed texts, binds the
 * button and follows the progress, which `Show` then draws.
 */
#include "quests/season/BattlePassWidget.h"

#include "core/reactive/Follow.h"
#include "engine/scene/PartField.h"
#include "ui/controls/Binding.h"

namespace Features::BattlePass {

DESCRIBE(BattlePassWidget)

void BattlePassWidget::Setup(const SetupData& setupData) {
  _title->Text = setupData.Title;
  _open->Text = setupData.Open;
  UIControls::BindClick(*_openButton, _subscriptions, setupData.OnOpen);
  Follow(setupData.Progress, _subscriptions, [this](const SeasonProgress& progress) { Show(progress); });
}

void BattlePassWidget::Show(const SeasonProgress& progress) {
  _currentLevel->Text = std::to_string(progress.Level);
  // Switches the label's parent rather than the label, so everything under that parent disappears
  // with it.
  _currentLevel->GetTransform().Parent()->GetObject().SetActive(progress.Level > 0);
  _nextLevel->Text = std::to_string(progress.Level + 1);
  _progressText->Text = progress.Text();
  _fill->SetFill(progress.Fraction());
}

}  // namespace Features::BattlePass
