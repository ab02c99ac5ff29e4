/*
 * Fills the container with the lasting services, runs the start-up queue and then opens one
 * context at a time. The constructor only begins this: the queue's callback calls OpenFirstContext
 * when the tasks are done, and from there each change goes through SwitchContext, which leaves the
 * old context, makes the new one and starts OpenContext as a task. OpenContext waits for the
 * scene, builds the services and reports to OnContextLoaded or OnContextFailed. A switch asked for
 * during the building waits in _next. The switch camera is on from the start of a switch until the
 * new context is loaded.
 */
#include "wiring/ProjectContext.h"

#include "analytics/AnalyticsService.h"
#include "analytics/EveningReport.h"
#include "analytics/FpsAnalytics.h"
#include "backend/BackendMessagesService.h"
#include "backend/BackendService.h"
#include "backend/MailNetworkService.h"
#include "backend/OfflineBackendService.h"
#include "backend/StorageMessagesService.h"
#include "core/context/CurrentDungeonConfig.h"
#include "core/context/HubParameters.h"
#include "core/context/SceneLoadingService.h"
#include "core/context/User.h"
#include "core/frame/WorldUpdate.h"
#include "core/localization/LocalizationService.h"
#include "core/reactive/Follow.h"
#include "core/resources/ConfigurationService.h"
#include "core/resources/JsonSerializationService.h"
#include "debug/panel/LogConsole.h"
#include "engine/assets/Assets.h"
#include "engine/assets/StoredSettings.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/platform/Application.h"
#include "engine/scene/Scenes.h"
#include "rendering/GraphicsService.h"
#include "shared/data/configs/InterfaceConfigs.h"
#include "shared/data/Envelopes.h"
#include "shared/rules/world/DungeonService.h"
#include "shared/rules/world/TownPortalService.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/camera/GameCameraStub.h"
#include "ui/dialogs/AcceptWindow.h"
#include "ui/notifications/TimersService.h"
#include "units/sound/SoundService.h"
#include "wiring/contexts/ArenaContext.h"
#include "wiring/contexts/DungeonContext.h"
#include "wiring/contexts/HubContext.h"
#include "wiring/contexts/UterusContext.h"
#include "wiring/startup/GetConfigsTask.h"
#include "wiring/startup/GetUserProfileTask.h"
#include "wiring/startup/SyncTimeTask.h"

namespace Wiring {

using namespace Engine;
using Backend::Shared::Response::GetProfileResponse;
using Core::ContextType;
using Features::EngineWrappers::WorldUpdate;

namespace {
constexpr const char* UserTypeKey = "PERSISTED_USER_TYPE";
}

ProjectContext::ProjectContext(ContextMaker makeContext) : _makeContext(makeContext), _loadingQueue(_container) {
  // The camera has to be the first persistent object: OnContextFailed destroys roots until it
  // meets the camera, and would destroy objects made persistent before it.
  MakeSwitchCamera();
  RegisterServices();
  RegisterBackend();
  RunLoadingQueue();
}

ProjectContext::~ProjectContext() {
  // OpenContext works on _currentContext and the container, so it has to end before they do.
  _tasks.StopAllAndRejectNew();
  LeaveContext();
  _container.Dispose();
  Scenes::Clear();
  Frame::Settle();
}

void ProjectContext::MakeSwitchCamera() {
  SceneObject& object = SceneObject::Make("SwitchCamera");
  object.MakePersistent();
  _contextSwitchCamera = object.Add<Camera>();
  _contextSwitchCamera->Layers = 0;
  _contextSwitchCamera->Order = -1000;
  _contextSwitchCamera->SetEnabled(false);
}

void ProjectContext::RegisterServices() {
  SceneObject& world = SceneObject::Make("World Update");
  world.MakePersistent();

  _container.Register<Features::Analytics::EveningReport, Features::Analytics::IAnalyticsSdk>();
  _container.Register<Features::Analytics::AnalyticsSdkService>();
  _container.Register<Features::Analytics::AnalyticsService, Core::IAnalyticsService>();
  _container.RegisterInstance(Core::User());
  _container.Register<Core::DebugInfoService>();
  _container.RegisterInstance<Core::IContextSwitcher>(*this);
  _container.Register<Core::ConfigurationService>();
  _container.RegisterInstance(world.Add<WorldUpdate>()).As<Features::EngineWrappers::IApplicationFocusTracker>();
  _container.Register<Rendering::GraphicsService>();
  _container.Resolve<Rendering::GraphicsService>();  // eagerly: it sets the graphics level for the first scene
  _container.Register<Core::JsonSerializationService, Core::ITextSerializationService>();
  _container.Register<Core::LocalizationService>();
  _container.Register<Core::ResourcesService>();
  _container.Register<Core::SceneLoadingService>();
  _container.Register<Features::Sounds::SoundService>();
  _container.Register<Features::Timers::TimersService>();
  _container.RegisterInstance(Features::Camera::GameCameraStub()).As<Features::Camera::IGameCamera>();
  _container.Register<Features::UIBuilder::UIBuilderService>();
  _container.Register<Features::Analytics::FpsAnalytics>();
  // Registering alone creates nothing, and nothing in this class asks for it later.
  _container.Resolve<Features::Analytics::FpsAnalytics>();
  _container.Register<Features::Debug::LogConsole>();
  // The profile hasn't been loaded yet, so this relies on the type that OnContextLoaded stored in
  // an earlier run. A player who has just become a tester gets the console here only at the next
  // start.
  if (StoredSettings::GetInt(UserTypeKey) == GetProfileResponse::Tester)
    _container.Resolve<Features::Debug::LogConsole>();  // eagerly, to capture the start-up log too
}

void ProjectContext::RegisterBackend() {
  auto* settings = Assets::Load<Network::NetworkSettings>("Configs/NetworkSettings");
  if (!settings) throw std::runtime_error("Configs/NetworkSettings is missing");
  _container.RegisterInstance(Network::NetworkSettings(*settings));
  // Only one backend is registered. Online it is also known by its own class, which
  // ShowUnsentRequests resolves; offline that class isn't registered here, hence the early return
  // there.
  if (settings->OfflineMode)
    _container.Register<Network::OfflineBackendService, Network::IBackendService>();
  else
    _container.Register<Network::BackendService, Network::IBackendService>().As<Network::BackendService>();
  _container.Register<Network::BackendMessagesService>();
  _container.Resolve<Network::BackendMessagesService>();
  _container.Register<Network::StorageMessagesService>();
  _container.Register<Network::MailNetworkService>().As<Backend::Shared::Services::Mail::IMailService>();
}

void ProjectContext::RunLoadingQueue() {
  auto& sceneLoadingService = _container.Resolve<Core::SceneLoadingService>();
  _loadingScreen.emplace(sceneLoadingService.CreateLoadingScreen());
  ShowUnsentRequests();
  // OpenFirstContext reads the tutorial config and the player's next dungeon, so it may run only
  // when these tasks are done.
  _loadingQueue.WithTask<GetConfigsTask>().WithTask<SyncTimeTask>().WithTask<GetUserProfileTask>();
  _loadingQueue.WithLogs(true);
  _loadingQueue.WithProgressCallback([this](float progress) {
    if (!_loadingScreen) return;
    (*_loadingScreen)->SetFill(progress);
    (*_loadingScreen)->SetDebugText(_container.Resolve<Core::DebugInfoService>().DebugInfo());
  });
  _loadingQueue.WithRefusalCallback([this](std::function<void()> again) {
    _container.Resolve<Network::BackendMessagesService>().OfferAnotherTry(std::move(again));
  });
  // The start-up's screen goes first, because the context's LoadScene brings its own. An exception
  // gets here if the context can't even be made; it is reported as the Hub's, since with this type
  // OnContextFailed shows an error instead of switching again.
  _loadingQueue.WithCallback([this] {
    _loadingScreen.reset();
    try {
      OpenFirstContext();
    } catch (const std::exception& failure) {
      OnContextFailed(ContextType::Hub, failure.what());
    }
  });
  _loadingQueue.Run();
}

void ProjectContext::ShowUnsentRequests() {
  if (_container.Resolve<Network::NetworkSettings>().OfflineMode) return;
  // The subscription belongs to this object and can outlast the loading screen, so each call
  // checks that the screen is still there. Three requests left give "Loading... 3", none give
  // "Loading...".
  Core::Follow(_container.Resolve<Network::BackendService>().LeftOfLastRun(), _subscriptions, [this](int left) {
    if (_loadingScreen) (*_loadingScreen)->SetText(left > 0 ? fmt::format("Loading... {}", left) : "Loading...");
  });
}

// A tutorial dungeon opens directly if it is next and no town portal is open; in all other cases
// the player starts in the Hub. Which context a dungeon needs, DungeonService decides.
void ProjectContext::OpenFirstContext() {
  auto& dungeonService = _container.Resolve<Backend::Shared::Services::DungeonService::DungeonService>();
  auto& tutorial = _container.Resolve<Network::Shared::Configs::Tutorial::TutorialConfig>().TutorialDungeons;
  // A player who left a tutorial dungeon through a town portal starts in town.
  bool isLeft = _container.Resolve<Backend::Shared::Services::TownPortal::TownPortalService>().PortalOpened();
  const Text& dungeon = dungeonService.NextDungeon();
  Core::ContextParameters parameters;
  if (!isLeft && std::ranges::find(tutorial, dungeon) != tutorial.end()) {
    parameters.Append(Core::CurrentDungeonConfig{.Id = dungeon});
    SwitchContext(dungeonService.GetDungeonContext(dungeon), std::move(parameters));
  } else {
    parameters.Append(Core::HubSpawnParameters{"Default"}).Append(Core::HubLoadParameters::ApplicationStart);
    SwitchContext(ContextType::Hub, std::move(parameters));
  }
}

void ProjectContext::SwitchContext(ContextType type, Core::ContextParameters contextParameters) {
  if (_isBuilding) {
    // Switching now would take the context away while its BuildServices is still running.
    // OpenContext picks the request up afterwards; of several, the last one wins.
    _next.emplace(type, std::move(contextParameters));
    return;
  }
  _contextSwitchCamera->SetEnabled(true);
  OnBeforeContextSwitch.Raise();
  // An unfinished OpenContext must not go on with a context that the next line takes away.
  _opening.Stop();
  LeaveContext();
  _container.Resolve<Core::IAnalyticsService>().SendSceneLoadingStartedEvent(EnumName(type));
  _currentContext = _makeContext(type, _container, std::move(contextParameters));
  // A scene that fails at once has already begun to open another, whose task must not be forgotten.
  if (TaskHandle opening = _tasks.Run(OpenContext(type)); opening.IsRunning()) _opening = opening;
}

void ProjectContext::LeaveContext() {
  if (!_currentContext) return;
  _currentContext->Unload();
  // A call to SwitchContext may come from the very context being left, so that context isn't
  // destroyed on the spot but handed to Frame.
  Frame::Retire(std::move(_currentContext));
}

Task<> ProjectContext::OpenContext(ContextType type) {
  std::optional<std::string> failure;
  try {
    // The screen is held until the end of the try block, and so through the building of the
    // services.
    Core::LoadingScreen screen = co_await _currentContext->LoadScene();
    _isBuilding = true;
    _currentContext->BuildServices();
    OnContextLoaded(type);
  } catch (const Cancelled&) {
    // Being stopped by a newer switch is no failure; without this branch it could send the player
    // to the Hub.
    throw;
  } catch (const std::exception& exception) {
    failure = exception.what();
  }
  // Has to be cleared before SwitchContext below, which would otherwise only store the request
  // again and open nothing.
  _isBuilding = false;
  // A waiting request goes before a failure, since it leaves this context anyway.
  if (_next) {
    auto [nextType, parameters] = *std::exchange(_next, std::nullopt);
    SwitchContext(nextType, std::move(parameters));
  } else if (failure) {
    OnContextFailed(type, *failure);
  }
}

std::unique_ptr<Core::Context> ProjectContext::MakeContext(ContextType type, Core::Container& globalContainer,
                                                           Core::ContextParameters parameters) {
  switch (type) {
    case ContextType::Hub:
    case ContextType::EmptyScene:
      return std::make_unique<HubContext>(globalContainer, std::move(parameters));
    case ContextType::Dungeon:
      return std::make_unique<DungeonContext>(globalContainer, std::move(parameters));
    case ContextType::Arena:
      return std::make_unique<ArenaContext>(globalContainer, std::move(parameters));
    case ContextType::Uterus:
      return std::make_unique<UterusContext>(globalContainer, std::move(parameters));
  }
  throw std::invalid_argument(fmt::format("there is no context {}", int(type)));
}

void ProjectContext::OnContextFailed(ContextType type, const std::string& failure) {
  Log::Error("The scene {} could not be opened: {}", EnumName(type), failure);
  // The Hub can't be its own way out, since a broken one would fail again and again. EmptyScene is
  // built as a HubContext too.
  if (type != ContextType::Hub && type != ContextType::EmptyScene) return SwitchContext(ContextType::Hub, {});
  LeaveContext();
  // The scene's objects still use the services, so they end with them. The persistent ones, of which the camera is the
  // first, stay.
  Scenes::VisitRoots([this](SceneObject& root) {
    if (&root == &_contextSwitchCamera->GetObject()) return true;
    root.Destroy();
    return false;
  });
  // The scene's own cameras are gone by now, and OnContextLoaded may have turned this one off.
  _contextSwitchCamera->SetEnabled(true);
  _container.Resolve<Features::UIBuilder::UIBuilderService>().ShowModalWindow<Features::UniversalAccept::AcceptWindow>(
      "AcceptWindow", {.Title = "Error!",
                       .Description = fmt::format("The town could not be opened: {}", failure),
                       .Accept = "Close",
                       .OnAccept = &Application::Quit});
}

void ProjectContext::OnContextLoaded(ContextType type) {
  _contextSwitchCamera->SetEnabled(false);
  StoredSettings::SetInt(UserTypeKey, _container.Resolve<Core::User>().Type);
  // Pairs with the event in SwitchContext; a scene that fails to load sends only that first one.
  _container.Resolve<Core::IAnalyticsService>().SendSceneLoadingCompletedEvent(EnumName(type));
}

}  // namespace Wiring
