#pragma once
#include "core/frame/WorldUpdate.h"
#include "core/pool/ComponentsPoolService.h"
#include "units/combat/ProjectileBlockerService.h"
#include "units/registry/UnitsService.h"
#include "units/sound/SoundService.h"

namespace Features::Player {

using Network::Shared::Configs::Units::Attack::DamageType;
using Units::UnitId;

/// What a shot does where it strikes.
struct ShotImpact {
  Text ImpactPath = {};  // the effect that shows it
  Text SoundHitPath = {};
  float Damage = 0;
  Player::DamageType DamageType{};
  Text AOEEffectPath = {};
  Text MetaSkillId = {};  // of a skill's shot; none for a basic attack
};

/// Flies every arrow, bolt and fireball of the scene in a straight line until it strikes an enemy, an enemy's wall or
/// something solid, or has gone too far. Friends and neutrals are passed through.
class ProjectilesController {
public:
  ProjectilesController(EngineWrappers::WorldUpdate& worldUpdate, ComponentsPoolService& componentsPoolService,
                        const ProjectileBlockerService& projectileBlockerService,
                        const Teams::TeamsService& teamsService, const Units::UnitsService& unitsService,
                        Sounds::SoundService& soundService);

  /// A shot has struck a unit: the attacker, the target and what the shot does.
  Event<UnitId, UnitId, ShotImpact> OnProjectileDamage;

  /// Launches a shot. A view that is given flies from where it is; otherwise one comes from the pool.
  void AddProjectile(const UnitId& attackerId, const Text& projectilePath, ShotImpact impact, Vector3 position,
                     Quaternion rotation, float speed, float maxTraveledDistance,
                     ProjectileView* projectileView = nullptr);
  /// An immediate hit, without a flight. Without a target it only plays the effect.
  void AddProjectileImpact(Vector3 position, UnitId attackerId, UnitId targetId, const ShotImpact& impact);

private:
  struct Projectile {
    UnitId AttackerId;
    TeamId AttackerTeam;  // the attacker may be gone when the shot arrives
    Handle<ProjectileView> View;
    Text PoolKey;
    ShotImpact Impact;
    float Speed;
    float MaxTraveledDistance;
    float TraveledDistance = 0;
  };

  void OnUpdate();
  /// Advances a shot by one frame. Returns whether it is still flying.
  bool Fly(Projectile& projectile);
  bool Strike(const Projectile& projectile, const RaycastHit& hit);
  void ShowImpact(const ShotImpact& impact, Vector3 position);

  ComponentsPoolService& _componentsPoolService;
  const ProjectileBlockerService& _projectileBlockerService;
  const Teams::TeamsService& _teamsService;
  const Units::UnitsService& _unitsService;
  Sounds::SoundService& _soundService;
  std::vector<Projectile> _projectiles;
  uint32_t _layers;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
