/*
 * Builds the tutorial's HUD button and, on its click, opens a window filled with the configured
 * pages in localized text. Each opening also stores a flag on the device, which HasBeenOpened
 * reads back.
 */
#include "ui/tutorial/TutorialService.h"

#include "core/container/Service.h"
#include "engine/assets/StoredSettings.h"

namespace Features::Tutorial {

using UIBuilder::WidgetGroup;

namespace {

// With another key, players who have already opened the tutorial would count as new.
constexpr const char* OpenedKey = "TutorialOpened";

}  // namespace

TutorialService::TutorialService(UIBuilder::UIBuilderService& uiBuilderService, const TutorialConfig& tutorialConfig,
                                 const LocalizationService& localizationService)
    : _uiBuilderService(uiBuilderService),
      _tutorialConfig(tutorialConfig),
      _localizationService(localizationService),
      _widget(uiBuilderService.BuildWidget<TutorialButton>("TutorialButtonWidget", WidgetGroup::HUD, 2)) {
  _widget->Button().Clicked.Subscribe(_subscriptions, this, &TutorialService::OpenTutorialWindow);
}

void TutorialService::OpenTutorialWindow() {
  TutorialWindow::SetupData setupData{.Pages = {}, .OnClose = [this] { _uiBuilderService.HideWindow(*_window); }};
  for (const auto& widget : _tutorialConfig.Widgets) {
    // This reference holds only until the next emplace_back, so it is taken afresh for each page.
    TutorialWindow::PageData& page = setupData.Pages.emplace_back();
    page.Name = widget.Name;
    for (const auto& text : widget.Texts)
      page.Texts.push_back({text.Name, _localizationService.Localize(text.LocalizationKey)});
  }
  _window = _uiBuilderService.ShowWindow<TutorialWindow>("TutorialWindow", setupData, 1,
                                                         {.Hides = {WidgetGroup::Belt, WidgetGroup::Mercenaries}});
  // The flag is written before the event is raised, so a listener that asks HasBeenOpened gets
  // true.
  StoredSettings::SetInt(OpenedKey, 1);
  StoredSettings::Flush();
  TutorialOpened.Raise();
}

bool TutorialService::HasBeenOpened() const { return StoredSettings::GetInt(OpenedKey) == 1; }

}  // namespace Features::Tutorial

template struct Core::Service<Features::Tutorial::TutorialService>;
