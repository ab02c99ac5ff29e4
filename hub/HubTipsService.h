#pragma once
#include "mercenaries/hud/MercenaryHUDWidgetController.h"
#include "shared/data/configs/InterfaceConfigs.h"
#include "ui/tutorial/TutorialService.h"

namespace Features::Hub {

/// Shows two tips in town: one for the tutorial, on every visit until the player has opened it, and one for another
/// team slot, while he can afford it and has a mercenary in reserve.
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
