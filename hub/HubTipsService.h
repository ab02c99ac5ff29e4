#pragma once
#include "ui/tutorial/TutorialService.h"

namespace Features::Hub {

/// Points a new player to the tutorial each time he comes to town, until he has opened it once.
class HubTipsService {
public:
  HubTipsService(Tutorial::TutorialService& tutorialService,
                 const Tutorial::TutorialService::TutorialConfig& tutorialConfig,
                 const LocalizationService& localizationService);

private:
  void OnTutorialOpened();
  void ShowTutorialTip(bool isShown);
  Task<> HideTutorialTipLater();

  Tutorial::TutorialService& _tutorialService;
  Subscriptions _subscriptions;
  Tasks _tasks;
};

}  // namespace Features::Hub
