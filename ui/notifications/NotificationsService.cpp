/*
 * Localizes a text and sends it to one container. The registered containers work like a stack
 * whose last entry wins, and NotificationsGuard adds and removes a window's entry. The default
 * container is made in the constructor, so there is a place for messages before any window
 * registers.
 */
#include "ui/notifications/NotificationsService.h"

#include "core/container/Service.h"
#include "core/helpers/CanvasBuilder.h"
#include "engine/base/Format.h"
#include "engine/scene/Template.h"

namespace Features::Notifications {

NotificationsService::NotificationsService(const LocalizationService& localizationService,
                                           ResourcesService& resourcesService)
    : _localizationService(localizationService) {
  // The default container gets a canvas of its own with a high order, to lie over canvases with
  // lower ones.
  constexpr int SortingOrder = 100;
  _defaultContainer = Instantiate(
      resourcesService.NeedResource<NotificationsContainer>("Prefabs/UI/Widgets/Generic/NotificationContainer"),
      CanvasBuilder::BuildDefaultCanvas(SortingOrder).GetTransform());
}

void NotificationsService::ShowNotification(const Text& localizationKey, NotificationsContainer* notificationContainer,
                                            float duration) {
  NotificationsContainer& container = notificationContainer ? *notificationContainer : ChooseContainer();
  container.ShowNotification(_localizationService.Localize(localizationKey), duration);
}

void NotificationsService::ShowNotificationAbout(const Text& localizationKey, std::string_view subject) {
  // A text "{0} upgraded" with the subject "Axe" becomes "Axe upgraded".
  ChooseContainer().ShowNotification(Format(_localizationService.Localize(localizationKey).View(), subject), ShowTime);
}

NotificationsContainer& NotificationsService::ChooseContainer() const {
  // If the last container was destroyed without unregistering, use the default: older ones are behind other windows.
  bool isThere = !_notificationsContainers.empty() && _notificationsContainers.back();
  return isThere ? *_notificationsContainers.back() : *_defaultContainer;
}

void NotificationsService::RegisterNotificationContainer(NotificationsContainer& container) {
  _notificationsContainers.emplace_back(container);
}

void NotificationsService::UnregisterNotificationContainer(NotificationsContainer& container) {
  // Removes by value, wherever the entry stands, so windows may close in any order. A container
  // registered twice loses both entries.
  std::erase(_notificationsContainers, Handle(container));
}

}  // namespace Features::Notifications

template struct Core::Service<Features::Notifications::NotificationsService>;
