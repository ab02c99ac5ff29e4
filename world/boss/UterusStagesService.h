#pragma once
#include "world/boss/UterusBossSpawnService.h"
#include "world/chests/ChestsService.h"

namespace Features::Bosses {

using Network::Shared::Configs::Uterus::UterusBossStage;

/// Knows how the boss fights now: the weaker it gets, the worse its ways; whoever heals it brings the earlier ones
/// back. Puts up the chest that rewards the fight, too.
class UterusStagesService {
public:
  /// Fails when the boss has no stages.
  UterusStagesService(const UterusBossSpawnService& uterusBossSpawnService, const Units::UnitsService& unitsService,
                      const UterusBossConfig& uterusBossConfig, const UterusSpawnConfig& uterusSpawnConfig,
                      Chests::ChestsService& chestsService);

  const UterusBossStage& CurrentStage() const { return *_currentStage; }

private:
  void OnHealthChanged(float fraction);

  std::vector<const UterusBossStage*> _stages;  // by their numbers
  const UterusBossStage* _currentStage;
  Subscriptions _subscriptions;
};

}  // namespace Features::Bosses
