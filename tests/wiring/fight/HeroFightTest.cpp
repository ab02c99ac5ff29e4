#include "ai/tree/UnitAIRoot.h"
#include "core/effects/AOEEffect.h"
#include "FieldShow.h"
#include "items/bag/BeltWidget.h"
#include "units/camera/CameraController.h"

namespace Wiring {
namespace {

/// The fight as the player sees it.
class HeroFightTest : public FieldShow {};

TEST_F(HeroFightTest, WhoeverHoldsStickAndAttackTogetherGetsOn) {
  ClearField();
  Units().GetUnitView("Hero").Agent().Warp({-7, 0, -0.5f});
  Vector3 start = Hero().Position();
  Press("JoystickRect");
  Run(0.04f);
  Fingers::Move(Fingers::Source::Screen, 1, _finger + Vector2(80, 0));
  Fingers::Down(Fingers::Source::Screen, 2, *UserInterface::FindPoint("Attack", {0, 0}));
  int blows = 0;
  Subscriptions subscriptions;
  Units().GetUnitView("Hero").AnimationEvents().AttackHit.Subscribe(subscriptions, [&] { blows++; });
  constexpr float Step = 0.02f;
  float pause = 0, longestPause = 0;
  for (float time = 0; time < 4; time += Step) {
    Run(Step);
    pause = blows > 0 && Units().GetUnitController("Hero").MovementEnabled ? pause + Step : 0;
    longestPause = std::max(longestPause, pause);
  }
  EXPECT_NEAR(longestPause, 0.25f, 2 * Step);
  EXPECT_GT(glm::distance(start, Hero().Position()), 6);
  EXPECT_GE(blows, 6);
}

TEST_F(HeroFightTest, WhoeverShootsAtHimStandsInThePicture) {
  Screen::Set({1600, 720}, 400);  // a long phone
  Run(0.1f);
  auto* slot =
      Scenes::FindFirst<Items::Views::BeltWidget>()->GetObject().FindInChildren<Items::Views::InventorySlotWidget>();
  float belt = RectTransform::Of(slot->GetObject()).BoxOnScreen().Max().y / 720;
  struct Shooter {
    const char* Type;
    const char* Mind;
  };
  for (auto [type, mind] : {Shooter{"SkeletonArcher", "Ranged"},
                            {"ImpRange", "Ranged"},
                            {"ImpShaman", "ImpShaman"},
                            {"Warlock", "Warlock"}})
    for (Vector3 side : {Vector3(0, 0, 1), Vector3(0, 0, -1), Vector3(-1, 0, 0)}) {
      SCOPED_TRACE(fmt::format("{} from {} {}", type, side.x, side.z));
      ClearField();
      Spawn("archer", type, Hero().Position() + side * 7.0f, mind);
      const auto& thoughts = dynamic_cast<AI::UnitAIRoot&>(Units().GetUnitController("archer")).Blackboard;
      ASSERT_TRUE(RunUntil([&] { return thoughts.Enemy.AttackInProgress || thoughts.Skill.SkillInProgress; }));
      Vector3 feet = Units().GetUnitInstance("archer").Position();
      auto find = [&](float height) {
        return Player::CameraController::CurrentCamera()->WorldToViewport(feet + Up * height).Position;
      };
      float size = Units().GetInfo("archer").Height;
      EXPECT_GT(find(size / 2).y, belt);
      EXPECT_LT(find(size).y, 1);
      EXPECT_GT(find(size).x, 0);
    }

  ClearField();
  for (auto [id, place] : {std::pair("above", Vector3(0, 0, 5)), {"below", {0, 0, -6}}, {"beside", {-5, 0, -1}}})
    Spawn(id, "SkeletonArcher", place, "Ranged");
  Run(1.6f);
  TakePicture("three-archers");
}

TEST_F(HeroFightTest, TheWaveOfAGreatAxeShowsWhomItReaches) {
  Arm("greataxe");
  ClearField();
  for (auto [id, place] : {std::pair("ahead", Vector3(0, 0, 1.3f)),
                           {"left", {-1.7f, 0, 0.4f}},
                           {"right", {1.7f, 0, 0.4f}},
                           {"far", {0, 0, 4.2f}},
                           {"behind", {0.4f, 0, -2.2f}}})
    Spawn(id, "Skeleton", place);
  Tap("Attack");
  std::optional<Bounds> wave;
  Film("axe", 0.8f, [&] {
    if (auto* effect = Scenes::FindFirst<Core::MeleeAOEEffect>())
      for (const ParticleSystem* system : effect->ParticleSystems())
        if (system->ParticleCount() > 0) wave = wave ? wave->Joined(system->WorldBounds()) : system->WorldBounds();
    return false;
  });
  ASSERT_TRUE(wave);
  for (const char* id : {"ahead", "left", "right", "far", "behind"}) {
    Vector3 way = glm::abs(Units().GetUnitInstance(id).Position() - wave->Center) - wave->Extents;
    EXPECT_EQ(std::max(way.x, way.z) < 0.3f, IsHurt(id)) << id;
  }
}

}  // namespace
}  // namespace Wiring
