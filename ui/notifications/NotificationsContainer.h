#pragma once
#include "ui/notifications/NotificationWidget.h"

namespace Features::Notifications {

/// A column of messages, the newest last. Repeating a message does not add another entry.
class NotificationsContainer : public Component {
public:
  void ShowNotification(const std::string& text, float duration);

  RECORD(_root, _notificationWidgetPrefab)

protected:
  void Update() override;

private:
  Handle<Transform> _root;
  const NotificationWidget* _notificationWidgetPrefab = nullptr;
  std::vector<Handle<NotificationWidget>> _notifications;
};

}  // namespace Features::Notifications
