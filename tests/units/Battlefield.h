#pragma once
#include <gtest/gtest.h>

#include "core/container/Service.h"
#include "engine/animation/AnimationClasses.h"
#include "engine/navigation/NavigationClasses.h"
#include "engine/physics/Physics.h"
#include "engine/physics/PhysicsClasses.h"
#include "engine/render/RenderClasses.h"
#include "engine/scene/SceneClasses.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"
#include "TemporaryFolder.h"
#include "units/combat/DeathService.h"
#include "units/combat/RegenerationService.h"
#include "units/teams/TeamsBattlesService.h"
#include "units/UnitClasses.h"

namespace Features::Player {

using namespace Network::Shared::Configs::Units::Attack;
using Death::DeathService;
using Skills::DamageProcessors::DamageProcessService;
using Units::StatId;
using Units::UnitsService;

/// Two teams of plain fighters on an empty field: knights and imps are enemies.
class Battlefield : public testing::Test {
protected:
  Battlefield() {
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
    _content.Write("Wall.template.json", R"({ "name": "Wall", "layer": "ProjectileBlocker",
      "components": { "BoxCollider": { "Size": [4, 2, 0.2] }, "ProjectileBlockerView": {} } })");
    _content.Write("Fighter.animator.json", R"({ "start": "Idle",
      "parameters": { "attack": "trigger", "cancelAttack": "trigger", "died": "trigger" },
      "states": { "Idle": { "length": 1, "loop": true }, "Dead": { "length": 1 },
                  "Attack": { "length": 1, "exit": "AttackCompleteEvent",
                              "events": [[0.5, "AttackHitEvent"], [0.9, "AttackCompleteEvent"]] } },
      "transitions": [ { "from": "*", "to": "Dead", "when": ["died"] }, { "from": "*", "to": "Attack", "when": ["attack"] },
                       { "from": "Attack", "to": "Idle", "when": ["cancelAttack"] },
                       { "from": "Attack", "to": "Idle", "when": ["clip ended"] } ] })");
    Assets::Open({_content.Path, "assets", "build/assets"});  // with icons and the player's buttons
    Physics::SetLayers({{{"Default", {}}, {"Terrain", {}}, {"Unit", {}}, {"ProjectileBlocker", {}}}});

    auto melee = std::make_shared<MeleeAttackInfoData>();
    melee->AnimationTrigger = "attack";
    auto shot = std::make_shared<RangeAttackInfoData>();
    shot->AnimationTrigger = "attack";
    shot->ProjectilePath = "Arrow";
    shot->Speed = 20;
    auto bowShot = std::make_shared<BowRangeAttackInfoData>();
    static_cast<RangeAttackInfoData&>(*bowShot) = *shot;
    auto charged = std::make_shared<ChargedAttackInfoData>();
    charged->AnimationTrigger = "attack";
    charged->ChargeDuration = 0.5f;
    using Attack = std::shared_ptr<AttackInfoData>;
    for (auto [type, team, attack] : {std::tuple("Knight", Teams::TeamId::King, Attack(melee)),
                                      std::tuple("Archer", Teams::TeamId::King, Attack(shot)),
                                      std::tuple("Bowman", Teams::TeamId::King, Attack(bowShot)),
                                      std::tuple("Giant", Teams::TeamId::King, Attack(charged)),
                                      std::tuple("Imp", Teams::TeamId::Undead, Attack(melee))}) {
      Units::UnitData data;
      data.UnitType = type;
      data.TeamId = team;
      data.Model = "Fighter";
      data.Attacks = {attack};
      data.DeathTriggers = {"died"};
      data.DeathAnimations = {"Dead"};
      data.Stats = {{StatId::HealthMax, 100},     {StatId::DamageMin, 40},          {StatId::DamageMax, 40},
                    {StatId::AttackSpeed, 1},     {StatId::AttackRange, 2},         {StatId::AttackAOESector, 180},
                    {StatId::AttackAOERange, 3},  {StatId::AttackAOEMultiplier, 1}, {StatId::DamageRangeMin, 40},
                    {StatId::DamageRangeMax, 40}, {StatId::RotationSpeed, 12},      {StatId::TargetRotationSpeed, 16}};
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
  ~Battlefield() override {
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

  TemporaryFolder _content;
  Units::UnitsService::UnitsConfig _units;
  Network::Shared::Configs::Teams::TeamsConfig _teams;
  Units::UnitsService::RuntimeStatsConfigs _runtimeStats;
  Units::UnitsService::StatsConfig _stats;
  Container _container;
};

}  // namespace Features::Player
