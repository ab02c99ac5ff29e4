/*
 * Turns the configuration of each boss ability into objects in the world. Fire and hands share
 * Fan, which spreads directions evenly: fire around the way the boss faces, hands around the
 * direction to the hero. Projectiles, hands and portals are then handed to their own services,
 * which drive them from there, so nothing is tracked here.
 */
#include "world/boss/UterusArts.h"

#include "core/container/Service.h"
#include "engine/scene/Template.h"
#include "shared/data/NetworkTypesExtensions.h"
#include "world/spawn/SpawnPoints.h"

namespace Features::Bosses {

using Network::Shared::Configs::AI::UterusFireballConfig;
using Network::Shared::Configs::AI::UterusFireWaveConfig;

namespace {

/// `count` rotations about the vertical axis, spread evenly over a sector (in degrees) centred straight ahead.
std::vector<Quaternion> Fan(int32_t count, float sector) {
  std::vector<Quaternion> turns;
  // Each rotation sits in the middle of its own slice, so the outermost ones stay half a step
  // inside the sector. Three over 180 degrees give a step of 60 and angles of -60, 0 and 60; four
  // give -67.5, -22.5, 22.5 and 67.5. A count of zero returns an empty list, and the infinite step
  // is not used.
  float step = sector / float(count);
  for (int32_t i = 0; i < count; i++) turns.push_back(FromEuler({0, step * (float(i) - float(count - 1) / 2), 0}));
  return turns;
}

}  // namespace

UterusArts::UterusArts(Player::ProjectilesController& projectilesController, UterusHandsService& uterusHandsService,
                       UterusPortalsService& uterusPortalsService,
                       const Player::HeroUnitSelectionService& heroUnitSelectionService,
                       const Core::ResourcesService& resourcesService, const UterusBossConfig& uterusBossConfig,
                       const UterusSpawnConfig& uterusSpawnConfig)
    : _projectilesController(projectilesController),
      _uterusHandsService(uterusHandsService),
      _uterusPortalsService(uterusPortalsService),
      _heroUnitSelectionService(heroUnitSelectionService),
      _resourcesService(resourcesService),
      _uterusBossConfig(uterusBossConfig),
      _uterusSpawnConfig(uterusSpawnConfig) {}

template <class TFire>
void UterusArts::ThrowFire(const Units::UnitInstance& boss, const TFire& fire) {
  constexpr float HalfCircle = 180, Height = 0.5f;
  const Transform& body = boss.View.GetTransform();
  // All projectiles start from this one point at the front edge of the body, half a unit up; only
  // their directions differ.
  Vector3 origin = body.Position() + Up * Height + body.Forward() * boss.View.Body().Radius();
  for (const Quaternion& turn : Fan(fire.FireballsCount, HalfCircle))
    _projectilesController.AddProjectile(
        boss.Id, fire.ProjectilePath,
        {.ImpactPath = fire.ImpactPath, .Damage = fire.Damage, .DamageType = Player::DamageType::Elemental}, origin,
        turn * body.Rotation(), fire.Speed, fire.MaxDistance);
}

// The template's body is visible only here, so other sources can link just the types instantiated
// below. A further fire config needs its own line.
template void UterusArts::ThrowFire(const Units::UnitInstance&, const UterusFireballConfig&);
template void UterusArts::ThrowFire(const Units::UnitInstance&, const UterusFireWaveConfig&);

void UterusArts::SendHands(const Units::UnitInstance& boss, const HandsConfig& hands) {
  const auto* model = _resourcesService.LoadResource<UterusHands>(hands.EffectPath.View());
  auto hero = _heroUnitSelectionService.Hero();
  if (!model || !hero) return;
  Vector3 position = boss.Position();
  // The direction is taken once, at launch, so the hands do not follow a hero who moves away
  // afterwards.
  Vector3 toHero = Normalize(hero->Position() - position);
  // An odd count sends one bundle straight at the hero. An even count straddles him: two over 90
  // degrees go 22.5 degrees to either side.
  for (const Quaternion& turn : Fan(hands.HandsCount, hands.SectorSize)) {
    UterusHands& sent =
        Instantiate(*model, {position + toHero * boss.View.Body().Radius(), turn * LookRotation(toHero)});
    _uterusHandsService.AddHands(boss.Id, sent, hands.HoldDuration, hands.Speed, hands.Damage);
  }
}

void UterusArts::OpenPortals(const PortalsConfig& portals, int32_t count, int32_t level) {
  const auto* point = World::FindSpawnPoint(_uterusSpawnConfig, _uterusBossConfig.PortalsSpawnPoint);
  // The level must match exactly; there is no fallback to a neighbouring one, and an unlisted
  // level opens no portals.
  auto found = std::ranges::find(portals.Levels, level, &UterusPortalsService::PortalLevel::Level);
  if (!point || found == portals.Levels.end()) return;
  for (int32_t i = 0; i < count; i++)
    _uterusPortalsService.AddPortalUnit(portals.PortalUnitId, *found, Network::AsEngineVector(point->Position),
                                        _uterusBossConfig.PortalsSpawnRadius);
}

}  // namespace Features::Bosses

template struct Core::Service<Features::Bosses::UterusArts>;
