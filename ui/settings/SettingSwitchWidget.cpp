/*
 * Fills a setting's row of buttons with titles, active marks and click callbacks. Setup takes the
 * first marks from its data; OnActiveUpdated moves the mark later.
 */
#include "ui/settings/SettingSwitchWidget.h"

#include "engine/scene/PartField.h"
#include "ui/controls/Binding.h"

namespace Features::Settings {

DESCRIBE(SettingButton)
DESCRIBE(SettingSwitchWidget)

void SettingSwitchWidget::Setup(const SetupData& setupData) {
  _title->Text = setupData.Title;
  for (size_t i = 0; i < _buttons.size(); i++) {
    // Throws if there are fewer entries than buttons; extra entries are ignored.
    const SettingButton::SetupData& data = setupData.Buttons.at(i);
    _buttons[i].Title->Text = data.Title;
    _buttons[i].ActiveRoot->SetActive(data.Active);
    UIControls::BindClick(*_buttons[i].Button, _subscriptions, data.Callback);
  }
}

void SettingSwitchWidget::OnActiveUpdated(int activeButton) {
  // An index that matches no button, such as -1, clears all marks.
  for (int i = 0; i < static_cast<int>(_buttons.size()); i++) _buttons[i].ActiveRoot->SetActive(i == activeButton);
}

}  // namespace Features::Settings
