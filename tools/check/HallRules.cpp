/*
 * Compares the boss's configuration with the geometry of the hall she fights in. CheckBossHall is
 * the way in: it examines the hands first, since they need no hall, then loads the hall's template
 * and tests the meshes under its "Solid" node. From the whole template it builds one NavMesh,
 * which the checks of the boss's and the portals' places share. Spawn points are found by the ids
 * that the boss's configuration names, and each finding is added to the caller's problems as text.
 */
#include "engine/navigation/NavSurface.h"
#include "engine/physics/SphereCollider.h"
#include "engine/scene/MeshFilter.h"
#include "engine/scene/Template.h"
#include "Loading.h"
#include "Rules.h"
#include "shared/data/configs/AIConfigs.h"
#include "shared/data/configs/BossConfigs.h"
#include "shared/data/configs/SpawnConfigs.h"
#include "shared/data/configs/UnitsConfigs.h"
#include "shared/data/NetworkTypesExtensions.h"
#include "shared/rules/Lookup.h"
#include "units/registry/UnitReferenceContainer.h"
#include "world/boss/UterusHands.h"

namespace ContentCheck {

using namespace Network::Shared::Configs;
using Backend::Shared::Services::Find;
using Features::Units::UnitReferenceContainer;

namespace {

constexpr std::string_view Hall = "Lands/Maw";
constexpr const char* Places = "UterusSpawnConfig";

/// Hands crawl up to the first thing in their way, and the camera looks in from the south.
void CheckWalls(const Transform& solid, Problems& problems) {
  // Free is measured from the hall's origin in the x-z plane, so height doesn't matter: a point at
  // x 9, z 8 is about 12.04 away and passes. NearEdge is the z up to which the near wall may rise.
  constexpr float Free = 12, NearEdge = -14;
  bool isFree = true, isOpen = true;
  for (const Transform* part : solid.Children()) {
    const auto* filter = part->GetObject().Find<MeshFilter>();
    if (!filter || part->GetObject().Name().starts_with("Ground")) continue;
    // Points are taken in the mesh's own coordinates, without the part's transform, so the limits
    // hold for parts modelled around the hall's origin.
    for (Vector3 point : filter->GetMesh()->Data().Positions) {
      isFree &= glm::length(Vector2(point.x, point.z)) > Free;
      // A point fails only if it is both at or beyond the near edge and at least 1.2 high: z -15
      // with y 1 passes, z -15 with y 2 does not.
      isOpen &= point.z > NearEdge || point.y < 1.2f;
    }
  }
  Expect(problems, isFree, "{}: hands would end at what stands in the middle", Hall);
  Expect(problems, isOpen, "{}: the near wall hides the hero", Hall);
}

/// The boss neither walks nor turns. Nobody may get behind her back, her chest lies within her reach, and no step aside
/// leads out of the fight.
void CheckBossPlaces(const Content& content, const NavMesh& ground, Problems& problems) {
  const auto& config = content.Get<Uterus::UterusBossConfig>();
  const auto& points = content.Get<Uterus::UterusSpawnConfig>().SpawnPoints;
  const auto* boss = Find(points, &Spawn::SpawnPoint::Id, config.SpawnPoint);
  const auto* type = Find(content.Get<Units::UnitsConfig>().Data, &Units::UnitData::UnitType, config.BossUnitType);
  const auto* view = type ? Load<UnitReferenceContainer>(type->Model.View(), Places, problems) : nullptr;
  if (!boss || !view) return;
  Vector3 position = Network::AsEngineVector(boss->Position);
  Vector3 forward = FromEuler(Network::AsEngineVector(boss->Rotation)) * Forward;

  // The probe lies one metre behind the body's surface. With a radius of 2 it is 3 from the
  // centre, and ground within 0.5 of it counts as room.
  Expect(problems, !ground.Nearest(position - forward * (view->Body().Radius() + 1), 0.5f),
         "{}: there is room behind the boss", Places);
  for (const auto& attack : type->Attacks)
    if (auto* blow = dynamic_cast<const Units::Attack::MeleeAttackInfoData*>(attack.get())) {
      // MaxAngle opens to both sides of the boss's forward direction, so the loop walks the arc
      // that the blow leaves out: 120 tests 120, 125 and so on up to 235. One spot with ground is
      // enough for a problem. From 180 on nothing is left out and the loop doesn't run.
      bool isSafe = false;
      for (float angle = blow->MaxAngle; angle < 360 - blow->MaxAngle; angle += 5) {
        Vector3 beside = FromEuler({0, angle, 0}) * forward * (view->Body().Radius() + 0.5f);
        isSafe |= ground.Nearest(position + beside, 0.2f).has_value();
      }
      Expect(problems, !isSafe, "{}: the boss doesn't strike everybody who stands beside it", Places);
    }
  auto range = type->Stats.find(Stats::StatId::AttackRange);
  // Without an AttackRange among the stats, the reach is the radius of the body alone.
  float reach = view->Body().Radius() + (range == type->Stats.end() ? 0 : range->second);
  if (const auto* chest = Find(points, &Spawn::SpawnPoint::Id, config.ChestSpawnPoint)) {
    Vector3 way = Network::AsEngineVector(chest->Position) - position;
    // The way isn't normalised, so the second condition is a distance too: the chest may lie up to
    // half a metre behind the boss's centre, but no further.
    Expect(problems, glm::length(way) <= reach && glm::dot(way, forward) > -0.5f, "{}: the boss can't reach the chest",
           Places);
  }
  constexpr float Charge = 6, ExitRadius = 2;  // a charge at the boss ends this far behind her
  if (const auto* exit = Find(points, &Spawn::SpawnPoint::Id, config.ExitSpawnPoint)) {
    float distance = glm::distance(Network::AsEngineVector(exit->Position), position);
    Expect(problems, distance > Charge + ExitRadius, "{}: whoever fights the boss stands in the way out", Places);
  }
}

/// Portals open at a random place around their point, and only where there is ground.
void CheckPortalPlaces(const Content& content, const NavMesh& ground, Problems& problems) {
  constexpr float Beside = 1;  // the ground may be this many metres from the random position
  const auto& config = content.Get<Uterus::UterusBossConfig>();
  const auto* point =
      Find(content.Get<Uterus::UterusSpawnConfig>().SpawnPoints, &Spawn::SpawnPoint::Id, config.PortalsSpawnPoint);
  if (!point) return;
  bool hasGround = true;
  // Rings shrink from the full radius by one metre, each probed in 24 directions: a radius of 3.5
  // gives rings at 3.5, 2.5, 1.5 and 0.5. A single probe without ground fails the whole area.
  for (float distance = config.PortalsSpawnRadius; distance > 0; distance -= Beside)
    for (float angle = 0; angle < 360; angle += 15) {
      Vector3 place = Network::AsEngineVector(point->Position) + FromEuler({0, angle, 0}) * Forward * distance;
      hasGround &= ground.Nearest(place, Beside).has_value();
    }
  Expect(problems, hasGround, "{}: around {} there is no ground for portals", Places, point->Id);
}

/// Hands begin on the surface of the boss's own body, and the first unit that they touch uses them up.
void CheckHands(const Content& content, Problems& problems) {
  constexpr float Ahead = 1;
  for (const auto& mind : content.Get<AI::AIConfig>().Data)
    if (auto* arts = dynamic_cast<const AI::UterusAIConfig*>(mind.get())) {
      const Text& path = arts->Hands.EffectPath;
      const auto* hands = Load<Features::Bosses::UterusHands>(path.View(), "AIConfig", problems);
      if (!hands) continue;
      const auto* trigger = hands->TriggerTracker().GetObject().Find<SphereCollider>();
      // A centre at least one radius ahead keeps the sphere from reaching back behind the hand's
      // origin. A radius of 1.5 needs z 1.5, while one of 0.4 still needs z 1. A missing sphere
      // counts as a problem as well.
      Expect(problems, trigger && trigger->Center().z >= std::max(Ahead, trigger->Radius()),
             "{}: the boss would catch itself", path);
    }
}

}  // namespace

void CheckBossHall(const Content& content, Problems& problems) {
  CheckHands(content, problems);
  const auto* hall = Load<ObjectTemplate>(Hall, "the boss level", problems);
  const Transform* solid = hall ? hall->Root().GetTransform().Find("Solid") : nullptr;
  if (!solid) return;
  CheckWalls(*solid, problems);
  // The ground comes from the root, not from "Solid" alone, so the other parts of the hall count
  // too.
  NavMesh ground(NavSurface::TrianglesOf(hall->Root().GetTransform()), {});
  CheckBossPlaces(content, ground, problems);
  CheckPortalPlaces(content, ground, problems);
}

}  // namespace ContentCheck
