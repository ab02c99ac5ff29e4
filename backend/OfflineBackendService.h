#pragma once
#include "backend/PlayerBackend.h"
#include "engine/tasks/Frame.h"

namespace Network {

/// Answers on the device itself: configurations from the content, time from the device's clock, and the profile from
/// the stored settings, which get it at the end of each frame in which an operation has changed it.
class OfflineBackendService : public PlayerBackend {
public:
  ~OfflineBackendService() override;

protected:
  void Process(const PendingOperation& operation) override;
  /// Letters, leaderboard points and sent operations have nobody to answer them.
  void Send(RequestType type, Bytes request, ResponseHandler onResponse) override;

private:
  void Store();

  bool _hasChanged = false;
  FrameStep _endOfFrame{Phase::SceneChange, "profile", [this] { Store(); }};
};

}  // namespace Network
