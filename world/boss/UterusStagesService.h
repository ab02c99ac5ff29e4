#pragma once
#include "world/boss/UterusBossSpawnService.h"
#include "world/chests/ChestsService.h"

namespace Features::Bosses {

using Network::Shared::Configs::Uterus::UterusBossStage;

/// Selects the boss's stage from its health: stages get harder as health drops, and healing returns to earlier ones.
/// Also spawns the fight's reward chest.
class UterusStagesService {
public:
  /// Throws when the boss has no stages.
  UterusStagesService(const UterusBossSpawnService& uterusBossSpawnService, const Units::UnitsService& unitsService,
                      const UterusBossConfig& uterusBossConfig, const UterusSpawnConfig& uterusSpawnConfig,
                      Chests::ChestsService& chestsService);

  const UterusBossStage& CurrentStage() const { return *_currentStage; }

private:
  void OnHealthChanged(float fraction);

  std::vector<const UterusBossStage*> _stages;  // sorted by number
  const UterusBossStage* _currentStage;
  Subscriptions _subscriptions;
};

}  // namespace Features::Bosses
