#pragma once
#include "engine/base/Record.h"
#include "shared/data/Enumerations.h"

namespace Features::Leveling {

/// The hero's free and spent stat points. No scene or service uses this record: the profile stores these values.
struct StatsDistributionSaveData {
  int32_t FreeStatsDistributionPoints = 0;
  std::map<Network::Shared::Configs::Stats::StatId, int32_t> DistributedPoints;

  RECORD(FreeStatsDistributionPoints, DistributedPoints)
};

}  // namespace Features::Leveling
