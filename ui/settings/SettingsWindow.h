#pragma once
#include "ui/builder/WindowBase.h"
#include "ui/settings/SettingSwitchWidget.h"

namespace Features::Settings {

/// The settings window: a column of switches.
class SettingsWindow : public UIBuilder::WindowBase {
public:
  struct SetupData {
    std::string Title;
    std::function<void()> OnClose;
    std::vector<SettingSwitchWidget::SetupData> Switches;  // one for each row, in their order
    Subscribable<int, int>& SettingsUpdated;               // the indices of the switch and its active button
  };

  void Setup(const SetupData& setupData, Canvas& canvas);

  RECORD(_closeButton, _title, _settingSwitchWidgets)

private:
  Handle<Button> _closeButton;
  Handle<TextLabel> _title;
  std::vector<Handle<SettingSwitchWidget>> _settingSwitchWidgets;
  Subscriptions _subscriptions;
};

}  // namespace Features::Settings
