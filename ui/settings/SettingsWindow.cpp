/*
 * Hands each switch's data to the row at the same position, then forwards update events to the row
 * with the given index.
 */
#include "ui/settings/SettingsWindow.h"

#include "engine/scene/PartField.h"
#include "ui/controls/Binding.h"

namespace Features::Settings {

DESCRIBE(SettingsWindow)

void SettingsWindow::Setup(const SetupData& setupData, Canvas&) {
  UIControls::BindClick(*_closeButton, _subscriptions, setupData.OnClose);
  _title->Text = setupData.Title;
  // The loop below indexes Switches by row, so too few would be read past the end and extra ones
  // would be dropped unseen.
  if (setupData.Switches.size() != _settingSwitchWidgets.size())
    throw std::invalid_argument(
        fmt::format("the window has {} rows for {} switches", _settingSwitchWidgets.size(), setupData.Switches.size()));
  for (size_t i = 0; i < _settingSwitchWidgets.size(); i++) _settingSwitchWidgets[i]->Setup(setupData.Switches[i]);
  setupData.SettingsUpdated.Subscribe(_subscriptions, [this](int switchIndex, int activeButton) {
    _settingSwitchWidgets.at(switchIndex)->OnActiveUpdated(activeButton);
  });
}

}  // namespace Features::Settings
