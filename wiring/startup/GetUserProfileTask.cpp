/*
 * Logs the player in by device id and makes the returned profile available through the container.
 * Run sends the request; its callback either refuses the task or calls Enter and then OnComplete.
 * Enter passes on the user id, sets up the shared context, registers its services and the feature
 * states, and stores the user type.
 */
#include "wiring/startup/GetUserProfileTask.h"

#include "core/container/Service.h"
#include "engine/base/Log.h"
#include "engine/platform/Device.h"
#include "shared/data/ProfileExtensions.h"

namespace Wiring {

using namespace Engine;
using namespace Backend::Shared;
using Data::UserProfile::ProfileExtensions;
using Data::UserProfile::Features::ProfileBasicState;

GetUserProfileTask::GetUserProfileTask(Core::Container& container, Network::SharedContextFactory& sharedContextFactory,
                                       Network::IBackendService& backendService,
                                       Core::IAnalyticsService& analyticsService,
                                       Core::DebugInfoService& debugInfoService, Core::User& user)
    : _container(container),
      _sharedContextFactory(sharedContextFactory),
      _backendService(backendService),
      _analyticsService(analyticsService),
      _debugInfoService(debugInfoService),
      _user(user) {}

void GetUserProfileTask::Run() {
  Request::GetProfileRequest request;
  request.DeviceIds[Request::UserIdType::DeviceId] = Device::Id();
  Log::Info("getting profile for device {}", Core::DebugInfoService::MarkOf(Device::Id()));
  _backendService.SendRequest<Response::GetProfileResponse>(
      request, _subscriptions, [this](const auto& response, Response::ResponseCode code, const Text& error) {
        // A successful reply without a profile is refused too, because Enter dereferences it.
        if (code != Response::ResponseCode::Success || !response.Profile) {
          Log::Error("login failed! error: {}", error);
          return TaskRefused.Raise();
        }
        Enter(response);
        OnComplete();
      });
}

void GetUserProfileTask::Enter(const Response::GetProfileResponse& response) {
  _analyticsService.SetUserId(response.Id);
  _debugInfoService.SetUserId(response.Id);
  const auto* basicState = ProfileExtensions::GetFeatureState<ProfileBasicState>(*response.Profile);
  // The user id goes through MarkOf before it is logged, and a profile without a basic state gives
  // an empty nickname.
  Log::Info("login succeed! user id: {} nickname: {} type {}", Core::DebugInfoService::MarkOf(response.Id.View()),
            basicState ? basicState->Name : Text(), response.UserType);

  auto& sharedContext = _backendService.SetupSharedContext(_sharedContextFactory, response.Profile, response.Id);
  _container.RegisterInstance(sharedContext);
  sharedContext.RegisterServicesIn(_container);
  for (const auto& owned : response.Profile->FeatureStates) {
    auto& state = *owned;
    // The cast to a void pointer yields the address of the whole object and typeid names its most
    // derived class, so the two agree even where the base part sits at an offset inside the
    // object.
    _container.RegisterInstance(dynamic_cast<void*>(&state), typeid(state));
  }
  // FeatureList::AddForTester reads this when a scene lists its features, so it has to be set
  // before the task completes.
  _user.Type = response.UserType;
}

}  // namespace Wiring

template struct Core::Service<Wiring::GetUserProfileTask>;
