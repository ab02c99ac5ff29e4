#pragma once
#include "core/pool/ComponentsPoolService.h"
#include "units/combat/DeathService.h"
#include "units/feedback/BloodDecal.h"

namespace Features::Death {

/// Lets wounds bleed: a splash away from the attacker, and stains on the ground, of which no place gets too many. Who
/// dies leaves a pool.
class BloodController {
public:
  BloodController(Player::AttackController& attackController, DeathService& deathService,
                  const Units::UnitsService& unitsService, ComponentsPoolService& componentsPoolService);

private:
  void OnUnitDamaged(const Player::Wound& wound);
  void OnUnitDied(const Kill& kill);
  void Splash(const Units::UnitReferenceContainer& target, Vector3 direction);
  void Stain(Vector3 position, Vector3 direction);
  int CountStainsAround(Vector3 position);
  BloodDecal& PlayDecal(const std::string& path, Vector3 position, float yaw);
  static Task<> PlayAndPush(ComponentsPoolService& pool, std::string path, Handle<BloodDecal> decal, float yaw);

  const Units::UnitsService& _unitsService;
  ComponentsPoolService& _componentsPoolService;
  std::vector<Handle<BloodDecal>> _stains;  // that are still to be seen
  Subscriptions _subscriptions;
};

}  // namespace Features::Death
