#pragma once
#include "backend/IBackendService.h"
#include "backend/NetworkSettings.h"
#include "core/analytics/IAnalyticsService.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/dialogs/AcceptWindow.h"

namespace Network {

/// Shows the backend's errors to the player. When the server has refused an operation, is under maintenance, or no
/// longer supports this version, the window stays until the game quits. The texts are in English, since the
/// localization may not have come from the server yet.
class BackendMessagesService {
public:
  using AcceptWindow = Features::UniversalAccept::AcceptWindow;

  BackendMessagesService(IBackendService& backendService, Features::UIBuilder::UIBuilderService& uiBuilderService,
                         IAnalyticsService& analyticsService, const NetworkSettings& networkSettings);

  /// A start-up step was refused: shows a window whose button calls `again`.
  void OfferAnotherTry(std::function<void()> again);

  /// Shows a window above all others, which its button closes. Without `reports` it sends no analytics event.
  AcceptWindow& ShowForNow(std::string title, std::string description, std::string button,
                           std::function<void()> onPressed = {}, std::optional<WindowType> reports = {});

private:
  void OnUnderMaintenance();
  void OnOutdated();
  void OnOperationError(const Text& error);
  void OnUnreachable();
  void OnReached();
  void ShowForGood(WindowType type, std::string title, std::string description, std::string button,
                   std::function<void()> onPressed);
  AcceptWindow& Show(std::string title, std::string description, std::string button, std::function<void()> onPressed,
                     std::optional<WindowType> reports);

  Features::UIBuilder::UIBuilderService& _uiBuilderService;
  IAnalyticsService& _analyticsService;
  const NetworkSettings& _networkSettings;
  Handle<AcceptWindow> _unreachable;
  std::map<WindowType, Handle<AcceptWindow>> _shownForGood;
  Subscriptions _subscriptions;
};

}  // namespace Network
