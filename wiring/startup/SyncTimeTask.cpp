#include "wiring/startup/SyncTimeTask.h"

#include <fmt/chrono.h>

#include "core/container/Service.h"
#include "engine/base/Log.h"
#include "engine/tasks/Clock.h"

namespace Wiring {

using namespace Engine;
using namespace Backend::Shared;

namespace {

std::tm AsCalendar(DateTime time) {
  return fmt::gmtime((time.Ticks - DateTime::TicksUntil1970) / DateTime::TicksPerSecond);
}

}  // namespace

void SyncTimeTask::Run() {
  uint32_t start = Clock::Milliseconds();
  _backendService.SendRequest<Response::SyncTimeResponse>(
      Request::SyncTimeRequest(), _subscriptions,
      [=, this](const auto& response, Response::ResponseCode code, const Text& error) {
        if (code != Response::ResponseCode::Success) {
          Log::Error("time sync failed! error: {}", error);
          return TaskRefused.Raise();
        }
        constexpr int64_t TicksPerMillisecond = DateTime::TicksPerSecond / 1000;
        constexpr uint32_t LongestWay = 5000;  // ms; a slower request was probably retried, so measure again
        uint32_t now = Clock::Milliseconds();
        if (now - start > LongestWay && !std::exchange(_hasWaited, true)) return Run();
        // Assume that the response took half of the round trip.
        DateTime time{response.Ticks + (now - start) * TicksPerMillisecond / 2};
        _backendService.SetupServerTime(now, time);
        Log::Info("time sync complete! current server time is {:%F %T} utc!", AsCalendar(time));
        OnComplete();
      });
}

}  // namespace Wiring

template struct Core::Service<Wiring::SyncTimeTask>;
