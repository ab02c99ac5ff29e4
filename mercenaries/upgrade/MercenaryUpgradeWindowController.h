#pragma once
#include "mercenaries/tiles/MercenaryWindowKit.h"
#include "mercenaries/upgrade/MercenaryUpgradeWindow.h"
#include "ui/notifications/NotificationsService.h"
#include "units/interaction/HeroFeatures.h"

namespace Features::Mercenaries {

/// Opens the upgrade window when the hero uses the parting stone, and handles its requests.
class MercenaryUpgradeWindowController {
public:
  MercenaryUpgradeWindowController(Player::HeroFeatures& heroFeatures, const MercenaryWindowKit& kit,
                                   Notifications::NotificationsService& notificationsService);

  /// Completes when the window is closed.
  Task<> ShowWindow();

private:
  Task<bool> Open(Text interactableId);
  void Upgrade(const Text& mercenaryId);
  void Sacrifice(const Text& mercenaryId);

  const MercenaryWindowKit& _kit;
  Notifications::NotificationsService& _notificationsService;
};

}  // namespace Features::Mercenaries
