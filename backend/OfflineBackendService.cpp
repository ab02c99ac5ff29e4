#include "backend/OfflineBackendService.h"

#include "backend/StoredProfile.h"
#include "core/container/Service.h"
#include "engine/assets/TextAsset.h"
#include "shared/rules/MachineClock.h"

namespace Network {
namespace {

using namespace Backend::Shared::Request;
using namespace Backend::Shared::Response;
using Backend::Shared::ReadMachineClock;

GetConfigsResponse ReadConfigs() {
  GetConfigsResponse response{List<Text>()};
  for (const TextAsset* document : LoadTexts("Configs")) response.Configs.push_back(document->Text);
  return response;
}

/// A leaderboard that contains only the player.
LeaderboardData LonelyBoard() {
  LeaderboardPlayerData player{"Player", 1, 0};
  return {{player}, player, ReadMachineClock().Ticks};
}

}  // namespace

OfflineBackendService::~OfflineBackendService() { Store(); }

SharedContext& OfflineBackendService::SetupSharedContext(SharedContextFactory& sharedContextFactory,
                                                         std::shared_ptr<SharedProfile> responseProfile, Text id) {
  _seasons.emplace(*responseProfile);  // first: it reads the date that the notices correct
  _notices.emplace(*responseProfile, ServerTimeUtc());
  return PlayerBackend::SetupSharedContext(sharedContextFactory, std::move(responseProfile), std::move(id));
}

void OfflineBackendService::Process(const PendingOperation& operation) {
  auto apply = [&](SharedContext& rules, DateTime now) {
    _seasons->Follow(rules, now);
    if (operation.Type == SharedOperationType::RefreshDailyQuests) _notices->BeforeRefresh(rules, now);
    operation.Apply(rules, now);
    _seasons->GiveWaitingPoints(rules);
  };
  Apply({operation.Type, apply, operation.Serialize}, ServerTimeUtc());
  _hasChanged = true;
  RunCallbacks();
}

void OfflineBackendService::Store() {
  if (!std::exchange(_hasChanged, false)) return;
  _seasons->Save();
  _notices->Save();
  StoredProfile::Save(Profile());
}

void OfflineBackendService::Send(RequestType type, Bytes request, ResponseHandler onResponse) {
  auto answer = [&](const auto& response) { onResponse(Shared::Serialize(response), ResponseCode::Success, nullptr); };
  switch (type) {
    case RequestType::GetConfigsRequest:
      return answer(ReadConfigs());
    case RequestType::SyncTimeRequest:
      return answer(SyncTimeResponse{ReadMachineClock().Ticks});
    case RequestType::FetchLeaderboardRequest:
      return answer(FetchLeaderboardResponse{LonelyBoard(), LonelyBoard()});
    case RequestType::GetProfileRequest: {
      auto login = Shared::Deserialize<GetProfileRequest>(request);
      auto profile = StoredProfile::LoadOrCreate(ReadMachineClock());
      StoredProfile::Save(*profile);  // it may have just been created
      return answer(
          GetProfileResponse{login.DeviceIds[UserIdType::DeviceId], std::move(profile), GetProfileResponse::Tester});
    }
    default:
      return;
  }
}

}  // namespace Network

template struct Core::Service<Network::OfflineBackendService>;
