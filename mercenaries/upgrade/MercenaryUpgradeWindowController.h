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

  /// Lasts until the window is closed.
  Task<> ShowWindow();

private:
  Task<bool> Open(Text interactableId);
  void Upgrade(const Text& mercenaryId);
  void Sacrifice(const Text& mercenaryId);

  const MercenaryWindowKit& _kit;
  Notifications::NotificationsService& _notificationsService;
};

}  // namespace Features::Mercenaries
