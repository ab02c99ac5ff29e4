#include "Battlefield.h"
#include "engine/tasks/Clock.h"

namespace Features::Player {
namespace {

class CombatTest : public Battlefield {
protected:
  void Attack(const char* attacker, const char* target) {
    Get<AttackController>().Attack(
        attacker, target, [this] { _completed++; }, nullptr);
  }

  int _completed = 0;
};

TEST_F(CombatTest, ABlowLandsWithItsClipAndReachesEnemiesAround) {
  Spawn("hero", "Knight", {0, 0, 0});
  Spawn("friend", "Knight", {1, 0, 1});
  Spawn("a", "Imp", {0, 0, 2});
  Spawn("b", "Imp", {1, 0, 2});
  Spawn("far", "Imp", {0, 0, 9});
  Attack("hero", "a");
  Run(0.4f);
  EXPECT_EQ(Health("a"), 100);
  Run(0.2f);
  EXPECT_EQ(Health("a"), 60);
  EXPECT_EQ(Health("b"), 60);
  EXPECT_EQ(Health("friend"), 100);
  EXPECT_EQ(Health("far"), 100);
  EXPECT_EQ(_completed, 0);
  Attack("hero", "b");  // still busy: answered at once
  EXPECT_EQ(_completed, 1);
  Run(0.6f);
  EXPECT_EQ(_completed, 2);
}

TEST_F(CombatTest, UnitsMayComeAndGoWhileABlowGoesRound) {
  Spawn("hero", "Knight", {0, 0, 0});
  for (const char* id : {"a", "b", "c"}) Spawn(id, "Imp", {0, 0, 1.5f});
  auto& units = Get<UnitsService>();
  Subscriptions subscriptions;
  int deaths = 0;
  Get<DeathService>().UnitDied.Subscribe(subscriptions, [&](auto&, const UnitId& dead, auto&) {
    if (deaths++ == 0) units.Despawn("b");
    units.Spawn(fmt::format("ghost{}", deaths), "Imp", {0, 0, 1}, {});
    EXPECT_FALSE(units.GetRuntimeStats(dead).Alive().Value());
  });
  Get<AttackController>().AttackUnit("hero", "a", 200, DamageType::Physical, nullptr, false);
  EXPECT_EQ(deaths, 3);  // a, c, and the ghost that stood there before the blow went round
  EXPECT_FALSE(units.GetUnitSpawned("b"));
  Get<AttackController>().DamageUnit("hero", "a", 5, DamageType::Physical);
  EXPECT_EQ(deaths, 3);  // nobody dies twice
}

TEST_F(CombatTest, AUnitThatLeavesInTheMiddleOfAnAttackCanComeBackAndFight) {
  Spawn("m", "Knight", {0, 0, 0});
  Spawn("a", "Imp", {0, 0, 2});
  Attack("m", "a");
  Run(0.1f);
  Get<UnitsService>().Despawn("m");
  EXPECT_EQ(_completed, 1);
  Spawn("m", "Knight", {0, 0, 0});
  Attack("m", "a");
  Run(0.6f);
  EXPECT_EQ(Health("a"), 60);
}

TEST_F(CombatTest, PoisonKillsOnceThoughItsSourceHasLeft) {
  Spawn("snake", "Imp", {0, 0, 0});
  Spawn("hero", "Knight", {0, 0, 2});
  Get<UnitsService>().Despawn("snake");
  int told = 0;
  Subscriptions subscriptions;
  Get<AttackController>().UnitDamaged.Subscribe(subscriptions, [&](auto&&...) { told++; });
  Get<AttackController>().DamageUnit("snake", "hero", 100, DamageType::Elemental, false, "PoisonBuff");
  EXPECT_FALSE(Get<UnitsService>().GetRuntimeStats("hero").Alive().Value());
  EXPECT_EQ(told, 1);
}

TEST_F(CombatTest, BothTeamsRememberTheirFight) {
  using Teams::TeamId;
  auto& battles = Get<Teams::TeamsBattlesService>();
  Spawn("hero", "Knight", {0, 0, 0});
  Spawn("imp", "Imp", {0, 0, 2});
  Run(0.1f);
  EXPECT_EQ(battles.GetUnitTeamBattleInfo("imp"), Teams::TeamBattleInfo());
  Get<AttackController>().DamageUnit("hero", "imp", 5, DamageType::Physical);
  EXPECT_EQ(battles.GetUnitTeamBattleInfo("imp").LastDamageTime, Clock::Time());
  EXPECT_EQ(battles.GetUnitTeamBattleInfo(TeamId::King).LastDamageTime, Clock::Time());
  EXPECT_EQ(battles.GetUnitTeamBattleInfo(TeamId::Neutral), Teams::TeamBattleInfo());

  Get<UnitsService>().Despawn("imp");
  Run(0.1f);
  Get<AttackController>().DamageUnit("imp", "hero", 5, DamageType::Elemental);
  EXPECT_EQ(battles.GetUnitTeamBattleInfo("hero").LastDamageTime, Clock::Time());
}

TEST_F(CombatTest, ArrowsPassFriendsStrikeEnemiesAndEndSomewhere) {
  Spawn("archer", "Archer", {0, 0, 0});
  Spawn("friend", "Knight", {0, 0, 4});
  Spawn("imp", "Imp", {0, 0, 8});
  ShotImpact shot;
  shot.Damage = 30;
  auto shoot = [&](Vector3 from) {
    Get<ProjectilesController>().AddProjectile("archer", "Arrow", shot, from, {1, 0, 0, 0}, 20, 15);
  };
  shoot({0, 1, 1});
  Run(0.6f);
  EXPECT_EQ(Health("friend"), 100);
  EXPECT_EQ(Health("imp"), 70);

  shoot({9, 1, 0});
  Run(0.7f);
  auto* arrow = Scenes::FindFirst<ProjectileView>();
  EXPECT_NE(arrow, nullptr);
  Run(0.1f);
  EXPECT_EQ(Scenes::FindFirst<ProjectileView>(), nullptr);  // back in the pool
}

TEST_F(CombatTest, TheDeadRiseWhenTheirLifeIsSwitchedOn) {
  Spawn("hero", "Knight", {0, 0, 0});
  auto& view = Get<UnitsService>().GetUnitView("hero");
  Get<DeathService>().KillUnit(nullptr, "hero", nullptr, false);
  EXPECT_FALSE(view.Body().IsEnabled());
  Get<UnitsService>().GetRuntimeStats("hero").Alive().Set(true);
  EXPECT_TRUE(view.Body().IsEnabled());
  EXPECT_TRUE(view.Agent().IsEnabled());
}

}  // namespace
}  // namespace Features::Player
