#pragma once
#include "core/localization/LocalizationService.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/settings/SettingsWindow.h"

namespace Features::Settings {

/// Lets the player switch sound and music on and off, from a button beside his bars.
class SettingsService {
public:
  using SettingsConfig = Network::Shared::Configs::Settings::SettingsConfig;

  SettingsService(UIBuilder::UIBuilderService& uiBuilderService, const SettingsConfig& settingsConfig,
                  const LocalizationService& localizationService);

  void OpenWindow();

private:
  std::vector<SettingSwitchWidget::SetupData> MakeSwitches();
  /// The next switch of the list, for something that is on or off.
  void AddToggle(std::vector<SettingSwitchWidget::SetupData>& switches, const Text& titleKey, bool& setting);

  UIBuilder::UIBuilderService& _uiBuilderService;
  const SettingsConfig& _settingsConfig;
  const LocalizationService& _localizationService;
  Handle<SettingsWindow> _settingsWindow;
  Event<int, int> _settingsUpdated;
};

}  // namespace Features::Settings
