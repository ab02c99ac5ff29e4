/*
 * Turns the events of the backend into modal windows. Errors that end the session go through
 * ShowForGood, which shows one window for each type and has no way to hide it. Passing troubles go
 * through ShowForNow, whose button hides the window again. Both build on Show, which puts the
 * window above the others and keeps it through scene changes. The handles in _unreachable and
 * _shownForGood are what stops repeated events from stacking windows.
 */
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
  ShowForGood(WindowType::ServerMaintenance, "Server under maintenance!", "Please wait...", "Restart",
              &Application::Quit);
}

void BackendMessagesService::OnOutdated() {
  // Decided once, so that the button's label and its action can't disagree.
  bool hasStore = !_networkSettings.StorePage.empty();
  ShowForGood(WindowType::OldVersion, "Old version!", "Please update...", hasStore ? "Store" : "Close",
              [this, hasStore] {
                if (!hasStore) return Application::Quit();
                // Neither quits nor hides the window, so the player who comes back from the store
                // page still finds it in the way.
                Application::OpenAddress(_networkSettings.StorePage);
              });
}

// The reason is ignored: the player sees the same text for every refused operation.
void BackendMessagesService::OnOperationError(const Text&) {
  ShowForGood(WindowType::ServerError, "Error!", "Restart the game.", "Restart", &Application::Quit);
}

void BackendMessagesService::OnUnreachable() {
  // Failed attempts repeat while the server is away, and each raises the event.
  if (_unreachable) return;
  // No action is given, so the button only hides the window. The retry itself comes from the
  // backend service's own timer, whether or not the button is pressed.
  _unreachable = ShowForNow("No connection!", "The server can't be reached.", "Try again", {}, WindowType::ServerError);
}

void BackendMessagesService::OnReached() {
  // The check is needed because Reached follows a failure at any time, while Unreachable, and so
  // the window, comes only before the login.
  if (_unreachable) _uiBuilderService.HideModalWindow(*_unreachable);
}

void BackendMessagesService::OfferAnotherTry(std::function<void()> again) {
  ShowForNow("Error!", "The server did not let you in.", "Try again", std::move(again), WindowType::ServerError);
}

BackendMessagesService::AcceptWindow& BackendMessagesService::ShowForNow(std::string title, std::string description,
                                                                         std::string button,
                                                                         std::function<void()> onPressed,
                                                                         std::optional<WindowType> reports) {
  // The button's handler must be made before the window it hides. Both share this handle, which is
  // empty until Show returns; a handle captured by value would stay empty.
  auto window = std::make_shared<Handle<AcceptWindow>>();
  auto hide = [this, window, onPressed] {
    // Hidden before the action runs, so a window that the action opens, such as the next offer to
    // try again, doesn't meet this one.
    _uiBuilderService.HideModalWindow(**window);
    if (onPressed) onPressed();
  };
  *window = Show(std::move(title), std::move(description), std::move(button), hide, reports);
  return **window;
}

void BackendMessagesService::ShowForGood(WindowType type, std::string title, std::string description,
                                         std::string button, std::function<void()> onPressed) {
  // Looking up a type for the first time adds an empty handle, so the first call passes. Types are
  // kept apart: a maintenance window doesn't hold back the one for an old version.
  if (_shownForGood[type]) return;  // the server says the same to every request
  auto leave = [this, type, onPressed] {
    // Sent before the action, since the action may quit the game.
    _analyticsService.SendWindowClosedEvent(type);
    onPressed();
  };
  _shownForGood[type] = Show(std::move(title), std::move(description), std::move(button), leave, type);
}

BackendMessagesService::AcceptWindow& BackendMessagesService::Show(std::string title, std::string description,
                                                                   std::string button, std::function<void()> onPressed,
                                                                   std::optional<WindowType> reports) {
  constexpr int AboveTheLoadingScreen = 32767;
  AcceptWindow& window = _uiBuilderService.ShowModalWindow<AcceptWindow>("AcceptWindow",
                                                                         {.Title = std::move(title),
                                                                          .Description = std::move(description),
                                                                          .Accept = std::move(button),
                                                                          .OnAccept = std::move(onPressed)},
                                                                         AboveTheLoadingScreen, {.Reports = reports});
  Canvas::Of(window.GetObject())->GetObject().MakePersistent();  // survives scene changes
  return window;
}

}  // namespace Network

template struct Core::Service<Network::BackendMessagesService>;
