#include "PlayedGame.h"
#include "units/teams/TeamsService.h"

namespace Wiring {
namespace {

class ArenaTest : public PlayedGame {};

TEST_F(ArenaTest, TheWaveGrowsWithEveryWinAndLaterTiersBringOtherEnemies) {
  struct Tier {
    int Wins;
    int Power;
    std::set<std::string> Types;
  };
  constexpr int StrongestEnemy = 5;  // the last enemy picked may overshoot the wave's power
  auto& state = _game->GetContainer().Resolve<Backend::Shared::Data::UserProfile::Features::ProfileArenaState>();
  for (const Tier& tier : {Tier{0, 6, {"Imp", "ImpRange", "Wolf"}},
                           {3, 15, {"Imp", "ImpRange", "Wolf"}},
                           {4, 18, {"Skeleton", "SkeletonArcher", "Wraith"}},
                           {11, 32, {"Cutthroat", "Warlock", "Brute"}},
                           {20, 59, {"DemonWolf", "Warlock", "Brute", "MawSpawn"}}}) {
    SCOPED_TRACE(tier.Wins);
    state.CurrentArena = tier.Wins;
    _game->SwitchContext(Core::ContextType::Arena, {});
    ASSERT_TRUE(RunUntil([&] { return IsIn("Arena"); }));
    auto& units = Get<Units::UnitsService>();
    int power = 0;
    for (const Units::UnitId& id : units.Units()) {
      if (!Get<Teams::TeamsService>().AreEnemies("Hero", id)) continue;
      const auto& enemy = units.GetInfo(id);
      EXPECT_TRUE(tier.Types.contains(enemy.UnitType.Value())) << enemy.UnitType.View();
      power += enemy.Power;
    }
    EXPECT_GE(power, tier.Power);
    EXPECT_LT(power, tier.Power + StrongestEnemy);
  }
}

}  // namespace
}  // namespace Wiring
