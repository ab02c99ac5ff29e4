#pragma once
#include "core/analytics/IAnalyticsService.h"
#include "core/frame/WorldUpdate.h"

namespace Features::Analytics {

/// Reports the average frame rate once a minute. A report covers one scene only: the measurement restarts when the
/// scene changes.
class FpsAnalytics {
public:
  FpsAnalytics(EngineWrappers::WorldUpdate& worldUpdate, Core::IAnalyticsService& analyticsService);

private:
  void Tick();
  void Begin();

  Core::IAnalyticsService& _analyticsService;
  std::string _scene;
  int _fpsAccumulator = 0;  // frames since the last sample
  float _fpsNextMeasurePeriod = 0;
  float _fpsNextSendPeriod = 0;
  std::vector<int> _collectedFPS;  // since the last report
  Subscriptions _subscriptions;
};

}  // namespace Features::Analytics
