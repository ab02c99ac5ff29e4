#pragma once
#include "backend/IBackendService.h"
#include "backend/NetworkSettings.h"
#include "core/analytics/IAnalyticsService.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/dialogs/AcceptWindow.h"

namespace Network {

/// Tells the player what keeps him from playing. When the server has refused an operation, rests, or no longer serves
/// his version of the game, the window stays until the game ends. It speaks English: the texts of the game may not have
/// come from the server yet.
class BackendMessagesService {
public:
  using AcceptWindow = Features::UniversalAccept::AcceptWindow;

  BackendMessagesService(IBackendService& backendService, Features::UIBuilder::UIBuilderService& uiBuilderService,
                         IAnalyticsService& analyticsService, const NetworkSettings& networkSettings);

  /// A step of the start-up was refused: lets the player say when to try again.
  void OfferAnotherTry(std::function<void()> again);

  /// A window above all others that goes when its button is pressed. Without a type it isn't reported.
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
  Subscriptions _subscriptions;
};

}  // namespace Network
