#pragma once
#include "backend/IBackendService.h"
#include "backend/NetworkSettings.h"
#include "core/analytics/IAnalyticsService.h"
#include "ui/builder/UIBuilderService.h"

namespace Network {

/// Tells the player when the server does not let him go on: it has refused an operation, rests, or no longer serves his
/// version of the game. The windows stay until the game ends.
class BackendMessagesService {
public:
  BackendMessagesService(IBackendService& backendService, Features::UIBuilder::UIBuilderService& uiBuilderService,
                         IAnalyticsService& analyticsService, const NetworkSettings& networkSettings);

private:
  void OnUnderMaintenance();
  void OnOutdated();
  void OnOperationError(const Text& error);
  void Show(WindowType type, std::string title, std::string description, std::string button,
            std::function<void()> onPressed);

  Features::UIBuilder::UIBuilderService& _uiBuilderService;
  IAnalyticsService& _analyticsService;
  const NetworkSettings& _networkSettings;
  Subscriptions _subscriptions;
};

}  // namespace Network
