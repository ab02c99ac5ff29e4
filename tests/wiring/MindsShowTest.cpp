/*
 * Stages short scenes on the field and checks by what can be seen in them that each mind does its
 * deed, that a broken-off leap leaves nothing behind, and that each aura marks one side and spares
 * the other. A scene begins with ClearField, then spawns its units at fixed places and hands a
 * condition to Film or RunUntil, which must come true within the given time. The conditions read
 * the state of the units, such as health, buffs, distance and attached effects.
 */
#include "FieldShow.h"
#include "skills/buffs/BuffsService.h"
#include "skills/buffs/FreezeBuff.h"

namespace Wiring {
namespace {

/// Each kind of mind and each aura.
class MindsShowTest : public FieldShow {};

TEST_F(MindsShowTest, EachMindDoesWhatItIsKnownFor) {
  ClearField();
  Spawn("archer", "SkeletonArcher", {0, 0, 2}, "Ranged");
  // The flag remembers the flight: the archer starts at 2 along z, counts as fled once he is
  // beyond 3.5, and need not still be that far off when the hero is found hurt.
  bool hasFled = false;
  EXPECT_TRUE(Film("mind-archer", 5, [&] {
    hasFled = hasFled || DistanceToHero("archer") > 3.5f;
    return hasFled && IsHurt("Hero");
  })) << "flees, and shoots again";

  ClearField();
  SpawnDead("left", "Imp", {-1.5f, 0, 2});
  SpawnDead("right", "Imp", {1.5f, 0, 2});
  Spawn("shaman", "ImpShaman", {0, 0, 5}, "ImpShaman");
  EXPECT_TRUE(Film("mind-shaman", 5, [&] { return Units().GetRuntimeStats("left").Alive().Value(); })) << "raises imps";

  ClearField();
  Spawn("warlock", "Warlock", {0, 0, 4}, "Warlock");
  EXPECT_TRUE(Film("mind-warlock", 4, [&] {
    return Get<Player::Skills::Buffs::BuffsService>().HasBuff<Player::Skills::Buffs::FreezeBuff>("Hero");
  })) << "freezes";

  ClearField();
  Spawn("wolf", "DemonWolf", {0, 0, 4.4f}, "DemonWolf");
  EXPECT_TRUE(Film("mind-wolf", 2.4f, [&] { return IsHurt("Hero"); })) << "leaps and bites";

  ClearField();
  Text healer = Get<PracticeFight::MercenariesService>().AddMercenary("bell_novice", nullptr);
  Apply(AddMercenaryToTeamOperation{healer, 0});
  // From 0.4 of the maximum to above 0.5 takes healing of more than a tenth of it. At full health
  // the condition would hold at once and show nothing.
  Health("Hero").Set(0.4f * Health("Hero").MaxValue());
  EXPECT_TRUE(Film("mind-follower", 4, [&] { return Health("Hero").Value() > 0.5f * Health("Hero").MaxValue(); }))
      << "heals";
}

TEST_F(MindsShowTest, NothingIsLeftOfALeapWhenTheSceneChanges) {
  ClearField();
  Spawn("wolf", "DemonWolf", Hero().Position() + Vector3(0, 0, 4.4f), "DemonWolf");
  // The wolf starts 4.4 away, so a distance below 4 means that it is on its way, and the scene is
  // changed in the middle of that.
  ASSERT_TRUE(RunUntil([&] { return DistanceToHero("wolf") < 4; }, 3)) << "it does not leap";
  _game->SwitchContext(Core::ContextType::Hub, {});
  Run(0.1f);
  ASSERT_TRUE(RunUntil([this] { return IsHeroThere(); }));
  Run(2);
  EXPECT_FALSE(Units().GetUnitSpawned("wolf"));
  EXPECT_FALSE(IsHurt("Hero"));
  Scenes::VisitRoots([](SceneObject& root) {
    for (auto* effect : root.FindAllInChildren<EffectReferenceContainer>()) ADD_FAILURE() << effect->GetObject().Name();
    return false;
  });
}

/// A skeleton and a man of the hero's side walk past each carrier: the aura touches the one of them that it is meant
/// for, and lets him go.
TEST_F(MindsShowTest, EachAuraShowsWhomItTouches) {
  struct Show {
    const char* Carrier;
    // The id of a unit spawned below, as the carrier sees it: "friend" is the skeleton, "enemy"
    // the footman.
    const char* Touched;
  };
  auto signs = [&](const Units::UnitId& unitId) {
    return Units().GetUnitView(unitId).GetObject().FindAllInChildren<EffectReferenceContainer>().size();
  };
  for (const Show& aura : {Show{"ImpShaman", "friend"},
                           {"SkeletonArcher", "friend"},
                           {"BoneCaptain", "friend"},
                           {"DemonWolf", "friend"},
                           {"Wraith", "enemy"},
                           {"Cutthroat", "enemy"},
                           {"Brute", "enemy"},
                           {"Warlock", "enemy"}}) {
    SCOPED_TRACE(aura.Carrier);
    ClearField();
    Units().GetUnitView("Hero").Agent().Warp({0, 0, -1.5f});
    Spawn("carrier", aura.Carrier, {0, 0, 3});
    Spawn("friend", "Skeleton", {-5, 0, 2});
    Spawn("enemy", "Footman", {-5, 0, 1});
    Run(0.5f);
    for (const char* id : {"friend", "enemy"}) {
      auto& view = Units().GetUnitView(id);
      // From x = -5 to x = 5, past the carrier at x = 0: the friend passes it at a distance of 1,
      // the enemy at 2, and both walk on beyond it.
      view.Agent().SetDestination(view.GetTransform().Position() + Vector3(10, 0, 0));
      view.AnimatorProxy().SetBool(view.AnimatorProxy().GetPropertyId("Walking"), true);
    }
    const char* other = aura.Touched == std::string_view("enemy") ? "friend" : "enemy";
    EXPECT_TRUE(Film(fmt::format("aura-{}", aura.Carrier), 4, [&] {
      for (const char* id : {"friend", "enemy"})
        Units().GetUnitView(id).Agent().Speed = Units().GetStats(id)[Units::StatId::MoveSpeed].Value();
      // Asked each time the condition is, so the other one must stay free of signs during the
      // whole film and not just at its end.
      EXPECT_EQ(signs(other), 0u);
      return signs(aura.Touched) > 0;
    }));
    EXPECT_TRUE(RunUntil([&] { return signs(aura.Touched) == 0; }, 10)) << "he is never free again";
  }
}

}  // namespace
}  // namespace Wiring
