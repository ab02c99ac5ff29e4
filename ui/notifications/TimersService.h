#pragma once
#include <chrono>

#include "core/localization/LocalizationService.h"
#include "shared/data/configs/InterfaceConfigs.h"

namespace Features::Timers {

/// Formats a remaining time, in two units at most: "2d 4h".
class TimersService {
public:
  using TimersConfig = Network::Shared::Configs::Timers::TimersConfig;

  TimersService(const LocalizationService& localizationService, const TimersConfig& timersConfig);

  std::string GetTimerFormat(std::chrono::seconds timeSpan) const;

private:
  Text _days;
  Text _hours;
  Text _minutes;
  Text _seconds;
};

}  // namespace Features::Timers
