/*
 * Fills the container with the configs and services that a fight needs, built in code so that
 * tests can count on round numbers. The constructor registers the teams and then the hero's side,
 * and only afterwards asks for the first service, which may need any of them. No unit is spawned
 * here: tests do that through Spawn, and read the outcome through Health.
 */
#include "Battlefield.h"

#include "rendering/postprocessing/PostprocessingController.h"
#include "ui/builder/UIBuilderService.h"
#include "ui/camera/GameCamera.h"

namespace Features::Player {

Battlefield::Battlefield() {
  RegisterTeams();
  RegisterHero();
  // Nothing else here asks for this service, and a killed unit has to be handled from the first
  // hit on.
  Get<DeathService>();
}

void Battlefield::Spawn(const char* id, const char* type, Vector3 position) {
  // Without a rotation the unit looks along z, and no AI is named for it, so it stays where a test
  // puts it.
  Get<UnitsService>().Spawn(id, type, position, {});
}

float Battlefield::Health(const char* id) {
  return Get<UnitsService>().GetRuntimeStats(id)[Units::RuntimeStatId::Health].Value();
}

void Battlefield::RegisterTeams() {
  auto melee = std::make_shared<MeleeAttackInfoData>();
  melee->AnimationTrigger = "attack";
  auto shot = std::make_shared<RangeAttackInfoData>();
  shot->AnimationTrigger = "attack";
  shot->ProjectilePath = "Arrow";
  shot->Speed = 20;
  auto bowShot = std::make_shared<BowRangeAttackInfoData>();
  // Copies just the part that both kinds of shot share; whatever a bow shot adds keeps its
  // default.
  static_cast<RangeAttackInfoData&>(*bowShot) = *shot;
  auto charged = std::make_shared<ChargedAttackInfoData>();
  charged->AnimationTrigger = "attack";
  charged->ChargeDuration = 0.5f;
  using Attack = std::shared_ptr<AttackInfoData>;
  UnitsService::UnitsConfig units;
  // Each attack is converted to the common pointer type, since the elements of the list must all
  // have one type. Knights and imps share a single melee object.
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
    // Least and greatest damage are equal, so no hit depends on chance. Stats that are not listed,
    // such as MoveSpeed and ManaMax, have to be raised by the test that needs them.
    data.Stats = {{StatId::HealthMax, 100},     {StatId::DamageMin, 40},          {StatId::DamageMax, 40},
                  {StatId::AttackSpeed, 1},     {StatId::AttackRange, 2},         {StatId::AttackAOESector, 180},
                  {StatId::AttackAOERange, 3},  {StatId::AttackAOEMultiplier, 1}, {StatId::DamageRangeMin, 40},
                  {StatId::DamageRangeMax, 40}, {StatId::RotationSpeed, 12},      {StatId::TargetRotationSpeed, 16}};
    units.Data.push_back(data);
  }
  _container.RegisterInstance(std::move(units));

  using Teams::RelationType;
  Network::Shared::Configs::Teams::TeamsConfig teams;
  // A team's place in the list equals its id, which lets the next lines pick teams by index. The
  // enmity is entered on both sides.
  for (int id = 0; id < 4; id++) teams.Data.push_back({Teams::TeamId(id), {}});
  teams.Data[0].OverridingRelations = {{Teams::TeamId::Undead, RelationType::Enemy}};
  teams.Data[1].OverridingRelations = {{Teams::TeamId::King, RelationType::Enemy}};
  _container.RegisterInstance(std::move(teams));
  // Ties each runtime value to the stat that is its maximum, so a fighter begins with 100 health.
  _container.RegisterInstance(UnitsService::RuntimeStatsConfigs{
      {{Units::RuntimeStatId::Health, StatId::HealthMax}, {Units::RuntimeStatId::Mana, StatId::ManaMax}}});
  _container.RegisterInstance(UnitsService::StatsConfig());
}

void Battlefield::RegisterHero() {
  PlayerConfig player;
  // Only a unit spawned under this id is the player's.
  player.HeroId = "hero";
  player.InteractionRange = 2;
  player.InteractableVisibilityRange = 8;
  player.AutoGatherRange = 2.5f;
  player.AttackStickyFactorContribution = 0.4f;
  player.AttackDistanceContribution = 1;
  player.AttackAngleContribution = 0.8f;
  _container.RegisterInstance(std::move(player));
  _container.RegisterInstance(Core::LocalizationService::LocalizationConfig());
  _container.RegisterInstance(CustomInteractablesService::InteractablesConfig());
  // Registered under the interface too, so that services which ask for INPCService get the same
  // stub that tests can fill.
  _container.RegisterInstance<People, INPCService>(_people);
  SceneObject& eye = SceneObject::Make("Camera");
  eye.Add<Engine::Camera>();
  eye.Add<Rendering::PostprocessingController>();
  auto& camera = eye.Add<Camera::GameCamera>();
  _container.RegisterInstance<Camera::GameCamera, Camera::IGameCamera>(camera);
  _container.Register<Core::LocalizationService>();
  _container.RegisterInstance<AnalyticsServiceStub, IAnalyticsService>(_analytics);
  _container.Register<UIBuilder::UIBuilderService>();
  _container.Register<HeroUnitSelectionService>();
  _container.Register<HeroFeatures>();
  _container.Register<CustomInteractablesService>();
  _container.Register<InteractionController>();
}

}  // namespace Features::Player
