/*
 * Checks how long buffs last, what they do to a unit, and that they leave nothing behind. The
 * fixture puts a hero and an imp on the field. Tests add buffs directly or through a blow, let
 * time pass with Run, and then read health, stats and the control flags of the unit. They depend
 * on exact moments, so the lengths passed to Run matter as much as the durations of the buffs.
 */
#include "engine/base/Log.h"
#include "engine/tasks/Clock.h"
#include "skills/buffs/AggroBuff.h"
#include "skills/buffs/DamageBuffs.h"
#include "skills/buffs/FreezeBuff.h"
#include "skills/buffs/StunBuff.h"
#include "SkillsField.h"

namespace Features::Player::Skills::Buffs {
namespace {

using Units::ControlLock;
using Units::IUnitController;

class BuffsTest : public SkillsField {
protected:
  BuffsTest() {
    // Turns any log line above plain information into a failure, so an error that is caught and
    // logged can't go unnoticed.
    Log::OnLine().Subscribe(_subscriptions, [](const LogLine& line) {
      if (line.Kind != LogKind::Information) ADD_FAILURE() << line.Text;
    });
    Spawn("hero", "Knight", {0, 0, 0});
    Spawn("imp", "Imp", {0, 0, 2});
  }

  IUnitController& Controller(const char* id) { return Get<UnitsService>().GetUnitController(id); }

  BuffsService& _buffs = Get<BuffsService>();
  Subscriptions _subscriptions;
};

// The second buff comes 0.5 seconds after the first. Prolong adds its 2 seconds to the end of the
// first, 2 + 2 = 4, while Restart counts from the moment of adding, 0.5 + 2 = 2.5. The steps of
// 0.02 fit within the tolerance of 0.1.
TEST_F(BuffsTest, TimeIsAddedOrBeginsAnew) {
  auto lasts = [this](Renewal renewal) {
    float start = Clock::Time();
    _buffs.AddBuff<AggroBuff>("hero", "imp", 2);
    Run(0.5f);
    _buffs.AddBuff<AggroBuff>("hero", "imp", 2, renewal);
    while (_buffs.HasBuff<AggroBuff>("imp")) Run(0.02f);
    return Clock::Time() - start;
  };
  EXPECT_NEAR(lasts(Renewal::Prolong), 4, 0.1f);
  EXPECT_NEAR(lasts(Renewal::Restart), 2.5f, 0.1f);
}

TEST_F(BuffsTest, PoisonTakesThreePerCentTwiceInThreeSeconds) {
  _buffs.AddBuff<PoisonBuff>("hero", "imp", 3);
  // The poison has to go on without the unit that caused it.
  Get<UnitsService>().Despawn("hero");
  Run(1.1f);
  EXPECT_EQ(Health("imp"), 97);
  // Far beyond the 3 seconds, so a third loss of health would show.
  Run(5);
  EXPECT_EQ(Health("imp"), 94);
}

TEST_F(BuffsTest, EverythingEndsWithAUnitThatDiesOfIt) {
  // With 1 health left, the first bite of the poison is deadly.
  Get<UnitsService>().GetRuntimeStats("imp")[RuntimeStatId::Health].Set(1);
  Spawn("other", "Imp", {3, 0, 2});
  _buffs.AddBuff<FreezeBuff>("hero", "imp", 9);
  _buffs.AddBuff<AggroBuff>("hero", "other", 9);
  // The deadly buff is added between two others on the same unit, so ending them all is tried for
  // one older and one newer than itself. The buffs on the other imp must survive this.
  _buffs.AddBuff<PoisonBuff>("hero", "imp", 9);
  _buffs.AddBuff<StunBuff>("hero", "imp", 9);
  _buffs.AddBuff<BleedBuff>("hero", "other", 9);
  Run(1.1f);
  EXPECT_FALSE(_buffs.HasBuff<FreezeBuff>("imp") || _buffs.HasBuff<PoisonBuff>("imp") ||
               _buffs.HasBuff<StunBuff>("imp"));
  EXPECT_TRUE(_buffs.HasBuff<AggroBuff>("other"));
  EXPECT_EQ(Health("other"), 97);
  EXPECT_TRUE(Controller("imp").MovementEnabled);
}

TEST_F(BuffsTest, AStunStopsAndAFreezeSlows) {
  Raise("imp", StatId::MoveSpeed, 4);
  _buffs.AddBuff<StunBuff>("hero", "imp", 1);
  _buffs.AddBuff<FreezeBuff>("hero", "imp", 1);
  // A lock of its own on movement, as a cast would hold. Movement returns only when neither this
  // lock nor a stun is left, and the two are released in both orders below.
  std::unique_ptr<ControlLock> cast(new ControlLock(Get<UnitsService>(), "imp", {&IUnitController::MovementEnabled}));
  auto& imp = Controller("imp");
  EXPECT_FALSE(imp.AttackEnabled || imp.MovementEnabled || imp.SkillsEnabled);
  EXPECT_NEAR(Stats("imp")[StatId::AttackSpeed].Value(), 0.3f, 1e-5f);
  Run(1.1f);
  EXPECT_TRUE(imp.AttackEnabled && imp.SkillsEnabled);
  EXPECT_FALSE(imp.MovementEnabled) << "the cast still roots it";
  _buffs.AddBuff<StunBuff>("hero", "imp", 1);
  // Now the cast lets go first, and the new stun alone must keep the imp in place.
  cast.reset();
  EXPECT_FALSE(imp.MovementEnabled) << "it is stunned again";
  Run(1.1f);
  EXPECT_TRUE(imp.MovementEnabled);
  EXPECT_EQ(Stats("imp")[StatId::AttackSpeed].Value(), 1);
  EXPECT_EQ(Stats("imp")[StatId::MoveSpeed].Value(), 4);
}

TEST_F(BuffsTest, WhoComesBackUnderTheSameIdIsFreeAndCanBeSlowedAgain) {
  _buffs.AddBuff<FreezeBuff>("hero", "imp", 2);
  _buffs.AddBuff<StunBuff>("hero", "imp", 2);
  Run(1);
  Get<UnitsService>().Despawn("imp");
  Spawn("imp", "Imp", {0, 0, 2});  // in the same frame, like a mercenary who changes his place in the formation
  EXPECT_FALSE(_buffs.HasBuff<FreezeBuff>("imp") || _buffs.HasBuff<StunBuff>("imp"));
  EXPECT_EQ(Stats("imp")[StatId::AttackSpeed].Value(), 1);
  _buffs.AddBuff<FreezeBuff>("hero", "imp", 2);
  // The new freeze is 1.5 seconds old here, but the first one would have run out 0.5 seconds ago.
  // Its end must not lift the slowness of the newcomer.
  Run(1.5f);
  EXPECT_NEAR(Stats("imp")[StatId::AttackSpeed].Value(), 0.3f, 1e-5f);
  Run(1);
  EXPECT_EQ(Stats("imp")[StatId::AttackSpeed].Value(), 1);
}

TEST_F(BuffsTest, ABlowRollsEachBuffByItself) {
  Raise("hero", StatId::StunChance, 1);
  Raise("hero", StatId::StunDuration, 3);
  Raise("hero", StatId::BleedChance, 1);  // without a duration
  Get<AttackController>().AttackUnit({.Attacker = "hero", .Target = "imp", .Damage = 1}, AttackKind::Blow);
  EXPECT_TRUE(_buffs.HasBuff<StunBuff>("imp"));
  EXPECT_FALSE(_buffs.HasBuff<BleedBuff>("imp"));
  // The bleeding chance was already 1, so what the second blow adds is the duration, and BleedBuff
  // takes it from PoisonDuration.
  Raise("hero", StatId::PoisonDuration, 3);
  Get<AttackController>().AttackUnit({.Attacker = "hero", .Target = "imp", .Damage = 1}, AttackKind::Blow);
  EXPECT_TRUE(_buffs.HasBuff<BleedBuff>("imp"));
}

TEST_F(BuffsTest, TheDeadGetNoBuffUntilTheyAreRevived) {
  Raise("hero", StatId::StunChance, 1);
  Raise("hero", StatId::StunDuration, 3);
  Get<AttackController>().AttackUnit({.Attacker = "hero", .Target = "imp", .Damage = 200}, AttackKind::Blow);
  EXPECT_FALSE(_buffs.HasBuff<StunBuff>("imp"));
  Get<UnitsService>().GetRuntimeStats("imp").Alive().Set(true);
  // Revival alone must not bring out the stun of the deadly blow. Only a buff added afterwards
  // counts.
  EXPECT_FALSE(_buffs.HasBuff<StunBuff>("imp"));
  _buffs.AddBuff<StunBuff>("hero", "imp", 3);
  EXPECT_TRUE(_buffs.HasBuff<StunBuff>("imp"));
}

}  // namespace
}  // namespace Features::Player::Skills::Buffs
