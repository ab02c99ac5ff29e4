#pragma once
#include "mercenaries/hud/MercenaryHUDWidgetController.h"
#include "ui/tutorial/TutorialService.h"

namespace Features::Hub {

/// Points the player to what he may miss in town: the tutorial, each time he comes until he has opened it once, and
/// one more place in his team, while he can pay for it and somebody waits for it.
class HubTipsService {
public:
  HubTipsService(Mercenaries::MercenaryHUDWidgetController& mercenaryHUDWidgetController,
                 const Mercenaries::IReadOnlyMercenariesModel& mercenariesModel,
                 const Mercenaries::MercenariesConfig& mercenariesConfig, Tutorial::TutorialService& tutorialService,
                 const Tutorial::TutorialService::TutorialConfig& tutorialConfig,
                 const LocalizationService& localizationService);

private:
  void RefreshMercenaryTip();
  void ShowTutorialTip(bool isShown);
  Task<> HideTutorialTipLater();

  Mercenaries::MercenaryHUDWidgetController& _mercenaryHUDWidgetController;
  const Mercenaries::IReadOnlyMercenariesModel& _mercenariesModel;
  Tutorial::TutorialService& _tutorialService;
  Subscriptions _subscriptions;
  Tasks _tasks;
};

}  // namespace Features::Hub
