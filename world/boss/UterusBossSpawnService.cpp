/*
 * Spawns the boss under a fresh random id at its configured point and watches whether it is alive.
 * Its death shakes the camera and starts a task that raises a dissolve value on the boss's
 * renderers frame by frame.
 */
#include "world/boss/UterusBossSpawnService.h"

#include "core/container/Service.h"
#include "engine/base/Random.h"
#include "engine/tasks/Clock.h"
#include "shared/data/NetworkTypesExtensions.h"
#include "world/spawn/SpawnPoints.h"

namespace Features::Bosses {

using Network::AsEngineVector;

UterusBossSpawnService::UterusBossSpawnService(const UterusBossConfig& uterusBossConfig,
                                               const UterusSpawnConfig& uterusSpawnConfig,
                                               Units::UnitsService& unitsService,
                                               Player::CameraController& cameraController)
    : _unitsService(unitsService), _cameraController(cameraController) {
  const auto* point = World::FindSpawnPoint(uterusSpawnConfig, uterusBossConfig.SpawnPoint);
  if (!point) return;
  _bossUnitId = Units::UnitId(Random::Guid());
  unitsService.Spawn(_bossUnitId, uterusBossConfig.BossUnitType, AsEngineVector(point->Position),
                     AsEngineVector(point->Rotation), uterusBossConfig.BossAIType);
  unitsService.GetUnitView(_bossUnitId).Agent().AvoidancePriority = 0;  // everybody makes way
  // The stats are looked up by the new id, so this has to follow Spawn. A change back to alive
  // starts nothing.
  unitsService.GetRuntimeStats(_bossUnitId).Alive().OnChange().Subscribe(_subscriptions, [this](bool isAlive) {
    if (!isAlive) _tasks.Run(Dissolve());
  });
}

Task<> UterusBossSpawnService::Dissolve() {
  constexpr float Rate = 0.75f, Gone = 0.99f;  // approach rate per second; the fraction at which it is invisible
  static const PropertyId Property("_Dissolve");
  _cameraController.Shake(0.5f, 0.5f, 0.01f);
  // The view may be destroyed between two frames, so it is kept as a handle and tested after each
  // wait.
  Handle view = &_unitsService.GetUnitView(_bossUnitId);
  for (float fraction = 0; fraction < Gone;) {
    co_await NextFrame();
    if (!view) co_return;
    // Each frame covers a share of what is left, so the value nears 1 without reaching it, and the
    // loop needs the lower limit. The remainder shrinks roughly as e^(-0.75t), which takes about
    // 6.1 seconds to fall to 0.01.
    fraction = Lerp(fraction, 1, Clock::Delta() * Rate);
    for (const auto& part : view->DefaultRenderers()) part.Renderer->Values.SetFloat(Property, fraction);
  }
}

}  // namespace Features::Bosses

template struct Core::Service<Features::Bosses::UterusBossSpawnService>;
