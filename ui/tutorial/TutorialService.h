#pragma once
#include "core/localization/LocalizationService.h"
#include "shared/data/configs/InterfaceConfigs.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/tutorial/TutorialButton.h"
#include "ui/tutorial/TutorialWindow.h"

namespace Features::Tutorial {

/// Opens the tutorial whenever the player asks for it.
class TutorialService {
public:
  using TutorialConfig = Network::Shared::Configs::Tutorial::TutorialConfig;

  TutorialService(UIBuilder::UIBuilderService& uiBuilderService, const TutorialConfig& tutorialConfig,
                  const LocalizationService& localizationService);

  TutorialButton& Widget() { return *_widget; }
  void OpenTutorialWindow();
  Event<> TutorialOpened;
  /// Whether the tutorial was ever opened on this device.
  bool HasBeenOpened() const;

private:
  UIBuilder::UIBuilderService& _uiBuilderService;
  const TutorialConfig& _tutorialConfig;
  const LocalizationService& _localizationService;
  Handle<TutorialButton> _widget;
  Handle<TutorialWindow> _window;
  Subscriptions _subscriptions;
};

}  // namespace Features::Tutorial
