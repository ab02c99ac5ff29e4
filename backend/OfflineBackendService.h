#pragma once
#include "backend/PlayerBackend.h"
#include "backend/StoredNotices.h"
#include "backend/StoredSeasons.h"
#include "engine/tasks/Frame.h"

namespace Network {

/// The backend without a server: configurations come from the assets, time from the device's clock, and the profile
/// from the stored settings. The profile is saved at the end of every frame in which an operation was applied.
class OfflineBackendService : public PlayerBackend {
public:
  ~OfflineBackendService() override;
  SharedContext& SetupSharedContext(SharedContextFactory& sharedContextFactory,
                                    std::shared_ptr<SharedProfile> responseProfile, Text id) override;

protected:
  void Process(const PendingOperation& operation) override;
  /// Requests for mail, leaderboard points and operations get no response.
  void Send(RequestType type, Bytes request, ResponseHandler onResponse) override;

private:
  void Store();

  // From the login on.
  std::optional<StoredSeasons> _seasons;
  std::optional<StoredNotices> _notices;

  bool _hasChanged = false;
  FrameStep _endOfFrame{Phase::SceneChange, "profile", [this] { Store(); }};
};

}  // namespace Network
