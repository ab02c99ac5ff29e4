#pragma once
#include "shared/data/configs/ArenaConfigs.h"
#include "shared/rules/world/ArenaService.h"

namespace Features::Arena {

/// How hard this run of the arena is: its tier by the number of runs that the player has won, and the power of the
/// wave.
class ArenaModeService {
public:
  using ArenaGenerationConfig = Network::Shared::Configs::Generation::Arena::ArenaGenerationConfig;
  using ArenaGenerationConfigs = Network::Shared::Configs::Generation::Arena::ArenaGenerationConfigs;
  using ArenaService = Backend::Shared::Services::Arena::ArenaService;

  ArenaModeService(const ArenaService& arenaService, const ArenaGenerationConfigs& arenaGenerationConfigs);

  const ArenaGenerationConfig& Config() const { return _config; }
  int Power() const { return _power; }

private:
  const ArenaGenerationConfig& _config;
  int _power;
};

}  // namespace Features::Arena
