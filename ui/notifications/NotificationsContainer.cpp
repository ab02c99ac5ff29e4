/*
 * Offers a new text to the newest message first and adds a widget only if that one refuses. Update
 * removes the finished ones.
 */
#include "ui/notifications/NotificationsContainer.h"

#include "engine/scene/PartField.h"
#include "engine/scene/Template.h"

namespace Features::Notifications {

DESCRIBE(NotificationsContainer)

void NotificationsContainer::ShowNotification(const std::string& text, float duration) {
  if (!_notifications.empty() && _notifications.back()->TryRenew(text, duration)) return;
  NotificationWidget& notification = Instantiate(*_notificationWidgetPrefab, *_root);
  notification.Setup(text, duration);
  _notifications.emplace_back(notification);
}

void NotificationsContainer::Update() {
  // The predicate runs once per element, so each finished object is destroyed once, as its handle
  // is dropped. The order is kept, so the back stays the newest.
  std::erase_if(_notifications, [](const Handle<NotificationWidget>& notification) {
    bool isFinished = notification->State() == NotificationState::Finished;
    if (isFinished) notification->GetObject().Destroy();
    return isFinished;
  });
}

}  // namespace Features::Notifications
