#include <gtest/gtest.h>

#include "core/container/Service.h"
#include "engine/animation/AnimationClasses.h"
#include "engine/navigation/NavigationClasses.h"
#include "engine/physics/Physics.h"
#include "engine/physics/PhysicsClasses.h"
#include "engine/render/RenderClasses.h"
#include "engine/scene/SceneClasses.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Frame.h"
#include "TemporaryFolder.h"
#include "units/combat/DeathService.h"
#include "units/combat/RegenerationService.h"
#include "units/teams/TeamsBattlesService.h"
#include "units/UnitClasses.h"

namespace Features::Player {
namespace {

using namespace Network::Shared::Configs::Units::Attack;
using Death::DeathService;
using Skills::DamageProcessors::DamageProcessService;
using Units::StatId;
using Units::UnitsService;

/// Two teams of plain fighters on an empty field: knights and imps are enemies.
class CombatTest : public testing::Test {
protected:
  CombatTest() {
    AddSceneClasses();
    AddPhysicsClasses();
    AddNavigationClasses();
    AddAnimationClasses();
    AddRenderClasses();
    Units::AddUnitClasses();
    _content.Write("Fighter.template.json", R"({ "name": "Fighter", "layer": "Unit",
      "components": { "BodyCollider": { "Radius": 0.5 }, "NavAgent": {}, "Animator": { "Controller": "Fighter" },
        "EngineAnimator": { "Animator": "." }, "AnimationEventsReferenceContainer": {},
        "UnitReferenceContainer": { "AnimatorProxy": ".", "Body": ".", "Agent": ".", "AnimationEvents": ".",
          "HitEffectAttachPoint": "Chest", "HeadTransform": "Chest" } },
      "children": [{ "name": "Chest", "position": [0, 1, 0] }] })");
    _content.Write("Arrow.template.json", R"({ "name": "Arrow", "components": { "ProjectileView": {} } })");
    _content.Write("Fighter.animator.json", R"({ "start": "Idle",
      "parameters": { "attack": "trigger", "cancelAttack": "trigger", "died": "trigger" },
      "states": { "Idle": { "length": 1, "loop": true }, "Dead": { "length": 1 },
                  "Attack": { "length": 1, "exit": "AttackCompleteEvent", "events": [[0.5, "AttackHitEvent"]] } },
      "transitions": [ { "from": "*", "to": "Dead", "when": ["died"] }, { "from": "*", "to": "Attack", "when": ["attack"] },
                       { "from": "Attack", "to": "Idle", "when": ["cancelAttack"] },
                       { "from": "Attack", "to": "Idle", "when": ["clip ended"] } ] })");
    Assets::Open({_content.Path, "build/assets"});  // with the icons of units
    Physics::SetLayers({{{"Default", {}}, {"Unit", {}}, {"ProjectileBlocker", {}}}});

    auto melee = std::make_shared<MeleeAttackInfoData>();
    melee->AnimationTrigger = "attack";
    auto shot = std::make_shared<RangeAttackInfoData>();
    shot->AnimationTrigger = "attack";
    shot->ProjectilePath = "Arrow";
    shot->Speed = 20;
    for (auto [type, team, attack] :
         {std::tuple("Knight", Teams::TeamId::King, std::shared_ptr<AttackInfoData>(melee)),
          std::tuple("Archer", Teams::TeamId::King, std::shared_ptr<AttackInfoData>(shot)),
          std::tuple("Imp", Teams::TeamId::Undead, std::shared_ptr<AttackInfoData>(melee))}) {
      Units::UnitData data;
      data.UnitType = type;
      data.TeamId = team;
      data.Model = "Fighter";
      data.Attacks = {attack};
      data.DeathTriggers = {"died"};
      data.Stats = {{StatId::HealthMax, 100},    {StatId::DamageMin, 40},          {StatId::DamageMax, 40},
                    {StatId::AttackSpeed, 1},    {StatId::AttackRange, 2},         {StatId::AttackAOESector, 180},
                    {StatId::AttackAOERange, 3}, {StatId::AttackAOEMultiplier, 1}, {StatId::DamageRangeMin, 40},
                    {StatId::DamageRangeMax, 40}};
      _units.Data.push_back(data);
    }
    using Teams::RelationType;
    for (int id = 0; id < 4; id++) _teams.Data.push_back({Teams::TeamId(id), {}});
    _teams.Data[0].OverridingRelations = {{Teams::TeamId::Undead, RelationType::Enemy}};
    _teams.Data[1].OverridingRelations = {{Teams::TeamId::King, RelationType::Enemy}};
    _runtimeStats.Data = {{Units::RuntimeStatId::Health, StatId::HealthMax},
                          {Units::RuntimeStatId::Mana, StatId::ManaMax}};

    _container.RegisterInstance(_units);
    _container.RegisterInstance(_teams);
    _container.RegisterInstance(_runtimeStats);
    _container.RegisterInstance(_stats);
    _container.RegisterInstance(SceneObject::Make("World Update").Add<EngineWrappers::WorldUpdate>());
    _container.Register<ResourcesService>();
    _container.Register<ComponentsPoolService>();
    _container.Register<Sounds::SoundService>();
    _container.Register<Teams::TeamsService>();
    _container.Register<UnitsService>();
    _container.Register<ProjectileBlockerService>();
    _container.Register<ProjectilesController>();
    _container.Register<DamageProcessService>();
    _container.Register<AttackController>();
    _container.Register<DeathService>();
    _container.Register<Teams::TeamsBattlesService>();
    _container.Resolve<DeathService>();
  }
  ~CombatTest() override {
    _container.Dispose();
    Scenes::Clear();
    Assets::Close();
  }

  template <class T>
  T& Get() {
    return _container.Resolve<T>();
  }
  void Spawn(const char* id, const char* type, Vector3 position) { Get<UnitsService>().Spawn(id, type, position, {}); }
  float Health(const char* id) { return Get<UnitsService>().GetRuntimeStats(id)[Units::RuntimeStatId::Health].Value(); }
  static void Run(float seconds) {
    for (float time = 0; time < seconds; time += 0.02f) Frame::Run(0.02);
  }
  void Attack(const char* attacker, const char* target) {
    Get<AttackController>().Attack(
        attacker, target, [this] { _completed++; }, nullptr);
  }

  TemporaryFolder _content;
  Units::UnitsService::UnitsConfig _units;
  Network::Shared::Configs::Teams::TeamsConfig _teams;
  Units::UnitsService::RuntimeStatsConfigs _runtimeStats;
  Units::UnitsService::StatsConfig _stats;
  Container _container;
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
