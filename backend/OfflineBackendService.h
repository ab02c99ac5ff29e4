#pragma once
#include "backend/PlayerBackend.h"

namespace Network {

/// Answers on the device itself: configurations from the content, time from the device's clock, and the profile from
/// the stored settings, which it writes after every operation.
class OfflineBackendService : public PlayerBackend {
protected:
  void Process(const PendingOperation& operation) override;
  /// Letters, leaderboard points and sent operations have nobody to answer them.
  void Send(RequestType type, Bytes request, ResponseHandler onResponse) override;
};

}  // namespace Network
