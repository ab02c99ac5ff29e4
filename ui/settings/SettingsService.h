#pragma once
#include "core/localization/LocalizationService.h"
#include "core/reactive/ReactiveValue.h"
#include "rendering/GraphicsService.h"
#include "shared/data/configs/InterfaceConfigs.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/settings/SettingsWindow.h"

namespace Features::Settings {

/// Lets the player change the sound and graphics settings, from a button beside his bars. Each change applies at once
/// and is stored.
class SettingsService {
public:
  using SettingsConfig = Network::Shared::Configs::Settings::SettingsConfig;

  SettingsService(UIBuilder::UIBuilderService& uiBuilderService, Rendering::GraphicsService& graphicsService,
                  const SettingsConfig& settingsConfig, const LocalizationService& localizationService);

  void OpenWindow();

private:
  /// One choice of a switch: its name, whether it is the present one, and what it does.
  struct Option {
    Text LabelKey;
    bool IsActive;
    std::function<void()> Apply;
  };
  std::vector<SettingSwitchWidget::SetupData> MakeSwitches();
  SettingSwitchWidget::SetupData MakeSwitch(int index, const Text& titleKey, const std::vector<Option>& options);
  std::vector<Option> OffOrOn(ReactiveValue<bool>& setting) const;
  /// The same for one of the GraphicsSettings, by its name.
  std::vector<Option> OffOrOn(const char* name, bool isOn) const;
  Option Choice(const Text& labelKey, const char* name, Rendering::SettingValue value, bool isActive) const;

  UIBuilder::UIBuilderService& _uiBuilderService;
  Rendering::GraphicsService& _graphicsService;
  const SettingsConfig& _settingsConfig;
  const LocalizationService& _localizationService;
  Handle<SettingsWindow> _settingsWindow;
  Event<int, int> _settingsUpdated;
};

}  // namespace Features::Settings
