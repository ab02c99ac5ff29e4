/*
 * Declares a service that does its work by subscribing in the constructor and has no methods to
 * call afterwards.
 */
#pragma once
#include "shared/rules/mercenaries/MercenariesService.h"
#include "ui/notifications/NotificationsService.h"

namespace Features::Mercenaries {

/// Shows a notification when a mercenary is revived, upgraded or sacrificed.
class MercenaryNotificationsService {
public:
  using MercenariesConfig = Network::Shared::Configs::Mercenaries::MercenariesConfig;
  using MercenariesService = Backend::Shared::Services::Mercenaries::MercenariesService;

  // The notifications service is kept by reference in the handlers and must outlive them.
  MercenaryNotificationsService(Notifications::NotificationsService& notificationsService,
                                MercenariesService& mercenariesService, const MercenariesConfig& mercenariesConfig);

private:
  // Holds the handlers' subscriptions, so the object has to be kept for as long as notifications
  // are wanted.
  Subscriptions _subscriptions;
};

}  // namespace Features::Mercenaries
