#include "hub/HubTipsService.h"

#include "core/container/Service.h"
#include "engine/assets/StoredSettings.h"

namespace Features::Hub {

namespace {

constexpr const char* OpenedKey = "TutorialOpened";

}  // namespace

HubTipsService::HubTipsService(Tutorial::TutorialService& tutorialService,
                               const Tutorial::TutorialService::TutorialConfig& tutorialConfig,
                               const LocalizationService& localizationService)
    : _tutorialService(tutorialService) {
  tutorialService.TutorialOpened.Subscribe(_subscriptions, this, &HubTipsService::OnTutorialOpened);
  tutorialService.Widget().TipWidget().Text().Text = localizationService.Localize(tutorialConfig.TipLocalizationKey);
  bool isNew = StoredSettings::GetInt(OpenedKey) != 1;
  ShowTutorialTip(isNew);
  if (isNew) _tasks.Run(HideTutorialTipLater());
}

void HubTipsService::OnTutorialOpened() {
  StoredSettings::SetInt(OpenedKey, 1);
  StoredSettings::Flush();
  ShowTutorialTip(false);
}

void HubTipsService::ShowTutorialTip(bool isShown) {
  _tutorialService.Widget().TipWidget().GetObject().SetActive(isShown);
}

Task<> HubTipsService::HideTutorialTipLater() {
  constexpr float TimeToRead = 15;
  co_await Delay(TimeToRead);
  ShowTutorialTip(false);
}

}  // namespace Features::Hub

template struct Core::Service<Features::Hub::HubTipsService>;
