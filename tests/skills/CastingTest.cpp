/*
 * Checks the life of a cast, from payment and cooldown through prolonging to the notice at its
 * end, and also failures, removed skills and levels. A small channel that burns by the clock
 * replaces the real controllers, handed in through a factory of its own. The fixture gives the
 * hero three skills: one that works, one that throws at its end, and one whose controller isn't
 * known here. Casts run in _tasks while Run moves time, and the subscriptions collect finished
 * skills and log complaints.
 */
#include "engine/base/Log.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"
#include "SkillsField.h"

namespace Features::Player::Skills {
namespace {

/// Burns for a second, and for one more each time that it is prolonged. Its configuration can make it throw.
class Channel : public IActiveSkillController, public IExtendableSkillController {
public:
  Task<> Use(SkillUse use) override {
    ExtendUsage(use);
    // The condition reads _end anew each time, so moving it during the wait is enough to prolong
    // the use.
    auto end = Until([this] { return Clock::Time() >= _end; });
    co_await end;
    // Thrown after the wait, so the failure strikes a cast that is already paid for and running.
    if (use[SkillStatId::Damage] < 0) throw std::runtime_error("it went out");
  }
  // Counts from now and not from the old end: prolonged at 0.5, the channel ends at 1.5, not at 2.
  void ExtendUsage(const SkillUse&) override { _end = Clock::Time() + 1; }

private:
  float _end = 0;
};

struct ChannelFactory : SkillControllerFactory {
  using SkillControllerFactory::SkillControllerFactory;
  std::unique_ptr<IActiveSkillController> MakeActive(const Text& controllerId) const override {
    if (controllerId == "Channel") return std::make_unique<Channel>();
    // Other ids, such as "Nothing", go to the ordinary factory.
    return SkillControllerFactory::MakeActive(controllerId);
  }
};

SkillConfig MakeSkill(const char* id, const char* controller, float damage) {
  SkillConfig skill;
  skill.SkillId = id;
  skill.ControllerId = controller;
  skill.Cooldown = 0.4f;
  skill.ManaCost = 10;
  skill.Stats = {{SkillStatId::Damage, damage}};
  // Level 3 leaves out the radius on purpose of the level test, which shows whether values of
  // level 2 linger.
  skill.Levels = {{.Level = 2, .Buffs = {{SkillStatId::Damage, 5}, {SkillStatId::Radius, 1}}},
                  {.Level = 3, .Buffs = {{SkillStatId::Damage, 8}}}};
  return skill;
}

class CastingTest : public SkillsField {
protected:
  CastingTest()
      : SkillsField(
            {MakeSkill("fire", "Channel", 10), MakeSkill("wet", "Channel", -1), MakeSkill("lost", "Nothing", 10)}) {
    _skills.SkillUsed.Subscribe(_subscriptions, [this](const UsedSkill& used) { _used += used.SkillId.Value() + " "; });
    Log::OnLine().Subscribe(_subscriptions, [this](const LogLine& line) {
      // Also counts what is logged during setup, so tests that look at the number set it to 0
      // first.
      if (line.Kind != LogKind::Information) _complaints++;
    });
    Spawn("hero", "Knight", {0, 0, 0});
    Raise("hero", StatId::ManaMax, 100);
    Mana("hero").Set(100);
    for (const char* skill : {"fire", "wet", "lost"}) _skills.AddSkill("hero", skill, 1);
  }

  SkillsService& StartSkills() {
    // The factory must be registered before SkillsService is requested, which is why both steps
    // sit in one function that initializes _skills.
    _container.RegisterInstance<ChannelFactory, SkillControllerFactory>(_factory);
    return Get<SkillsService>();
  }
  void Cast(const char* skill) { _tasks.Run(_skills.UseSkill("hero", skill)); }

  // Has to stay above _skills: members are initialized in this order, and StartSkills registers
  // this object.
  ChannelFactory _factory{_container};
  SkillsService& _skills = StartSkills();
  std::string _used;
  int _complaints = 0;
  // Declared after _used and _complaints, so it is destroyed before the values that its callbacks
  // write to.
  Subscriptions _subscriptions;
  Tasks _tasks;
};

// The cooldown of 0.4 is half over at 0.2, and the second cast is refused without payment. The
// channel lasts one second, so nothing is told at 0.9 and the notice has come by 1.1.
TEST_F(CastingTest, ASkillCostsManaCoolsDownAndIsToldWhenItIsOver) {
  Cast("fire");
  EXPECT_EQ(Mana("hero").Value(), 90);
  EXPECT_NEAR(_skills.GetNormalizedCooldown("hero", "fire"), 1, 1e-4f);
  Run(0.2f);
  EXPECT_NEAR(_skills.GetNormalizedCooldown("hero", "fire"), 0.5f, 0.06f);
  Cast("fire");  // not yet
  EXPECT_EQ(Mana("hero").Value(), 90);
  Run(0.7f);
  EXPECT_EQ(_used, "");
  Run(0.2f);
  EXPECT_EQ(_used, "fire ");

  // One less than the price of 10.
  Mana("hero").Set(9);
  EXPECT_FALSE(_skills.GetIsAvailable("hero", "fire"));
  Cast("fire");
  EXPECT_EQ(Mana("hero").Value(), 9);
}

TEST_F(CastingTest, AChannelGoesOnForAnotherPayment) {
  Cast("fire");
  _skills.ExtendSkillUsage("hero", "fire");  // still cooling down
  EXPECT_EQ(Mana("hero").Value(), 90);
  Run(0.5f);
  _skills.ExtendSkillUsage("hero", "wet");  // another one is running
  EXPECT_TRUE(_skills.SkillCanBeExtended("hero", "fire"));
  // Costs another 10 and tells of the first use at once. The end moves from 1.0 to 1.5, so there
  // is no second notice at 1.3, but there is one at 1.6.
  _skills.ExtendSkillUsage("hero", "fire");
  EXPECT_EQ(Mana("hero").Value(), 80);
  EXPECT_EQ(_used, "fire ");
  Run(0.8f);
  EXPECT_EQ(_used, "fire ");
  Run(0.3f);
  EXPECT_EQ(_used, "fire fire ");
  EXPECT_FALSE(_skills.SkillCanBeExtended("hero", "fire"));
}

TEST_F(CastingTest, AFailureIsToldToTheLogAloneAndForgotten) {
  _complaints = 0;
  Cast("wet");
  Run(1.1f);
  EXPECT_EQ(_used, "");
  EXPECT_GT(_complaints, 0);
  Cast("fire");
  Run(0.5f);
  // A new cast can be prolonged, so the failed one no longer counts as the running skill.
  EXPECT_TRUE(_skills.SkillCanBeExtended("hero", "fire"));
}

TEST_F(CastingTest, ACastGoesOnWithoutItsSkillAndWithoutWhoeverWaits) {
  Cast("fire");
  // Stops the task that waits for the cast, yet the cast itself must still finish and be told.
  _tasks.StopAll();
  _skills.RemoveSkill("hero", "fire");
  _skills.AddSkill("hero", "fire", 3);  // laid into another slot
  Run(1.1f);
  EXPECT_EQ(_used, "fire ");
}

TEST_F(CastingTest, ALevelBringsItsOwnValuesAndNotThoseOfLowerOnes) {
  // Fetched once and read after each change, so SetSkillLevel has to update these same stats and
  // not replace them.
  const SkillStats& stats = _skills.GetSkillStats("hero", "fire");
  auto values = [&] { return std::pair(stats[SkillStatId::Damage].Value(), stats[SkillStatId::Radius].Value()); };
  using Values = std::pair<float, float>;
  // Each level is added to the base alone: level 3 gives 10 + 8 = 18, not 23, and no radius. Level
  // 9 has no entry and leaves the base values.
  for (auto [level, expected] :
       {std::pair(1, Values(10, 0)), {2, Values(15, 1)}, {3, Values(18, 0)}, {9, Values(10, 0)}}) {
    _skills.SetSkillLevel("hero", "fire", level);
    EXPECT_EQ(values(), expected) << level;
  }
}

TEST_F(CastingTest, RemovingThrowsForAnEmptyIdOrAnUnknownSkill) {
  auto failure = [this](const UnitId& unitId, const Text& skillId) -> std::string {
    try {
      _skills.RemoveSkill(unitId, skillId);
    } catch (const std::exception& exception) {
      return exception.what();
    }
    return "";
  };
  // Both arguments are bad here, and the message shows that the unit is checked first.
  EXPECT_EQ(failure("", nullptr), "Value cannot be null or empty. (unitId)");
  EXPECT_EQ(failure("hero", ""), "Value cannot be null or empty. (skillId)");
  EXPECT_NE(failure("hero", "unknown"), "");
  EXPECT_EQ(failure("stranger", "fire"), "") << "a skill that the unit lacks is ignored";
}

TEST_F(CastingTest, AskingForASkillThatTheUnitLacksThrows) {
  Cast("fire");
  _skills.RemoveSkill("hero", "fire");
  _skills.RemoveSkill("hero", "wet");
  EXPECT_THROW(_skills.GetNormalizedCooldown("hero", "fire"), std::out_of_range);
  EXPECT_THROW(_skills.GetIsEnoughMana("hero", "fire"), std::out_of_range);
  EXPECT_THROW(_skills.GetIsAvailable("hero", "fire"), std::out_of_range);
  // The cast of "fire" is still running, so prolonging it does look the skill up and fails, unlike
  // "wet" below.
  EXPECT_THROW(_skills.ExtendSkillUsage("hero", "fire"), std::out_of_range);
  EXPECT_FALSE(_skills.SkillCanBeExtended("hero", "wet")) << "only the running skill is looked up";
  _complaints = 0;
  Cast("wet");
  // Through a task, the missing skill ends as a single complaint in the log and not as an
  // exception in the caller.
  EXPECT_EQ(_complaints, 1);
}

// Without a controller the skill is refused before any mana is taken.
TEST_F(CastingTest, ASkillThatNobodyWroteIsNeverReady) {
  EXPECT_FALSE(_skills.GetIsAvailable("hero", "lost"));
  Cast("lost");
  EXPECT_EQ(Mana("hero").Value(), 100);
}

}  // namespace
}  // namespace Features::Player::Skills
