#pragma once
#include "backend/IBackendService.h"
#include "core/analytics/IAnalyticsService.h"
#include "core/context/DebugInfoService.h"
#include "core/context/LoadingTask.h"
#include "core/context/User.h"

namespace Wiring {

/// Logs in and builds the rules over the player's profile. From then on every service can resolve the shared services
/// and the profile's feature states.
class GetUserProfileTask : public Core::LoadingTask {
public:
  GetUserProfileTask(Core::Container& container, Network::SharedContextFactory& sharedContextFactory,
                     Network::IBackendService& backendService, Core::IAnalyticsService& analyticsService,
                     Core::DebugInfoService& debugInfoService, Core::User& user);
  void Run() override;

private:
  void Enter(const Backend::Shared::Response::GetProfileResponse& response);

  Core::Container& _container;
  Network::SharedContextFactory& _sharedContextFactory;
  Network::IBackendService& _backendService;
  Core::IAnalyticsService& _analyticsService;
  Core::DebugInfoService& _debugInfoService;
  Core::User& _user;
};

}  // namespace Wiring
