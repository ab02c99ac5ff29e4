#pragma once
#include "backend/IBackendService.h"
#include "backend/SharedLogger.h"

namespace Network {

/// What both backends do alike: they keep the player's profile, run his rules and know the server's clock.
class PlayerBackend : public IBackendService {
public:
  SharedContext& SetupSharedContext(SharedContextFactory& sharedContextFactory,
                                    std::shared_ptr<SharedProfile> responseProfile, Text id) override;
  void SetupServerTime(uint32_t syncTicks, DateTime syncTime) override;
  DateTime ServerTimeUtc() const override;
  /// There is one from the login on.
  const SharedProfile& Profile() const { return *_sharedProfile; }

protected:
  /// None until the player is in the game.
  const Text& Id() const { return _id; }

  /// Lets the rules change the profile. When they fail, the client still hears of what they had done by then.
  void Apply(const PendingOperation& operation, DateTime time);
  /// Lets the client hear what the rules have to tell. One failing listener keeps nobody else from hearing.
  void RunCallbacks();

private:
  Text _id;
  std::shared_ptr<SharedProfile> _sharedProfile;
  Backend::Shared::OperationCallbacks::OperationCallbacksQueue _operationCallbacksQueue;
  SharedLogger _sharedLogger;
  std::unique_ptr<SharedContext> _sharedContext;
  mutable DateTime _syncTime;  // the server time when the millisecond counter read _syncTicks
  mutable uint32_t _syncTicks = 0;
};

}  // namespace Network
