#pragma once
#include "core/localization/LocalizationService.h"
#include "core/resources/ResourcesService.h"
#include "ui/notifications/NotificationsContainer.h"

namespace Features::Notifications {

/// Shows short notifications of what has just happened: a skill was upgraded, the bag is full.
class NotificationsService {
public:
  NotificationsService(const LocalizationService& localizationService, ResourcesService& resourcesService);

  /// Shows a text in the given container, else in the one that was registered last, else on top of the screen.
  void ShowNotification(const Text& localizationKey, NotificationsContainer* notificationContainer = nullptr,
                        float duration = 1.25f);

  /// For windows with a place of their own for messages, while they are open.
  void RegisterNotificationContainer(NotificationsContainer& container);
  void UnregisterNotificationContainer(NotificationsContainer& container);

private:
  NotificationsContainer& ChooseContainer() const;

  const LocalizationService& _localizationService;
  std::vector<Handle<NotificationsContainer>> _notificationsContainers;
  Handle<NotificationsContainer> _defaultContainer;
};

}  // namespace Features::Notifications
