#include "world/arena/ArenaModeService.h"

#include "core/container/Service.h"

namespace Features::Arena {

namespace {

using Config = ArenaModeService::ArenaGenerationConfig;

/// The tier of this very number, or the highest below it. A run below all tiers takes the lowest.
const Config& ChooseTier(const List<Config>& tiers, int number) {
  const Config* chosen = nullptr;
  for (const Config& tier : tiers) {
    if (tier.Number == number) return tier;
    if (tier.Number < number && (!chosen || tier.Number >= chosen->Number)) chosen = &tier;
  }
  if (chosen) return *chosen;
  if (tiers.empty()) throw std::runtime_error("the arena has no tiers");
  return *std::ranges::min_element(tiers, {}, &Config::Number);
}

}  // namespace

ArenaModeService::ArenaModeService(const ArenaService& arenaService,
                                   const ArenaGenerationConfigs& arenaGenerationConfigs)
    : _config(ChooseTier(arenaGenerationConfigs.Configs, arenaService.CurrentArena() + 1)) {
  int runsBeyond = std::max(arenaService.CurrentArena() + 1 - _config.Number, 0);
  _power = _config.ResultPower + _config.NextResultPowerBonus * runsBeyond;
}

}  // namespace Features::Arena

template struct Core::Service<Features::Arena::ArenaModeService>;
