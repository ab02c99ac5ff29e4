#include "backend/BackendMessagesService.h"

#include "core/container/Service.h"
#include "engine/platform/Application.h"
#include "ui/dialogs/AcceptWindow.h"

namespace Network {

using Features::UniversalAccept::AcceptWindow;

BackendMessagesService::BackendMessagesService(IBackendService& backendService,
                                               Features::UIBuilder::UIBuilderService& uiBuilderService,
                                               IAnalyticsService& analyticsService,
                                               const NetworkSettings& networkSettings)
    : _uiBuilderService(uiBuilderService), _analyticsService(analyticsService), _networkSettings(networkSettings) {
  backendService.UnderMaintenance.Subscribe(_subscriptions, this, &BackendMessagesService::OnUnderMaintenance);
  backendService.Outdated.Subscribe(_subscriptions, this, &BackendMessagesService::OnOutdated);
  backendService.OperationError.Subscribe(_subscriptions, this, &BackendMessagesService::OnOperationError);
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

void BackendMessagesService::Show(WindowType type, std::string title, std::string description, std::string button,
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
}

}  // namespace Network

template struct Core::Service<Network::BackendMessagesService>;
