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
                        float duration = ShowTime);
  /// Shows a text that names something, which replaces its {0}.
  void ShowNotificationAbout(const Text& localizationKey, std::string_view subject);

  /// For windows with a place of their own for messages, while they are open.
  void RegisterNotificationContainer(NotificationsContainer& container);
  void UnregisterNotificationContainer(NotificationsContainer& container);

private:
  static constexpr float ShowTime = 1.25f;  // seconds

  NotificationsContainer& ChooseContainer() const;

  const LocalizationService& _localizationService;
  std::vector<Handle<NotificationsContainer>> _notificationsContainers;
  Handle<NotificationsContainer> _defaultContainer;
};

}  // namespace Features::Notifications
