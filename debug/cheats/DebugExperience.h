#pragma once
#include "backend/IBackendService.h"

namespace Features::Debug {

/// Lets the hero and his season advance without a fight.
class DebugExperience {
public:
  explicit DebugExperience(Network::IBackendService& backendService) : _backendService(backendService) {}

  void AddExperience(int32_t count);
  /// One item of them.
  void AddSeasonPoints();

private:
  Network::IBackendService& _backendService;
};

}  // namespace Features::Debug
