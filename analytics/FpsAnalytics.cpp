/*
 * Counts frames into half-second samples and sends their mean after a minute of unbroken play.
 * Tick runs on every world update, and Begin resets the whole measurement.
 */
#include "analytics/FpsAnalytics.h"

#include <numeric>

#include "core/container/Service.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Clock.h"

namespace Features::Analytics {

namespace {
// A sample is frames divided by this period: 15 frames in 0.5 s give 30.
constexpr float FpsMeasurePeriod = 0.5f;
constexpr float FpsSendPeriod = 60;
}  // namespace

FpsAnalytics::FpsAnalytics(EngineWrappers::WorldUpdate& worldUpdate, Core::IAnalyticsService& analyticsService)
    : _analyticsService(analyticsService) {
  // 60 / 0.5 + 1 = 121 entries, enough for a minute without reallocating.
  _collectedFPS.reserve(size_t(FpsSendPeriod / FpsMeasurePeriod) + 1);
  Begin();
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &FpsAnalytics::Tick);
}

void FpsAnalytics::Tick() {
  // A pause also discards the samples gathered so far.
  if (_scene != Scenes::MainName() || Clock::Delta() == 0) return Begin();  // another scene, or paused
  const float now = Clock::RealTime();
  _fpsAccumulator++;
  // Sampling comes before sending, so the division below has at least one sample.
  if (now > _fpsNextMeasurePeriod) {
    _collectedFPS.push_back(int(float(std::exchange(_fpsAccumulator, 0)) / FpsMeasurePeriod));
    _fpsNextMeasurePeriod += FpsMeasurePeriod;
  }
  if (now > _fpsNextSendPeriod) {
    _fpsNextSendPeriod += FpsSendPeriod;
    _analyticsService.SendFPSEvent(std::accumulate(_collectedFPS.begin(), _collectedFPS.end(), 0) /
                                   int(_collectedFPS.size()));
    _collectedFPS.clear();
  }
}

void FpsAnalytics::Begin() {
  _scene = Scenes::MainName();
  _fpsAccumulator = 0;
  _fpsNextMeasurePeriod = Clock::RealTime() + FpsMeasurePeriod;
  _fpsNextSendPeriod = Clock::RealTime() + FpsSendPeriod;
  _collectedFPS.clear();
}

}  // namespace Features::Analytics

template struct Core::Service<Features::Analytics::FpsAnalytics>;
