#pragma once
#include "ui/notifications/NotificationsService.h"

namespace Features::Notifications {

/// Scope guard for a window with a place of its own for messages: notifications appear there until the scope ends.
class NotificationsGuard {
public:
  NotificationsGuard(NotificationsService& notificationsService, NotificationsContainer& container)
      : _notificationsService(notificationsService), _container(container) {
    notificationsService.RegisterNotificationContainer(container);
  }
  ~NotificationsGuard() {
    if (_container) _notificationsService.UnregisterNotificationContainer(*_container);
  }
  NotificationsGuard(const NotificationsGuard&) = delete;
  NotificationsGuard& operator=(const NotificationsGuard&) = delete;

private:
  NotificationsService& _notificationsService;
  Handle<NotificationsContainer> _container;
};

}  // namespace Features::Notifications
