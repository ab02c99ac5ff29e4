/*
 * Keeps two tips in step with the game by switching their objects on and off, while their texts
 * are set once, on construction. The mercenary tip is worked out anew from the model at each
 * change it listens to. The tutorial tip can only be switched on by the constructor, and goes off
 * when the tutorial is opened or the reading time runs out, whichever comes first.
 */
#include "hub/HubTipsService.h"

#include "core/container/Service.h"

namespace Features::Hub {

HubTipsService::HubTipsService(Mercenaries::MercenaryHUDWidgetController& mercenaryHUDWidgetController,
                               const Mercenaries::IReadOnlyMercenariesModel& mercenariesModel,
                               const Mercenaries::MercenariesConfig& mercenariesConfig,
                               Tutorial::TutorialService& tutorialService,
                               const Tutorial::TutorialService::TutorialConfig& tutorialConfig,
                               const LocalizationService& localizationService)
    : _mercenaryHUDWidgetController(mercenaryHUDWidgetController),
      _mercenariesModel(mercenariesModel),
      _tutorialService(tutorialService) {
  mercenaryHUDWidgetController.Widget().TipWidget().Text().Text =
      localizationService.Localize(mercenariesConfig.SlotCanBeBoughtLocalizationKey);
  // One handler serves three events, as it ignores what was added, removed or changed and reads
  // the model again.
  auto refresh = [this](const auto&) { RefreshMercenaryTip(); };
  mercenariesModel.Reserve().OnAdd().Subscribe(_subscriptions, refresh);
  mercenariesModel.Reserve().OnRemove().Subscribe(_subscriptions, refresh);
  mercenariesModel.SlotsAvailableToBuy().OnChange().Subscribe(_subscriptions, refresh);
  // The subscriptions tell of later changes, so the first state is set by hand.
  RefreshMercenaryTip();

  tutorialService.TutorialOpened.Subscribe(_subscriptions, [this] { ShowTutorialTip(false); });
  tutorialService.Widget().TipWidget().Text().Text = localizationService.Localize(tutorialConfig.TipLocalizationKey);
  bool isNew = !tutorialService.HasBeenOpened();
  ShowTutorialTip(isNew);
  if (isNew) _tasks.Run(HideTutorialTipLater());
}

void HubTipsService::RefreshMercenaryTip() {
  const auto& waiting = _mercenariesModel.Reserve();
  _mercenaryHUDWidgetController.Widget().TipWidget().GetObject().SetActive(
      waiting.begin() != waiting.end() && _mercenariesModel.SlotsAvailableToBuy().Value());
}

void HubTipsService::ShowTutorialTip(bool isShown) {
  _tutorialService.Widget().TipWidget().GetObject().SetActive(isShown);
}

Task<> HubTipsService::HideTutorialTipLater() {
  constexpr float TimeToRead = 15;
  co_await Delay(TimeToRead);
  // If the tutorial was opened during the wait, the tip is already off and this changes nothing.
  ShowTutorialTip(false);
}

}  // namespace Features::Hub

template struct Core::Service<Features::Hub::HubTipsService>;
