#pragma once
#include "mercenaries/tiles/MercenaryWindowKit.h"
#include "mercenaries/upgrade/MercenaryUpgradeWindow.h"
#include "ui/notifications/NotificationsService.h"
#include "units/interaction/HeroFeatures.h"

namespace Features::Mercenaries {

/// Opens the window of the parting stone when the hero turns to it, and does what the player asks for there.
class MercenaryUpgradeWindowController {
public:
  MercenaryUpgradeWindowController(Player::HeroFeatures& heroFeatures, const MercenaryWindowKit& kit,
                                   Notifications::NotificationsService& notificationsService);

  void ShowWindow(std::function<void()> onClosed);

private:
  Task<bool> Open(Text interactableId);
  void Hide();
  void Upgrade(const Text& mercenaryId);
  void Sacrifice(const Text& mercenaryId);

  const MercenaryWindowKit& _kit;
  Notifications::NotificationsService& _notificationsService;
  Handle<MercenaryUpgradeWindow> _window;
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
