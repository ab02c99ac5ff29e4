#pragma once
#include "backend/IBackendService.h"
#include "backend/SharedLogger.h"

namespace Network {

/// The base of both backends: holds the player's profile, runs the shared rules and tracks the server's time.
class PlayerBackend : public IBackendService {
public:
  SharedContext& SetupSharedContext(SharedContextFactory& sharedContextFactory,
                                    std::shared_ptr<SharedProfile> responseProfile, Text id) override;
  void SetupServerTime(uint32_t syncTicks, DateTime syncTime) override;
  DateTime ServerTimeUtc() const override;
  /// Valid only after the login.
  const SharedProfile& Profile() const { return *_sharedProfile; }

protected:
  /// None until the login.
  const Text& Id() const { return _id; }

  /// Applies the operation to the profile. If the rules throw, the callbacks queued so far run before the exception
  /// propagates.
  void Apply(const PendingOperation& operation, DateTime time);
  /// Runs the callbacks that the rules have queued. One that throws is logged, and the others still run.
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
