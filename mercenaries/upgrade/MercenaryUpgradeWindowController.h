#pragma once
#include "mercenaries/upgrade/MercenaryUpgradeWindow.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/notifications/NotificationsService.h"
#include "units/interaction/HeroFeatures.h"

namespace Features::Mercenaries {

/// Opens the window of the parting stone when the hero turns to it, and does what the player asks for there.
class MercenaryUpgradeWindowController {
public:
  MercenaryUpgradeWindowController(Player::HeroFeatures& heroFeatures, UIBuilder::UIBuilderService& uiBuilderService,
                                   Network::IBackendService& backendService,
                                   const IReadOnlyMercenariesModel& mercenariesModel,
                                   const MercenaryService& mercenaryService, const MercenariesConfig& mercenariesConfig,
                                   const Items::ItemsService& itemsService,
                                   const LocalizationService& localizationService,
                                   Notifications::NotificationsService& notificationsService);

  void ShowWindow(std::function<void()> onClosed);

private:
  Task<bool> Open(Text interactableId);
  void Sacrifice(const Text& mercenaryId);
  std::string Say(const Text& key) const { return _localizationService.Localize(key); }

  UIBuilder::UIBuilderService& _uiBuilderService;
  Network::IBackendService& _backendService;
  const IReadOnlyMercenariesModel& _mercenariesModel;
  const MercenaryService& _mercenaryService;
  const MercenariesConfig& _mercenariesConfig;
  const Items::ItemsService& _itemsService;
  const LocalizationService& _localizationService;
  Notifications::NotificationsService& _notificationsService;
  Handle<MercenaryUpgradeWindow> _window;
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
