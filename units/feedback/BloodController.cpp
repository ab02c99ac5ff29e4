/*
 * Answers damage and death events with blood effects taken from a pool. A physical hit gives a
 * splash and, unless the spot is already full of stains, a stain on the ground; a death with a
 * killer gives a larger decal. Each effect goes back to the pool under the path it was taken with.
 * The list of stains holds handles only, and CountStainsAround clears it of finished ones before
 * it counts.
 */
#include "units/feedback/BloodController.h"

#include "core/container/Service.h"
#include "core/pool/PoolExtensions.h"
#include "engine/base/Random.h"

namespace Features::Death {

namespace {

const std::array<std::string, 5> BloodPaths{"Prefabs/Effects/Blood1", "Prefabs/Effects/Blood2",
                                            "Prefabs/Effects/Blood3", "Prefabs/Effects/Blood4",
                                            "Prefabs/Effects/Blood5"};
const std::array<std::string, 3> DecalPaths{"Prefabs/Effects/BloodDecal1", "Prefabs/Effects/BloodDecal2",
                                            "Prefabs/Effects/BloodDecal3"};
const std::string DeathDecalPath = "Prefabs/Effects/BloodDecalDeath";

// The index relies on an exclusive upper bound: five paths give 0 to 4. The list must not be
// empty.
const std::string& PickOne(std::span<const std::string> paths) {
  return paths[size_t(Random::Range(0, int(paths.size())))];
}

}  // namespace

BloodController::BloodController(Player::AttackController& attackController, DeathService& deathService,
                                 const Units::UnitsService& unitsService, ComponentsPoolService& componentsPoolService)
    : _unitsService(unitsService), _componentsPoolService(componentsPoolService) {
  constexpr int Prepared = 10;
  attackController.UnitDamaged.Subscribe(_subscriptions, this, &BloodController::OnUnitDamaged);
  deathService.UnitDied.Subscribe(_subscriptions, this, &BloodController::OnUnitDied);
  for (const std::string& path : BloodPaths)
    componentsPoolService.Prewarm<Core::EffectReferenceContainer>(path, Prepared);
  for (const std::string& path : DecalPaths) componentsPoolService.Prewarm<BloodDecal>(path, Prepared);
}

void BloodController::OnUnitDamaged(const Player::Wound& wound) {
  constexpr int DecalLimit = 10;
  if (wound.Type != Player::DamageType::Physical) return;
  auto target = _unitsService.TryGetUnit(wound.Target);
  if (!target) return;
  const Transform& place = target->View.GetTransform();
  auto attacker = _unitsService.TryGetUnit(wound.Attacker);
  // Points from the attacker to the target, so blood flies on in the direction of the blow: an
  // attacker at x = 0 and a target at x = 3 give +3. If the attacker is gone, it flies out behind
  // the target.
  Vector3 direction = attacker ? place.Position() - attacker->Position() : -place.Forward();
  // With nine stains nearby a tenth is added; from ten on there is only the splash.
  if (CountStainsAround(place.Position()) < DecalLimit) Stain(place.Position(), direction);
  Splash(target->View, direction);
}

void BloodController::Splash(const Units::UnitReferenceContainer& target, Vector3 direction) {
  const std::string& path = PickOne(BloodPaths);
  auto& effect = _componentsPoolService.Pop<Core::EffectReferenceContainer>(
      path, target.HitEffectAttachPoint().Position(), NoRotation);
  effect.GetTransform().SetForward(OnGround(direction));
  float height = target.DefaultRenderersBounds().Size().y;
  // A target up to 1.5 high keeps scale 1, one of 2 gets 1.25, and from 2.5 on it stays at 1.5.
  effect.GetTransform().SetLocalScale(Vector3(1 + 0.5f * Clamp01(height - 1.5f)));  // tall ones bleed more
  PlayAndPushEffect(_componentsPoolService, path, effect);
}

void BloodController::Stain(Vector3 position, Vector3 direction) {
  constexpr float Spread = 30;
  // The stain follows the blow, give or take 30 degrees: a blow towards 90 leaves it between 60
  // and 120. It starts one unit up because the decal projects onto the ground below.
  float yaw = ToEuler(LookRotation(direction)).y + Random::Range(-Spread, Spread);
  _stains.emplace_back(PlayDecal(PickOne(DecalPaths), position + Up, yaw));
}

int BloodController::CountStainsAround(Vector3 position) {
  constexpr float Radius = 2;
  // This has to happen before Stain takes a decal from the pool. Otherwise a reused decal would be
  // in the list twice and count double.
  std::erase_if(_stains, [](const auto& stain) { return !stain || !stain->GetObject().IsActive(); });
  return int(std::ranges::count_if(
      _stains, [&](const auto& stain) { return glm::distance(stain->GetTransform().Position(), position) < Radius; }));
}

// Death decals are not added to the stains, so they don't use up the limit for hits.
void BloodController::OnUnitDied(const Kill& kill) {
  constexpr float Ahead = 1.5f;  // where the body falls
  auto unit = _unitsService.TryGetUnit(kill.Unit);
  if (kill.Killer.IsNoneOrEmpty() || !unit) return;
  const Transform& place = unit->View.GetTransform();
  PlayDecal(DeathDecalPath, place.Position() + place.Forward() * Ahead + Up, float(Random::Range(0, 360)));
}

BloodDecal& BloodController::PlayDecal(const std::string& path, Vector3 position, float yaw) {
  auto& decal = _componentsPoolService.Pop<BloodDecal>(path, position, NoRotation);
  // The task belongs to the decal and ends with it. The path is copied into the coroutine, which
  // outlives this call.
  decal.TasksWhileAlive().Run(PlayAndPush(_componentsPoolService, path, decal, yaw));
  return decal;
}

/// Runs as a task of the decal. One that is destroyed with its scene is not pooled.
Task<> BloodController::PlayAndPush(ComponentsPoolService& pool, std::string path, Handle<BloodDecal> decal,
                                    float yaw) {
  // Pushing earlier would hand out a decal that is still visible.
  co_await decal->Play(yaw);
  pool.Push(path, *decal);
}

}  // namespace Features::Death

template struct Core::Service<Features::Death::BloodController>;
