#include "FieldShow.h"
#include "skills/buffs/BuffsService.h"
#include "skills/buffs/FreezeBuff.h"
#include "skills/casting/PlayerSkillsService.h"

namespace Wiring {
namespace {

/// Each kind of AI and each aura.
class MindsShowTest : public FieldShow {};

TEST_F(MindsShowTest, EachMindDoesWhatItIsKnownFor) {
  ClearField();
  Spawn("archer", "SkeletonArcher", {1.9f, 0, -0.1f}, "Ranged");
  float farthest = 0;
  EXPECT_TRUE(Film("mind-archer", 4.8f, [&] {
    farthest = std::max(farthest, DistanceToHero("archer"));
    return DistanceToHero("archer") < farthest - 1.5f && IsHurt("Hero");
  })) << "flees, comes back and shoots";

  ClearField();
  SpawnDead("left", "Imp", {1.4f, 0, 1.6f});
  SpawnDead("right", "Imp", {2.8f, 0, -0.5f});
  Run(1.5f);
  Spawn("shaman", "ImpShaman", {4.5f, 0, 1.4f}, "ImpShaman");
  EXPECT_TRUE(Film("mind-shaman", 3.2f, [&] { return Units().GetUnitInstance("left").IsAlive(); })) << "raises imps";

  ClearField();
  Spawn("warlock", "Warlock", {3.8f, 0, 1.6f}, "Warlock");
  EXPECT_TRUE(Film("mind-warlock", 3.2f, [&] {
    return Get<Player::Skills::Buffs::BuffsService>().HasBuff<Player::Skills::Buffs::FreezeBuff>("Hero");
  })) << "freezes";

  ClearField();
  Spawn("wolf", "DemonWolf", {4.8f, 0, 0}, "DemonWolf");
  EXPECT_TRUE(Film("mind-wolf", 2.4f, [&] { return IsHurt("Hero"); })) << "leaps and bites";

  ClearField();
  Text healer = Get<PracticeFight::MercenariesService>().AddMercenary("bell_novice", nullptr);
  Apply(AddMercenaryToTeamOperation{healer, 3});
  Health("Hero").Set(0.4f * Health("Hero").MaxValue());
  EXPECT_TRUE(Film("mind-follower", 2.4f, [&] { return Health("Hero").Value() > 0.5f * Health("Hero").MaxValue(); }))
      << "heals";
}

TEST_F(MindsShowTest, NothingIsLeftOfALeapWhenTheSceneChanges) {
  ClearField();
  Spawn("wolf", "DemonWolf", Hero().Position() + Vector3(0, 0, 4.4f), "DemonWolf");
  ASSERT_TRUE(RunUntil([&] { return DistanceToHero("wolf") < 4; }, 3)) << "it does not leap";
  Handle<SceneObject> wolf = Units().GetUnitView("wolf").GetObject();
  _game->SwitchContext(Core::ContextType::Hub, {});
  Run(0.1f);
  ASSERT_TRUE(RunUntil([this] { return IsHeroThere(); }));
  Run(2);
  EXPECT_FALSE(wolf);
  Scenes::VisitRoots([](SceneObject& root) {
    for (auto* effect : root.FindAllInChildren<EffectReferenceContainer>()) ADD_FAILURE() << effect->GetObject().Name();
    return false;
  });
}

/// The hero meets one of the carrier's friends in each aura: it touches the one of them that it is meant for, and lets
/// him go when he leaves or the carrier dies.
TEST_F(MindsShowTest, EachAuraShowsWhomItTouches) {
  struct Show {
    const char* Carrier;
    const char* Touched;
    const char* Button = nullptr;  // pressed when he has come in; without one he walks through
  };
  auto isMarked = [&](const Units::UnitId& unitId) {
    auto effects = Units().GetUnitView(unitId).GetObject().FindAllInChildren<EffectReferenceContainer>();
    return std::ranges::any_of(effects,
                               [](auto* effect) { return effect->GetObject().Name().ends_with("AuraTarget"); });
  };
  Apply(DebugExperienceOperation{100'000});
  Apply(LevelUpSkillOperation{.SkillId = "Clap"});
  Get<Player::Skills::PlayerSkillsService>().SetSkillSlot("Clap", Player::Skills::SkillType::Active, 1);
  Run(3);
  for (const Show& aura : {Show{"SkeletonArcher", "friend", "Attack"},
                           {"BoneCaptain", "friend", "Attack"},
                           {"DemonWolf", "friend", "Attack"},
                           {"ImpShaman", "friend", "Attack"},
                           {"Wraith", "Hero"},
                           {"Brute", "Hero"},
                           {"Warlock", "Hero", "Skill2"},
                           {"Cutthroat", "Hero"}}) {
    SCOPED_TRACE(aura.Carrier);
    const bool isShooting = aura.Carrier == std::string_view("ImpShaman");  // it stops his arrows, so he stays outside
    if (isShooting) Arm("bow");
    ClearField();
    Spawn("carrier", aura.Carrier, {isShooting ? 5 : 3.2f, 0, 1.4f});
    Spawn("friend", "Skeleton", {isShooting ? 3.8f : 7, 0, -0.5f}, isShooting ? nullptr : "Melee");
    Press("JoystickRect");
    Run(0.04f);
    Fingers::Move(Fingers::Source::Screen, 1, _finger + Vector2(80, 0));
    bool isWalking = true;
    const char* other = aura.Touched == std::string_view("Hero") ? "friend" : "Hero";
    auto shown = aura.Carrier == std::string_view("Warlock") ? Shown::Buttons : Shown::Fight;
    EXPECT_TRUE(Film(
        fmt::format("aura-{}", aura.Carrier), aura.Button ? 4 : 2.4f,
        [&] {
          if (aura.Button && isWalking && (isShooting || Hero().Position().x > 2)) {
            isWalking = false;
            Release();
            Press(aura.Button);
          }
          EXPECT_FALSE(isMarked(other));
          return isMarked(aura.Touched);
        },
        shown));
    Release();
    Get<Death::DeathService>().KillUnit({{}, "carrier"});
    EXPECT_TRUE(RunUntil([&] { return !isMarked(aura.Touched); }, 3)) << "he is never free again";
  }
}

}  // namespace
}  // namespace Wiring
