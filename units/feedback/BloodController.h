#pragma once
#include "core/pool/ComponentsPoolService.h"
#include "units/combat/DeathService.h"
#include "units/feedback/BloodDecal.h"

namespace Features::Death {

/// Blood effects for hits: a splash away from the attacker, and stains on the ground, limited in number at any one
/// spot. A death leaves a pool of blood.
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
  std::vector<Handle<BloodDecal>> _stains;  // those still visible
  Subscriptions _subscriptions;
};

}  // namespace Features::Death
