/*
 * Keeps track of which stage the boss fight is in and places the reward chest. The constructor
 * sorts the configured stages and listens to the boss's health; each change then selects a stage,
 * which the ability tasks read through `CurrentStage`.
 */
#include "world/boss/UterusStagesService.h"

#include "core/container/Service.h"
#include "shared/data/NetworkTypesExtensions.h"
#include "world/spawn/SpawnPoints.h"

namespace Features::Bosses {

using Network::AsEngineVector;

UterusStagesService::UterusStagesService(const UterusBossSpawnService& uterusBossSpawnService,
                                         const Units::UnitsService& unitsService,
                                         const UterusBossConfig& uterusBossConfig,
                                         const UterusSpawnConfig& uterusSpawnConfig,
                                         Chests::ChestsService& chestsService) {
  // These point into the config, which must therefore outlive this service.
  for (const UterusBossStage& stage : uterusBossConfig.Stages) _stages.push_back(&stage);
  if (_stages.empty()) throw std::runtime_error("the boss has no stages");
  std::ranges::stable_sort(_stages, {}, &UterusBossStage::Number);
  _currentStage = _stages.front();

  // Looked up just once, so the boss must have been spawned before this service is created, or the
  // first stage stays for good.
  if (auto boss = unitsService.TryGetUnit(uterusBossSpawnService.BossUnitId())) {
    Units::RuntimeStat& health = boss->RuntimeStats[Units::RuntimeStatId::Health];
    health.OnChange().Subscribe(_subscriptions, [this, &health](float) { OnHealthChanged(health.Share()); });
  }
  if (const auto* point = World::FindSpawnPoint(uterusSpawnConfig, uterusBossConfig.ChestSpawnPoint))
    chestsService.SpawnChest(uterusBossConfig.RewardChestType, AsEngineVector(point->Position),
                             FromEuler(AsEngineVector(point->Rotation)));
}

void UterusStagesService::OnHealthChanged(float fraction) {
  // Takes the first stage whose threshold lies below the health. With thresholds 0.7, 0.4 and 0, a
  // share of 0.5 skips the first and selects the second.
  auto stage = std::ranges::find_if(_stages, [&](auto* stage) { return stage->HealthFraction < fraction; });
  if (stage != _stages.end()) _currentStage = *stage;  // below every threshold, the current stage stays
}

}  // namespace Features::Bosses

template struct Core::Service<Features::Bosses::UterusStagesService>;
