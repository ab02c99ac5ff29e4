/*
 * Casts three skills among units at fixed places and checks whom they hurt, and when. The
 * constructor describes the skills and spawns the bystanders; Cast then adds the hero and starts a
 * skill, and Run lets time pass until its effects are due. The last test takes the caster or the
 * target away in the middle of a cast, to see that nothing is logged as a problem and the hero's
 * speed returns to normal.
 */
#include "engine/base/Log.h"
#include "skills/buffs/StunBuff.h"
#include "SkillsField.h"

namespace Features::Player::Skills {
namespace {

// One id names both the skill and the controller that carries it out.
SkillConfig MakeSkill(const char* id, std::initializer_list<std::pair<SkillStatId, float>> values) {
  SkillConfig skill;
  skill.SkillId = skill.ControllerId = id;
  skill.CastEffectPath = "Prefabs/Effects/Hit";
  for (auto [stat, value] : values) skill.Stats.push_back({stat, value});
  return skill;
}

class StrikesTest : public SkillsField {
protected:
  StrikesTest()
      : SkillsField(
            {MakeSkill("Clap", {{SkillStatId::Range, 4}, {SkillStatId::Damage, 14}, {SkillStatId::Duration, 1}}),
             MakeSkill("FanOfArrows", {{SkillStatId::ProjectilesCount, 3},
                                       {SkillStatId::Angle, 30},
                                       {SkillStatId::Damage, 9},
                                       {SkillStatId::MoveSpeedUp, 2}}),
             MakeSkill("CorpseExplosion",
                       {{SkillStatId::Radius, 5}, {SkillStatId::Range, 2}, {SkillStatId::Damage, 9}})}) {
    _container.Register<SkillControllerFactory>();
    // Makes a test fail on each warning or error that is logged, even if its own expectations
    // hold.
    Log::OnLine().Subscribe(_subscriptions, [](const LogLine& line) {
      if (line.Kind != LogKind::Information) ADD_FAILURE() << line.Text;
    });
    Spawn("near", "Imp", {0, 0, 3});
    // Exactly as far from the hero as the range of Clap, so it must stay unhurt.
    Spawn("edge", "Imp", {4, 0, 0});
    Spawn("friend", "Knight", {-1, 0, 0});
  }

  /// Puts up a caster who looks at the nearest imp, and lets him begin.
  void Cast(const char* skill) {
    // Needs a field without a hero: a test that casts twice despawns him in between or calls
    // UseSkill itself. The speed starts from nothing, as the fighters' stats do not list it.
    Spawn("hero", "Knight", {0, 0, 0});
    Raise("hero", StatId::MoveSpeed, 4);
    Get<SkillsService>().AddSkill("hero", skill, 1);
    _tasks.Run(Get<SkillsService>().UseSkill("hero", skill));
  }

  Subscriptions _subscriptions;
  Tasks _tasks;
};

TEST_F(StrikesTest, AClapReachesWhoeverIsNearerThanItsRange) {
  Cast("Clap");
  Run(1.1f);
  EXPECT_EQ(Health("near"), 100);
  Run(0.2f);
  EXPECT_EQ(Health("near"), 86);
  EXPECT_EQ(Health("edge") + Health("friend"), 200);
  EXPECT_TRUE(Get<Buffs::BuffsService>().HasBuff<Buffs::StunBuff>("near"));
}

TEST_F(StrikesTest, KnivesFlyInAFanAndTheThrowerIsFasterMeanwhile) {
  Cast("FanOfArrows");
  EXPECT_EQ(Stats("hero")[StatId::MoveSpeed].Value(), 6);
  Run(0.14f);
  std::vector<float> turns;
  Scenes::VisitRoots([&](SceneObject& root) {
    // Brings angles into the range from -180 to 180, so that 350 is read as -10.
    if (root.IsActive() && root.Find<ProjectileView>())
      turns.push_back(std::remainder(ToEuler(root.GetTransform().Rotation()).y, 360.0f));
    return false;
  });
  ASSERT_EQ(turns.size(), 3u);
  // An angle of 30 shared by three projectiles puts them 10 degrees apart, at -10, 0 and 10.
  for (size_t i = 0; i < 3; i++) EXPECT_NEAR(turns[i], -10 + 10 * float(i), 0.1f);
  Run(0.5f);
  // Only one of the three hits the imp straight ahead: 100 - 9.
  EXPECT_EQ(Health("near"), 91);
  EXPECT_EQ(Stats("hero")[StatId::MoveSpeed].Value(), 4);
}

/// A mercenary whose corpse has burst still is in the team, and stands unseen beside the hero until he is revived.
TEST_F(StrikesTest, OnlyACorpseThatIsSeenBursts) {
  Spawn("fallen", "Knight", {0, 0, 2});
  Get<DeathService>().KillUnit({nullptr, "fallen"});
  auto show = [this](bool isSeen) { Get<UnitsService>().GetUnitView("fallen").GetObject().SetActive(isSeen); };
  // The corpse has to be hidden before the cast, or it would burst at once.
  show(false);
  Cast("CorpseExplosion");
  Run(1);
  EXPECT_EQ(Health("near"), 100);
  show(true);
  _tasks.Run(Get<SkillsService>().UseSkill("hero", "CorpseExplosion"));
  Run(1);
  EXPECT_EQ(Health("near"), 91);
}

TEST_F(StrikesTest, NobodyHasToStayUntilTheEnd) {
  auto& units = Get<UnitsService>();
  for (const char* skill : {"Clap", "FanOfArrows"})
    for (const char* leaving : {"hero", "near"}) {
      SCOPED_TRACE(fmt::format("{} without {}", skill, leaving));
      Cast(skill);
      Run(0.04f);
      units.Despawn(leaving);
      Run(2);
      if (!units.GetUnitSpawned("near")) Spawn("near", "Imp", {0, 0, 3});
      // Done even if the hero has left, because the next Cast adds a skill under the same id
      // again.
      Get<SkillsService>().ClearSkills("hero");
      if (!units.GetUnitSpawned("hero")) continue;
      EXPECT_EQ(Stats("hero")[StatId::MoveSpeed].Value(), 4);
      units.Despawn("hero");
    }
}

}  // namespace
}  // namespace Features::Player::Skills
