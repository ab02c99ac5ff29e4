/*
 * Checks how a blow between a hero and an imp becomes lost, stolen and reflected health. Some
 * tests send it through Hit and compare the units' health afterwards; others ask a preprocessor or
 * DamageProcessService for the changed number, without dealing damage. Both units start with 100
 * health, and raised stats and lost health last until the test ends, so later numbers rest on
 * earlier steps.
 */
#include "skills/damage/LessHpMoreDamagePreprocessor.h"
#include "skills/damage/MagicShieldPreprocessor.h"
#include "skills/passive/OwnerLessHpMoreDamagePassiveSkill.h"
#include "SkillsField.h"

namespace Features::Player::Skills::DamageProcessors {
namespace {

class DamageTest : public SkillsField {
protected:
  DamageTest() {
    // The result is dropped: the call makes sure that the service exists before the first hit, as
    // several tests never ask for it.
    Get<RequiredDamageProcessorsService>();
    Spawn("hero", "Knight", {0, 0, 0});
    Spawn("imp", "Imp", {0, 0, 2});
  }
  static constexpr float Always = 2;
};

TEST_F(DamageTest, ArmourBlockStolenLifeAndReflectionFollowEachOther) {
  Raise("imp", StatId::DamageReduction, 2000);
  Raise("imp", StatId::BlockChance, Always);
  Raise("imp", StatId::DamageReflection, 0.25f);
  Raise("hero", StatId::LifeSteal, 0.1f);
  Raise("hero", StatId::DamageReflection, 0.5f);  // reflected damage is not reflected again
  Get<UnitsService>().GetRuntimeStats("hero")[RuntimeStatId::Health].Set(50);
  std::string heard;
  Subscriptions subscriptions;
  auto& service = Get<RequiredDamageProcessorsService>();
  service.HitBlocked().Subscribe(subscriptions, [&](const UnitId& unitId) { heard += unitId.Value() + " blocks "; });
  service.HitEvaded().Subscribe(subscriptions, [&](const UnitId& unitId) { heard += unitId.Value() + " dodges "; });

  Hit("hero", "imp", 100);
  EXPECT_EQ(Health("imp"), 60);  // 100, less a fifth, halved
  // The imp lost 40: a tenth of that is stolen and a quarter comes back, so both count from the
  // damage after armour and block, not from the 100.
  EXPECT_EQ(Health("hero"), 50 + 4 - 10);
  EXPECT_EQ(heard, "imp blocks ");

  Raise("imp", StatId::Evasion, Always);
  // A dodged hit can still report a block, after the dodge, but it costs neither side any health.
  Hit("hero", "imp", 100);
  EXPECT_EQ(Health("imp"), 60);
  EXPECT_EQ(Health("hero"), 44);
  EXPECT_EQ(heard, "imp blocks imp dodges imp blocks ");
}

TEST_F(DamageTest, AShieldTakesWhatItCanAndLeavesInTheMiddleOfTheBlow) {
  auto& processors = Get<DamageProcessService>();
  MagicShieldPreprocessor shield(100);
  Subscriptions subscriptions;
  shield.OnDestroyed.Subscribe(subscriptions, [&] { processors.RemovePreprocessor("imp", DamageSide::Taken, shield); });
  Raise("imp", StatId::DamageReduction, 8000);  // halves what the shield lets through
  processors.AddPreprocessor("imp", DamageSide::Taken, shield);
  Hit("hero", "imp", 30);
  Hit("hero", "imp", 30);
  EXPECT_EQ(Health("imp"), 100);
  // The first two hits used up 60 of the shield's 100. Of these 50 it takes the last 40, and the
  // remaining 10 are halved to 5. The next 50 meets armour alone and costs 25.
  Hit("hero", "imp", 50);
  EXPECT_EQ(Health("imp"), 95);
  Hit("hero", "imp", 50);
  EXPECT_EQ(Health("imp"), 70);
}

TEST_F(DamageTest, LowHealthRaisesAllDamageThatComesFromNoSkill) {
  auto& units = Get<UnitsService>();
  Raise("imp", StatId::Strength, 20);
  // The imp merely lends a stat that holds the number 20; the health that counts is the
  // attacker's.
  LessHpMoreDamagePreprocessor rage(units, units.GetStats("imp")[StatId::Strength]);
  auto strike = [&](const char* skill) {
    return rage.Preprocess(10, {.Attacker = "hero", .Target = "imp", .Skill = skill});
  };
  EXPECT_EQ(strike(nullptr), 10);
  units.GetRuntimeStats("hero")[RuntimeStatId::Health].Set(50);
  EXPECT_EQ(strike(nullptr), 20);
  EXPECT_EQ(strike("Clap"), 10);
  EXPECT_EQ(rage.Preprocess(10, {.Attacker = "hero", .Target = "imp", .Pure = true}), 20) << "reflected damage";
  // The maximum is now 0, so there is no share of health to work out, and the damage must stay as
  // it was.
  Raise("hero", StatId::HealthMax, -100);
  EXPECT_EQ(strike(nullptr), 10);
}

TEST_F(DamageTest, ThePassiveSkillLeavesThePipelineWhenItIsRemovedOrDestroyed) {
  Get<UnitsService>().GetRuntimeStats("hero")[RuntimeStatId::Health].Set(50);
  const SkillStats stats(std::map<SkillStatId, float>{{SkillStatId::HpMinMaxRatioMultiplier, 20}});
  auto damage = [this] {
    return Get<DamageProcessService>().PreprocessDamage({.Attacker = "hero", .Target = "imp", .Damage = 10});
  };
  auto skill = _container.CreateInstance<Passive::OwnerLessHpMoreDamagePassiveSkill>();
  skill->OnAdded("hero", stats);
  EXPECT_EQ(damage(), 20);
  skill->OnRemoved();
  EXPECT_EQ(damage(), 10);
  skill->OnAdded("hero", stats);
  // OnRemoved is not called this time, so destruction alone has to take the skill out of the
  // pipeline.
  skill.reset();  // as when SkillsService is disposed
  EXPECT_EQ(damage(), 10);
}

TEST_F(DamageTest, LifeStealFromAReflectionHealsOnlyASurvivor) {
  Raise("hero", StatId::LifeSteal, 0.5f);
  Raise("hero", StatId::DamageReflection, 0.2f);
  Hit("imp", "hero", 50);
  EXPECT_EQ(Health("hero"), 55);
  // A fifth of the full 100 is reflected, though the hero had just 55 left: the imp loses 20,
  // after 10 from the first hit.
  Hit("imp", "hero", 100);
  EXPECT_EQ(Health("hero"), 0);
  EXPECT_FALSE(Get<UnitsService>().GetUnitInstance("hero").IsAlive());
  EXPECT_EQ(Health("imp"), 70) << "the fatal hit is still reflected";
}

TEST_F(DamageTest, TheDeadDrinkNoLife) {
  Raise("hero", StatId::LifeSteal, 1);
  Hit("imp", "hero", 100);
  Hit("hero", "imp", 30);  // by a poison that he left behind
  EXPECT_EQ(Health("hero"), 0);
}

}  // namespace
}  // namespace Features::Player::Skills::DamageProcessors
