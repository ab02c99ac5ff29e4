#pragma once
#include "backend/IBackendService.h"
#include "core/context/LoadingTask.h"

namespace Wiring {

/// Synchronizes the game's clock with the server's.
class SyncTimeTask : public Core::LoadingTask {
public:
  explicit SyncTimeTask(Network::IBackendService& backendService) : _backendService(backendService) {}
  void Run() override;

private:
  Network::IBackendService& _backendService;
  bool _hasWaited = false;
};

}  // namespace Wiring
