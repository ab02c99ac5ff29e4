/*
 * Builds a HUD button that opens the settings window, and describes the window's switches from the
 * present values at each opening. A row of options becomes a switch, and an option becomes a
 * button whose callback applies the value and then raises _settingsUpdated with the indices of
 * switch and button. The window listens to that event to update the row. Sound choices write to a
 * ReactiveValue, while graphics choices go to GraphicsService as overrides by name. Switches are
 * known by position alone, so the order of the rows here must match the window's.
 */
#include "ui/settings/SettingsService.h"

#include "core/container/Service.h"
#include "rendering/GraphicsSettings.h"
#include "ui/settings/SettingsButtonWidget.h"
#include "ui/sound/SoundSettings.h"

namespace Features::Settings {

using UIBuilder::WidgetGroup;

SettingsService::SettingsService(UIBuilder::UIBuilderService& uiBuilderService,
                                 Rendering::GraphicsService& graphicsService, const SettingsConfig& settingsConfig,
                                 const LocalizationService& localizationService)
    : _uiBuilderService(uiBuilderService),
      _graphicsService(graphicsService),
      _settingsConfig(settingsConfig),
      _localizationService(localizationService) {
  // The callback holds a bare pointer to this service, so it must not run once the service is
  // gone.
  uiBuilderService.BuildWidget<SettingsButtonWidget>(
      "SettingsWidget", WidgetGroup::HUD, [this] { OpenWindow(); }, 2);
}

void SettingsService::OpenWindow() {
  // OnClose reads _settingsWindow when it is called, not when it is created, so it finds the
  // handle assigned here.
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
  const SettingsConfig& keys = _settingsConfig;
  auto scale = [this](const Text& label, float value) {
    // Floats are compared with a tolerance of a millionth of the larger value. At a scale of 0.5,
    // the 0.5 button allows 5e-7 and matches, while the 0.4 button is off by 0.1 and does not. A
    // scale that fits none of the choices leaves the row without an active button.
    float least = 1e-6f * std::max(value, GraphicsSettings::RenderScale);
    return Choice(label, "RenderScale", value, std::abs(GraphicsSettings::RenderScale - value) < least);
  };
  // Whole numbers compare exactly, so no tolerance is needed. The unlimited choice is passed as 0.
  auto frames = [this](const Text& label, int value) {
    return Choice(label, "FPS", value, GraphicsSettings::FPS == value);
  };
  // The window must have a row for each of these eight entries, or its Setup throws.
  const std::pair<Text, std::vector<Option>> rows[] = {
      {keys.SoundLocalizationKey, OffOrOn(Sounds::SoundSettings::EnableSound)},
      {keys.MusicLocalizationKey, OffOrOn(Sounds::SoundSettings::EnableMusic)},
      {keys.ResolutionLocalizationKey,
       {scale(keys.ResolutionLowLocalizationKey, 0.4f), scale(keys.ResolutionMediumLocalizationKey, 0.5f),
        scale(keys.ResolutionHighLocalizationKey, 0.7f)}},
      {keys.ImageSharpeningLocalizationKey, OffOrOn("EnableSharpFilter", GraphicsSettings::EnableSharpFilter)},
      {keys.FPSLocalizationKey,
       {frames(keys.FPSLowLocalizationKey, 30), frames(keys.FPSHighLocalizationKey, 60),
        frames(keys.FPSUnlimitedLocalizationKey, 0)}},
      {keys.BloomLocalizationKey, OffOrOn("EnableBloom", GraphicsSettings::EnableBloom)},
      {keys.UpscaleLocalizationKey, OffOrOn("UseUpscaler", GraphicsSettings::UseUpscaler)},
      {keys.FXAALocalizationKey, OffOrOn("EnableFXAA", GraphicsSettings::EnableFXAA)},
  };
  std::vector<SettingSwitchWidget::SetupData> switches;
  // The size before the push is the index of the new switch: 0 for sound, 2 for resolution.
  for (auto& [titleKey, options] : rows)
    switches.push_back(MakeSwitch(static_cast<int>(switches.size()), titleKey, options));
  return switches;
}

SettingSwitchWidget::SetupData SettingsService::MakeSwitch(int index, const Text& titleKey,
                                                           const std::vector<Option>& options) {
  SettingSwitchWidget::SetupData result{_localizationService.Localize(titleKey), {}};
  for (int i = 0; i < static_cast<int>(options.size()); i++) {
    // Apply is copied because the options belong to a local array of MakeSwitches, which is gone
    // by the time a button is clicked.
    auto choose = [this, index, i, apply = options[i].Apply] {
      apply();
      // Raised after apply, so listeners already find the new value. The third resolution button
      // raises (2, 2).
      _settingsUpdated.Raise(index, i);
    };
    result.Buttons.push_back({_localizationService.Localize(options[i].LabelKey), choose, options[i].IsActive});
  }
  return result;
}

// Off comes first, so button 0 means off and button 1 means on. The callbacks keep a reference to
// the setting, which must outlive them; the static members of SoundSettings do.
std::vector<SettingsService::Option> SettingsService::OffOrOn(ReactiveValue<bool>& setting) const {
  return {{_settingsConfig.OffLocalizationKey, !setting.Value(), [&setting] { setting.Set(false); }},
          {_settingsConfig.OnLocalizationKey, setting.Value(), [&setting] { setting.Set(true); }}};
}

std::vector<SettingsService::Option> SettingsService::OffOrOn(const char* name, bool isOn) const {
  return {Choice(_settingsConfig.OffLocalizationKey, name, false, !isOn),
          Choice(_settingsConfig.OnLocalizationKey, name, true, isOn)};
}

// Only the pointer to the name is captured, so pass a string literal or something that lives as
// long.
SettingsService::Option SettingsService::Choice(const Text& labelKey, const char* name, Rendering::SettingValue value,
                                                bool isActive) const {
  return {labelKey, isActive, [this, name, value] { _graphicsService.SetOverride(name, value); }};
}

}  // namespace Features::Settings

template struct Core::Service<Features::Settings::SettingsService>;
