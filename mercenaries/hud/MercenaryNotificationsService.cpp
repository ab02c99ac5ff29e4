/*
 * Connects three events of the mercenaries service to notifications, each with its own
 * localization key from the config.
 */
#include "mercenaries/hud/MercenaryNotificationsService.h"

#include "core/container/Service.h"

namespace Features::Mercenaries {

MercenaryNotificationsService::MercenaryNotificationsService(Notifications::NotificationsService& notificationsService,
                                                             MercenariesService& mercenariesService,
                                                             const MercenariesConfig& mercenariesConfig) {
  // Makes a handler for one key. The handler outlives this constructor, so it holds its own copy
  // of the key, and it accepts any arguments because the events carry different ones.
  auto say = [&notificationsService](const Text& key) {
    return [&notificationsService, key](const auto&...) { notificationsService.ShowNotification(key); };
  };
  mercenariesService.MercenaryRevived.Subscribe(_subscriptions,
                                                say(mercenariesConfig.ReviveNotificationLocalizationKey));
  mercenariesService.MercenaryUpgraded.Subscribe(_subscriptions,
                                                 say(mercenariesConfig.UpgradeNotificationLocalizationKey));
  // This event stands for a sacrifice, so any other cause of removal would show the same message.
  mercenariesService.MercenaryRemoved.Subscribe(_subscriptions,
                                                say(mercenariesConfig.SacrificeNotificationLocalizationKey));
}

}  // namespace Features::Mercenaries

template struct Core::Service<Features::Mercenaries::MercenaryNotificationsService>;
