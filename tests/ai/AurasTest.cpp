#include <gtest/gtest.h>

#include "core/effects/EffectReferenceContainer.h"
#include "ThinkingField.h"
#include "units/combat/DeathService.h"

namespace Features::Auras {
namespace {

using Units::StatId;

/// A carrier that stands still, with one of its friends and one of its enemies beside it.
class AurasTest : public testing::Test, public ThinkingField {
protected:
  using UnitsScene::Run;
  Units::UnitsService& Units() { return Get<Units::UnitsService>(); }

  /// All that auras change, of one unit.
  std::vector<float> StateOf(const char* id) {
    std::vector<float> state{float(Units().GetUnitController(id).SkillsEnabled)};
    for (StatId stat : {StatId::MoveSpeed, StatId::AttackSpeed, StatId::LifeSteal, StatId::DamageReflection})
      state.push_back(Units().GetStats(id)[stat].Value());
    return state;
  }
  size_t Effects(const char* id) {
    return Units().GetUnitView(id).GetObject().FindAllInChildren<EffectReferenceContainer>().size();
  }
  float Wounds(const char* id) { return 1 - Units().GetRuntimeStats(id)[Units::RuntimeStatId::Health].Share(); }
};

TEST_F(AurasTest, WhatACarrierGivesItTakesBackWheneverItGoes) {
  struct Case {
    const char* Carrier;
    const char* Friend;
    const char* Enemy;
    bool ChangesFriend, ChangesEnemy;
  };
  for (const Case& aura : {Case{"Wraith", "Skeleton", "Footman", false, true},
                           {"BoneCaptain", "Skeleton", "Footman", true, false},
                           {"DemonWolf", "Skeleton", "Footman", true, false},
                           {"SkeletonArcher", "Skeleton", "Footman", true, false},
                           {"Warlock", "Cutthroat", "Footman", false, true},
                           {"ImpShaman", "Skeleton", "Footman", false, false}}) {
    SCOPED_TRACE(aura.Carrier);
    Units().Spawn("friend", aura.Friend, {1.5f, 0, 0}, {});
    Units().Spawn("enemy", aura.Enemy, {-1.5f, 0, 0}, {}, "Guard1");  // with a behaviour tree that can be silenced
    auto friendly = StateOf("friend"), hostile = StateOf("enemy");
    size_t effects = Effects("friend") + Effects("enemy");
    auto expectTouched = [&](bool isTouched) {
      EXPECT_EQ(StateOf("friend") != friendly, isTouched && aura.ChangesFriend);
      EXPECT_EQ(StateOf("enemy") != hostile, isTouched && aura.ChangesEnemy);
    };
    Units().Spawn("carrier", aura.Carrier, {0, 0, 0}, {});
    Units().GetUnitView("enemy").Agent().SetEnabled(false);  // he does not walk his round
    Run(0.3f);
    expectTouched(true);
    EXPECT_EQ(Effects("friend") + Effects("enemy"), effects + 1);

    Get<Death::DeathService>().KillUnit({nullptr, "carrier"});
    Run(0.1f);
    expectTouched(false);
    Units().GetRuntimeStats("carrier").Alive().Set(true);
    Run(0.3f);
    expectTouched(true);
    Units().GetUnitView("enemy").GetTransform().SetPosition({-9, 0, 0});
    Units().GetUnitView("friend").GetTransform().SetPosition({9, 0, 0});
    Run(0.1f);
    expectTouched(false);
    Units().GetUnitView("enemy").GetTransform().SetPosition({-1.5f, 0, 0});
    Run(0.1f);
    for (const char* id : {"carrier", "friend"}) Units().Despawn(id);
    EXPECT_EQ(StateOf("enemy"), hostile);
    Units().Despawn("enemy");
    Run(3);
  }
}

TEST_F(AurasTest, BesideTwoWarlocksNobodyCastsUntilBothAreGone) {
  Units().Spawn("enemy", "Footman", {0, 0, 0}, {});
  Units().Spawn("first", "Warlock", {1.5f, 0, 0}, {});
  Units().Spawn("second", "Warlock", {-1.5f, 0, 0}, {});
  Run(0.3f);
  const Units::Permission& skills = Units().GetUnitController("enemy").SkillsEnabled;
  EXPECT_FALSE(skills);
  Get<Death::DeathService>().KillUnit({nullptr, "first"});
  Run(0.1f);
  EXPECT_FALSE(skills);
  Units().Despawn("second");
  EXPECT_TRUE(skills);
}

TEST_F(AurasTest, ThreeSecondsInFireCostTwoWoundsOrThree) {
  Units().Spawn("carrier", "Brute", {0, 0, 0}, {});
  Units().Spawn("enemy", "Footman", {-1.5f, 0, 0}, {});
  Run(3);
  EXPECT_GT(Wounds("enemy"), 0.05f);
  EXPECT_LT(Wounds("enemy"), 0.1f);
  Units().GetUnitView("enemy").GetTransform().SetPosition({-9, 0, 0});
  Run(1);
  float wounds = Wounds("enemy");
  Run(3);
  EXPECT_LE(Wounds("enemy"), wounds) << "he still burns";
}

TEST_F(AurasTest, ACorpseInsideTheFireDoesNotKeepBurning) {
  Units().Spawn("carrier", "Brute", {0, 0, 0}, {});
  Units().Spawn("enemy", "Footman", {-1.5f, 0, 0}, {});
  size_t effects = Effects("enemy");
  Run(1);
  EXPECT_GT(Effects("enemy"), effects);
  Get<Death::DeathService>().KillUnit({nullptr, "enemy"});
  Run(4);
  EXPECT_EQ(Effects("enemy"), effects);
}

TEST_F(AurasTest, PoisonGoesOnForAWhileAfterOneHasLeft) {
  Units().Spawn("carrier", "Cutthroat", {0, 0, 0}, {});
  Units().Spawn("friend", "Skeleton", {1.5f, 0, 0}, {});
  Units().Spawn("enemy", "Footman", {-1.5f, 0, 0}, {});
  Run(1);
  Units().GetUnitView("enemy").GetTransform().SetPosition({-9, 0, 0});
  Run(0.1f);
  float wounds = Wounds("enemy");
  Run(5);
  EXPECT_GT(Wounds("enemy"), wounds);
  wounds = Wounds("enemy");
  Run(5);
  EXPECT_LE(Wounds("enemy"), wounds) << "he is never healed";
  EXPECT_EQ(Wounds("friend"), 0);
}

}  // namespace
}  // namespace Features::Auras
