#pragma once
#include "core/container/Service.h"
#include "core/effects/EffectClasses.h"
#include "core/helpers/HelperClasses.h"
#include "core/resources/ConfigurationService.h"
#include "core/resources/JsonSerializationService.h"
#include "engine/animation/AnimationClasses.h"
#include "engine/assets/Assets.h"
#include "engine/audio/AudioClasses.h"
#include "engine/base/Random.h"
#include "engine/navigation/NavigationClasses.h"
#include "engine/physics/Physics.h"
#include "engine/physics/PhysicsClasses.h"
#include "engine/render/RenderClasses.h"
#include "engine/scene/SceneClasses.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Frame.h"
#include "units/combat/DeathService.h"
#include "units/combat/RegenerationService.h"
#include "units/looks/UnitLooksService.h"
#include "units/teams/TeamsBattlesService.h"
#include "units/UnitClasses.h"

namespace Features {

/// Two teams of the game's own units that fight each other without an end. Who has fallen rises again after a while, or
/// leaves the field and comes back anew, in turns.
class PracticeField {
public:
  PracticeField() {
    AddSceneClasses();
    AddPhysicsClasses();
    AddNavigationClasses();
    AddAnimationClasses();
    AddRenderClasses();
    AddAudioClasses();
    Core::AddEffectClasses();
    Core::AddHelperClasses();
    Units::AddUnitClasses();
    Assets::Open({"tests/content", "assets", "build/assets"});
    Physics::SetLayers(*Assets::Load<LayerSettings>("Configs/Layers"));
    Random::Seed(1);
    Scenes::Load("Practice");
    while (Scenes::MainName() != "Practice") Frame::Run(0.02);
    RegisterServices();
  }
  ~PracticeField() {
    _container.Dispose();
    Scenes::Clear();
    Assets::Close();
  }

  template <class T>
  T& Get() {
    return _container.Resolve<T>();
  }

  /// Puts fighters in rows on their team's side.
  void Add(int count, const char* type) {
    for (int i = 0; i < count; i++) {
      Fighter& fighter = _fighters.emplace_back();
      fighter.Id = Random::Guid();
      fighter.Type = type;
      bool isLeft = Get<Units::UnitsService>().GetUnitTypeInfo(type).TeamId == Teams::TeamId::King;
      float row = 5 + 1.5f * float(_fighters.size() % 3);
      fighter.Start = {isLeft ? -row : row, 0, float(i) * 1.5f - float(count) * 0.75f};
      Spawn(fighter);
    }
  }

  /// What each fighter decides in a frame: to walk to the nearest enemy, to strike, to rise again.
  void Think() {
    for (Fighter& fighter : _fighters) {
      Units::UnitInstance unit = Get<Units::UnitsService>().GetUnitInstance(fighter.Id);
      if (!unit.RuntimeStats.Alive().Value())
        Rest(fighter, unit);
      else if (const Fighter* enemy = FindEnemy(unit))
        Fight(unit, enemy->Id);
    }
  }

  int Deaths() const { return _deaths; }

private:
  using UnitId = Units::UnitId;
  struct Fighter {
    UnitId Id;
    Text Type;
    Vector3 Start{0};
    float DownSince = 0;  // 0 while it stands
  };

  template <class T>
  void RegisterConfig(const char* name) {
    _container.RegisterInstance(Core::ConfigurationService(_json).LoadConfig<T>(name));
  }

  void RegisterServices() {
    auto units = Core::ConfigurationService(_json).LoadConfig<Units::UnitsService::UnitsConfig>("UnitsConfig");
    Units::UnitData archer = *std::ranges::find(units.Data, Text("SkeletonArcher"), &Units::UnitData::UnitType);
    archer.UnitType = "Archer";
    archer.TeamId = Teams::TeamId::King;
    units.Data.push_back(archer);
    _container.RegisterInstance(std::move(units));
    RegisterConfig<Network::Shared::Configs::Teams::TeamsConfig>("TeamsConfig");
    RegisterConfig<Units::UnitsService::RuntimeStatsConfigs>("RuntimeStatsConfigs");
    RegisterConfig<Units::UnitsService::StatsConfig>("StatsConfig");

    _container.RegisterInstance(SceneObject::Make("World Update").Add<EngineWrappers::WorldUpdate>());
    _container.Register<Core::ResourcesService>();
    _container.Register<Core::ComponentsPoolService>();
    _container.Register<Sounds::SoundService>();
    _container.Register<Teams::TeamsService>();
    _container.Register<Units::UnitsService>();
    _container.Register<Units::UnitLooksService>();
    _container.Register<Player::ProjectileBlockerService>();
    _container.Register<Player::ProjectilesController>();
    _container.Register<Player::Skills::DamageProcessors::DamageProcessService>();
    _container.Register<Player::AttackController>();
    _container.Register<Player::HealController>();
    _container.Register<Player::RegenerationService>();
    _container.Register<Death::DeathService>();
    _container.Register<Teams::TeamsBattlesService>();
    _container.Resolve<Units::UnitLooksService>();
    _container.Resolve<Player::RegenerationService>();
    _container.Resolve<Death::DeathService>();
    _container.Resolve<Teams::TeamsBattlesService>();
  }

  void Spawn(const Fighter& fighter) {
    Get<Units::UnitsService>().Spawn(fighter.Id, fighter.Type, fighter.Start, {0, fighter.Start.x < 0 ? 90 : -90, 0});
  }

  void Rest(Fighter& fighter, Units::UnitInstance& unit) {
    constexpr float SecondsDown = 3;
    if (fighter.DownSince == 0) {
      fighter.DownSince = Clock::Time();
      _deaths++;
    }
    if (Clock::Time() - fighter.DownSince < SecondsDown) return;
    fighter.DownSince = 0;
    if (_deaths % 2 == 0) {
      Get<Units::UnitsService>().Despawn(fighter.Id);
      return Spawn(fighter);
    }
    auto& health = unit.RuntimeStats[Units::RuntimeStatId::Health];
    health.Set(health.MaxValue());
    unit.RuntimeStats.Alive().Set(true);
    unit.View.Agent().Warp(fighter.Start);
  }

  const Fighter* FindEnemy(const Units::UnitInstance& unit) {
    const Fighter* nearest = nullptr;
    float least = std::numeric_limits<float>::max();
    for (const Fighter& other : _fighters) {
      Units::UnitInstance enemy = Get<Units::UnitsService>().GetUnitInstance(other.Id);
      float distance = glm::distance(enemy.View.GetTransform().Position(), unit.View.GetTransform().Position());
      if (enemy.Data.TeamId == unit.Data.TeamId || !enemy.RuntimeStats.Alive().Value() || distance >= least) continue;
      least = distance;
      nearest = &other;
    }
    return nearest;
  }

  void Fight(Units::UnitInstance& unit, const UnitId& enemyId) {
    const auto& enemy = Get<Units::UnitsService>().GetUnitView(enemyId);
    Vector3 way = enemy.GetTransform().Position() - unit.View.GetTransform().Position();
    float gap = glm::length(way) - unit.View.Body().Radius() - enemy.Body().Radius();
    bool isFar = gap > unit.Stats[Units::StatId::AttackRange].Value() * 0.9f;
    AnimatorProxy& animator = unit.View.AnimatorProxy();
    animator.SetBool(animator.GetPropertyId("Walking"), isFar);
    NavAgent& agent = unit.View.Agent();
    if (isFar) {
      agent.Speed = unit.Stats[Units::StatId::MoveSpeed].Value();
      agent.SetDestination(enemy.GetTransform().Position());
    } else {
      agent.ResetPath();
      unit.View.GetTransform().SetRotation(LookRotation(OnGround(way)));
      Get<Player::AttackController>().Attack(unit.Id, enemyId, nullptr, nullptr);
    }
  }

  Core::JsonSerializationService _json;
  Core::Container _container;
  std::vector<Fighter> _fighters;
  int _deaths = 0;
};

}  // namespace Features
