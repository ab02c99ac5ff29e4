/*
 * Turns a number of seconds into a short text with the largest unit that is not zero and at most
 * the next one below it. The unit labels come from the localization keys in the config.
 */
#include "ui/notifications/TimersService.h"

#include "core/container/Service.h"

namespace Features::Timers {

TimersService::TimersService(const LocalizationService& localizationService, const TimersConfig& timersConfig)
    : _days(localizationService.Localize(timersConfig.DaysLocalizationKey)),
      _hours(localizationService.Localize(timersConfig.HoursLocalizationKey)),
      _minutes(localizationService.Localize(timersConfig.MinutesLocalizationKey)),
      _seconds(localizationService.Localize(timersConfig.SecondsLocalizationKey)) {}

std::string TimersService::GetTimerFormat(std::chrono::seconds timeSpan) const {
  int64_t total = timeSpan.count();
  // 183845 seconds split into 2 days, 3 hours, 4 minutes and 5 seconds, of which the days and
  // hours are shown.
  int64_t days = total / 86400, hours = total / 3600 % 24, minutes = total / 60 % 60, seconds = total % 60;
  // A zero second unit is dropped, and smaller ones are not used instead: 2 days and 5 minutes
  // give the days alone.
  if (days > 0)
    return hours > 0 ? fmt::format("{}{} {}{}", days, _days, hours, _hours) : fmt::format("{}{}", days, _days);
  if (hours > 0)
    return minutes > 0 ? fmt::format("{}{} {}{}", hours, _hours, minutes, _minutes)
                       : fmt::format("{}{}", hours, _hours);
  // Minutes keep their seconds even at zero, so 120 gives 2 minutes and 0 seconds.
  if (minutes > 0) return fmt::format("{}{} {}{}", minutes, _minutes, seconds, _seconds);
  return fmt::format("{}{}", seconds, _seconds);
}

}  // namespace Features::Timers

template struct Core::Service<Features::Timers::TimersService>;
