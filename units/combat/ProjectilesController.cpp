/*
 * Moves all shots in flight once per frame and decides what they strike. OnUpdate hands each shot
 * to Fly, which advances it and casts a ray along its path; Strike then judges each collider
 * found. A shot that has ended gives its view back to the pool. Damage is not applied here but
 * announced through OnProjectileDamage.
 */
#include "units/combat/ProjectilesController.h"

#include "core/container/Service.h"
#include "core/pool/PoolExtensions.h"
#include "engine/base/Guard.h"
#include "engine/physics/Physics.h"
#include "engine/tasks/Clock.h"

namespace Features::Player {

using Teams::RelationType;

ProjectilesController::ProjectilesController(EngineWrappers::WorldUpdate& worldUpdate,
                                             ComponentsPoolService& componentsPoolService,
                                             const ProjectileBlockerService& projectileBlockerService,
                                             const Teams::TeamsService& teamsService,
                                             const Units::UnitsService& unitsService,
                                             Sounds::SoundService& soundService)
    : _componentsPoolService(componentsPoolService),
      _projectileBlockerService(projectileBlockerService),
      _teamsService(teamsService),
      _unitsService(unitsService),
      _soundService(soundService),
      _layers(Layers::Mask({"Default", "Unit", "ProjectileBlocker"})) {
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &ProjectilesController::OnUpdate);
}

void ProjectilesController::AddProjectile(const UnitId& attackerId, const Text& projectilePath, ShotImpact impact,
                                          Vector3 position, Quaternion rotation, float speed, float maxTraveledDistance,
                                          ProjectileView* projectileView) {
  // The position and rotation are used just for a pooled view. A view passed in goes to the pool
  // under the same path when its flight ends.
  if (!projectileView) projectileView = &_componentsPoolService.Pop<ProjectileView>(projectilePath, position, rotation);
  // The team is stored at launch, because Strike needs it even after the attacker has despawned.
  _projectiles.push_back({attackerId, _unitsService.GetInfo(attackerId).TeamId, *projectileView, projectilePath,
                          std::move(impact), speed, maxTraveledDistance});
}

void ProjectilesController::AddProjectileImpact(Vector3 position, UnitId attackerId, UnitId targetId,
                                                const ShotImpact& impact) {
  // The hit is announced before its effect and sound are played.
  if (!targetId.IsNoneOrEmpty()) OnProjectileDamage.Raise(attackerId, targetId, impact);
  ShowImpact(impact, position);
}

void ProjectilesController::OnUpdate() {
  // Iterate backwards, so that shots launched by a hit start in the next frame. They may also reallocate the list.
  for (size_t i = _projectiles.size(); i-- > 0;) {
    // The shot is moved out of the list while it flies, so the references that Fly and Strike hold
    // survive a reallocation.
    Projectile projectile = std::move(_projectiles[i]);
    // Starts as false, so a shot whose flight is cut short by an exception is not kept.
    bool flies = false;
    Guard("Flight of a projectile", [&] { flies = projectile.View && Fly(projectile); });
    if (!flies) {
      // A view that was destroyed during the flight can't go back to the pool; its entry is just
      // erased.
      if (projectile.View) _componentsPoolService.Push(projectile.PoolKey, *projectile.View);
      _projectiles.erase(_projectiles.begin() + std::ptrdiff_t(i));
    } else {
      _projectiles[i] = std::move(projectile);
    }
  }
}

bool ProjectilesController::Fly(Projectile& projectile) {
  constexpr float Behind = 0.1f, Ahead = 0.5f, Inside = 0.01f;
  Transform& view = projectile.View->GetTransform();
  Vector3 direction = view.Forward(), before = view.Position();
  float step = projectile.Speed * Clock::Delta();
  view.SetPosition(before + direction * step);
  projectile.TraveledDistance += step;
  // A shot that reaches its range ends without a ray or an impact.
  if (projectile.TraveledDistance >= projectile.MaxTraveledDistance) return false;

  // A collider that lets the shot pass may have one right behind it that doesn't.
  Vector3 from = before - direction * Behind;
  // The ray starts 0.1 behind the old position and ends 0.5 ahead of the new one. At speed 20 and
  // a frame of 0.05 seconds, the step is 1 and the ray 1.6 long.
  float length = step + Behind + Ahead;
  while (auto hit = Physics::Raycast(from, direction, length, _layers)) {
    if (Strike(projectile, *hit)) return false;
    // Restarts just past the surface and shortens the ray by the same distance, so its end stays
    // put. After a hit at 0.4, the ray of 1.6 has 1.19 left.
    from = hit->Point + direction * Inside;
    length -= hit->Distance + Inside;
  }
  return true;
}

// Returns whether the shot ends here. False lets it pass through walls and units that are not its
// enemies, and through views that belong to no unit.
bool ProjectilesController::Strike(const Projectile& projectile, const RaycastHit& hit) {
  constexpr float Outside = 0.1f;  // from a surface, so that the effect is not half inside
  auto isEnemy = [&](TeamId team) {
    return _teamsService.GetRelationType(team, projectile.AttackerTeam) == RelationType::Enemy;
  };
  if (auto* blocker = hit.Struck->GetObject().Find<ProjectileBlockerView>()) {
    if (!isEnemy(_projectileBlockerService.GetBlockerTeam(*blocker))) return false;
    PlayAndPushEffect(_componentsPoolService, "Prefabs/Effects/ShotBlocked", hit.Point, NoRotation);
  } else if (auto* view = hit.Struck->GetObject().Find<Units::UnitReferenceContainer>()) {
    UnitId unitId = _unitsService.GetViewOwnerUnitId(*view);
    if (unitId.IsNone() || !isEnemy(_unitsService.GetInfo(unitId).TeamId)) return false;
    // Without its attacker the shot deals no damage, but it still ends here and shows its impact.
    if (_unitsService.GetUnitSpawned(projectile.AttackerId))
      OnProjectileDamage.Raise(projectile.AttackerId, unitId, projectile.Impact);
  } else {
    // Anything that is neither a wall nor a unit stops the shot, with the impact where the view is
    // now.
    ShowImpact(projectile.Impact, projectile.View->GetTransform().Position());
    return true;
  }
  ShowImpact(projectile.Impact, hit.Point + hit.Normal * Outside);
  return true;
}

// Either path may be empty, which leaves out that part.
void ProjectilesController::ShowImpact(const ShotImpact& impact, Vector3 position) {
  if (!impact.SoundHitPath.IsNoneOrEmpty()) _soundService.PlaySound(impact.SoundHitPath, position);
  if (!impact.ImpactPath.IsNoneOrEmpty())
    PlayAndPushEffect(_componentsPoolService, impact.ImpactPath, position, NoRotation);
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::ProjectilesController>;
