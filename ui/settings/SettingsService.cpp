#include "ui/settings/SettingsService.h"

#include "core/container/Service.h"
#include "ui/settings/SettingsButtonWidget.h"
#include "ui/sound/SoundSettings.h"

namespace Features::Settings {

using UIBuilder::WidgetGroup;

SettingsService::SettingsService(UIBuilder::UIBuilderService& uiBuilderService, const SettingsConfig& settingsConfig,
                                 const LocalizationService& localizationService)
    : _uiBuilderService(uiBuilderService), _settingsConfig(settingsConfig), _localizationService(localizationService) {
  uiBuilderService.BuildWidget<SettingsButtonWidget>(
      "SettingsWidget", WidgetGroup::HUD, [this] { OpenWindow(); }, 2);
}

void SettingsService::OpenWindow() {
  _settingsWindow = _uiBuilderService.ShowWindow<SettingsWindow>(
      "SettingsWindow",
      {.Title = _localizationService.Localize(_settingsConfig.SettingsWindowTitleLocalizationKey),
       .OnClose = [this] { _uiBuilderService.HideWindow(*_settingsWindow); },
       .Switches = MakeSwitches(),
       .SettingsUpdated = _settingsUpdated},
      1,
      {.Hides = {WidgetGroup::ActionSlots, WidgetGroup::Mercenaries, WidgetGroup::Belt},
       .Reports = Core::WindowType::Settings});
}

std::vector<SettingSwitchWidget::SetupData> SettingsService::MakeSwitches() {
  std::vector<SettingSwitchWidget::SetupData> switches;
  AddToggle(switches, _settingsConfig.SoundLocalizationKey, Sounds::SoundSettings::EnableSound);
  AddToggle(switches, _settingsConfig.MusicLocalizationKey, Sounds::SoundSettings::EnableMusic);
  return switches;
}

void SettingsService::AddToggle(std::vector<SettingSwitchWidget::SetupData>& switches, const Text& titleKey,
                                bool& setting) {
  int index = static_cast<int>(switches.size());
  SettingSwitchWidget::SetupData& added = switches.emplace_back();
  added.Title = _localizationService.Localize(titleKey);
  for (bool isOn : {false, true}) {
    const Text& label = isOn ? _settingsConfig.OnLocalizationKey : _settingsConfig.OffLocalizationKey;
    auto choose = [this, index, isOn, &setting] {
      setting = isOn;
      _settingsUpdated.Raise(index, isOn);
    };
    added.Buttons.push_back({_localizationService.Localize(label), choose, setting == isOn});
  }
}

}  // namespace Features::Settings

template struct Core::Service<Features::Settings::SettingsService>;
