#pragma once
#include "engine/ui/controls/Button.h"
#include "ui/builder/WidgetBase.h"
#include "ui/controls/TipWidget.h"
#include "units/feedback/PopUpText.h"
#include "units/feedback/ProgressBar.h"

namespace Features::Player {

enum class HealthColorType { Default, Poisoned };

/// The colour of the health bar in one state of the hero.
struct HealthColor {
  HealthColorType Type{};
  Engine::Color Color;
  RECORD(Type, Color)
};

/// The hero's health, mana, experience and level, and a sign that there is something new to learn.
class HUDView : public UIBuilder::WidgetBase {
public:
  void UpdateHealth(float share, bool immediate) { _healthProgressBar->SetFill(share, immediate); }
  void UpdateMana(float share, bool immediate) { _manaProgressBar->SetFill(share, immediate); }
  void UpdateExperience(float share, bool immediate) { _experienceProgressBar->SetFill(share, immediate); }
  void UpdateLevel(const std::string& level, bool immediate) { _levelPopUpText->SetValue(level, immediate); }

  /// A state without a colour of its own uses the first one.
  void UpdateHealthColor(HealthColorType type);
  /// Shows or hides the sign. The text is what it says when the player touches it.
  void UpdateNewLevelTip(bool show, const std::string& text);
  /// The quest list; its children are the quests.
  RectTransform& Quests() { return *_quests; }

  RECORD(_healthProgressBar, _manaProgressBar, _experienceProgressBar, _newLevelElements, _newLevelButton, _newLevelTip,
         _newLevelTipDuration, _levelPopUpText, _progressBarMainGraphic, _healthColors, _quests)

protected:
  void Created() override;
  void Update() override;

private:
  void ShowTipFor(float seconds);

  Handle<ProgressBar> _healthProgressBar;
  Handle<ProgressBar> _manaProgressBar;
  Handle<ProgressBar> _experienceProgressBar;
  std::vector<Handle<SceneObject>> _newLevelElements;
  Handle<Button> _newLevelButton;
  Handle<UIControls::TipWidget> _newLevelTip;
  float _newLevelTipDuration = 5;
  Handle<PopUpText> _levelPopUpText;
  Handle<Graphic> _progressBarMainGraphic;
  std::vector<HealthColor> _healthColors;
  Handle<RectTransform> _quests;

  float _newLevelTipTimer = 0;  // seconds until the tip closes
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
