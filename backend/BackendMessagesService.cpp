#include "backend/BackendMessagesService.h"

#include "core/container/Service.h"
#include "engine/platform/Application.h"

namespace Network {

BackendMessagesService::BackendMessagesService(IBackendService& backendService,
                                               Features::UIBuilder::UIBuilderService& uiBuilderService,
                                               IAnalyticsService& analyticsService,
                                               const NetworkSettings& networkSettings)
    : _uiBuilderService(uiBuilderService), _analyticsService(analyticsService), _networkSettings(networkSettings) {
  backendService.UnderMaintenance.Subscribe(_subscriptions, this, &BackendMessagesService::OnUnderMaintenance);
  backendService.Outdated.Subscribe(_subscriptions, this, &BackendMessagesService::OnOutdated);
  backendService.OperationError.Subscribe(_subscriptions, this, &BackendMessagesService::OnOperationError);
  backendService.Unreachable.Subscribe(_subscriptions, this, &BackendMessagesService::OnUnreachable);
  backendService.Reached.Subscribe(_subscriptions, this, &BackendMessagesService::OnReached);
}

void BackendMessagesService::OnUnderMaintenance() {
  Show(WindowType::ServerMaintenance, "Server under maintenance!", "Please wait...", "Restart", &Application::Quit);
}

void BackendMessagesService::OnOutdated() {
  Show(WindowType::OldVersion, "Old version!", "Please update...", "Store",
       [this] { Application::OpenAddress(_networkSettings.StorePage); });
}

void BackendMessagesService::OnOperationError(const Text&) {
  Show(WindowType::ServerError, "Error!", "Restart the game.", "Restart", &Application::Quit);
}

void BackendMessagesService::OnUnreachable() {
  if (!_unreachable) _unreachable = ShowForNow("No connection!", "The server can't be reached.", "Try again");
}

void BackendMessagesService::OnReached() {
  if (!_unreachable) return;
  _analyticsService.SendWindowClosedEvent(WindowType::ServerError);
  _uiBuilderService.HideModalWindow(*_unreachable);
}

void BackendMessagesService::OfferAnotherTry(std::function<void()> again) {
  ShowForNow("Error!", "The server did not let you in.", "Try again", std::move(again));
}

BackendMessagesService::AcceptWindow& BackendMessagesService::ShowForNow(std::string title, std::string description,
                                                                         std::string button,
                                                                         std::function<void()> onPressed) {
  auto window = std::make_shared<Handle<AcceptWindow>>();
  *window = Show(WindowType::ServerError, std::move(title), std::move(description), std::move(button),
                 [this, window, onPressed] {
                   _uiBuilderService.HideModalWindow(**window);
                   if (onPressed) onPressed();
                 });
  return **window;
}

BackendMessagesService::AcceptWindow& BackendMessagesService::Show(WindowType type, std::string title,
                                                                   std::string description, std::string button,
                                                                   std::function<void()> onPressed) {
  constexpr int AboveTheLoadingScreen = 32767;
  _analyticsService.SendWindowOpenedEvent(type);
  AcceptWindow& window =
      _uiBuilderService.ShowModalWindow<AcceptWindow>("AcceptWindow",
                                                      {.Title = std::move(title),
                                                       .Description = std::move(description),
                                                       .Accept = std::move(button),
                                                       .OnAccept =
                                                           [this, type, onPressed] {
                                                             _analyticsService.SendWindowClosedEvent(type);
                                                             onPressed();
                                                           }},
                                                      AboveTheLoadingScreen);
  Canvas::Of(window.GetObject())->GetObject().MakePersistent();  // no change of scene takes it away
  return window;
}

}  // namespace Network

template struct Core::Service<Network::BackendMessagesService>;
