#pragma once
#include "backend/IBackendService.h"

namespace Features::Debug {

/// Gives experience and season points.
class DebugExperience {
public:
  explicit DebugExperience(Network::IBackendService& backendService) : _backendService(backendService) {}

  void AddExperience(int32_t count);
  /// Gives one season point.
  void AddSeasonPoints();

private:
  Network::IBackendService& _backendService;
};

}  // namespace Features::Debug
