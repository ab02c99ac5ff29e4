#include "backend/PlayerBackend.h"

#include "engine/base/Guard.h"
#include "engine/tasks/Clock.h"

namespace Network {

SharedContext& PlayerBackend::SetupSharedContext(SharedContextFactory& sharedContextFactory,
                                                 std::shared_ptr<SharedProfile> responseProfile, Text id) {
  _sharedProfile = std::move(responseProfile);
  _sharedContext = sharedContextFactory.Create(*_sharedProfile, id, _operationCallbacksQueue, _sharedLogger);
  _id = std::move(id);
  return *_sharedContext;
}

void PlayerBackend::SetupServerTime(uint32_t syncTicks, DateTime syncTime) {
  _syncTicks = syncTicks;
  _syncTime = syncTime;
}

DateTime PlayerBackend::ServerTimeUtc() const {
  constexpr int64_t TicksPerMillisecond = DateTime::TicksPerSecond / 1000;
  // The 32-bit counter wraps after 49 days, so each reading becomes the new reference point.
  uint32_t now = Clock::Milliseconds();
  uint32_t elapsed = now - std::exchange(_syncTicks, now);
  _syncTime.Ticks += elapsed * TicksPerMillisecond;
  return _syncTime;
}

void PlayerBackend::Apply(const PendingOperation& operation, DateTime time) {
  if (!_sharedContext) throw std::logic_error("an operation came before the login");
  try {
    operation.Apply(*_sharedContext, time);
  } catch (...) {
    RunCallbacks();
    throw;
  }
}

void PlayerBackend::RunCallbacks() {
  while (!_operationCallbacksQueue.IsEmpty())
    Guard("Callback of a shared operation", [this] { _operationCallbacksQueue.Invoke(); });
}

}  // namespace Network
