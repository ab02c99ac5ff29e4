#include "Fighters.h"

#include "core/container/Service.h"
#include "engine/base/Random.h"
#include "engine/tasks/Clock.h"

namespace Features {

Fighters::Fighters(Units::UnitsService& units, Player::AttackController& attacks) : _units(units), _attacks(attacks) {}

void Fighters::Add(int count, const Text& type) {
  float side = _units.GetUnitTypeInfo(type).TeamId == Teams::TeamId::King ? -1 : 1;
  for (; count > 0; count--) {
    constexpr float Gap = 1.5f;
    auto friends = std::ranges::count_if(_fighters, [side](const Fighter& other) { return other.Start.x * side > 0; });
    auto file = friends / 3;
    float x = 5 + Gap * float(friends % 3);
    float z = Gap * float((file + 1) / 2);
    _fighters.push_back({Random::Guid(), type, {x * side, 0, file % 2 == 0 ? z : -z}});
    _all.push_back(_fighters.back().Id);
    Spawn(_fighters.back());
  }
}

void Fighters::AddWanted(const char* usual) {
  const char* wanted = std::getenv("FIGHTERS");
  std::istringstream types(wanted ? wanted : usual);
  for (std::string type; types >> type;) Add(1, type);
}

void Fighters::Think() {
  for (Fighter& fighter : _fighters) {
    Units::UnitInstance unit = _units.GetUnitInstance(fighter.Id);
    if (!unit.RuntimeStats.Alive().Value())
      Rest(fighter, unit);
    else
      Fight(unit, FindEnemy(unit));
  }
}

void Fighters::Spawn(const Fighter& fighter) {
  _units.Spawn(fighter.Id, fighter.Type, fighter.Start, {0, fighter.Start.x < 0 ? 90 : -90, 0});
}

void Fighters::Rest(Fighter& fighter, Units::UnitInstance& unit) {
  constexpr float SecondsDown = 3;
  if (fighter.DownSince == 0) {
    fighter.DownSince = Clock::Time();
    _deaths++;
  }
  if (Clock::Time() - fighter.DownSince < SecondsDown) return;
  fighter.DownSince = 0;
  if (_deaths % 2 == 0) {
    _units.Despawn(fighter.Id);
    return Spawn(fighter);
  }
  auto& health = unit.RuntimeStats[Units::RuntimeStatId::Health];
  health.Set(health.MaxValue());
  unit.RuntimeStats.Alive().Set(true);
  unit.View.Agent().Warp(fighter.Start);
}

Units::UnitId Fighters::FindEnemy(const Units::UnitInstance& unit) const {
  Units::UnitId nearest;
  float least = std::numeric_limits<float>::max();
  for (const Units::UnitId& id : _all) {
    Units::UnitInstance other = _units.GetUnitInstance(id);
    float distance = glm::distance(other.View.GetTransform().Position(), unit.View.GetTransform().Position());
    if (other.Data.TeamId == unit.Data.TeamId || !other.RuntimeStats.Alive().Value() || distance >= least) continue;
    least = distance;
    nearest = id;
  }
  return nearest;
}

void Fighters::Fight(Units::UnitInstance& unit, const Units::UnitId& enemyId) {
  if (enemyId.IsNoneOrEmpty()) return Walk(unit, std::nullopt);
  const auto& enemy = _units.GetUnitView(enemyId);
  Vector3 way = enemy.GetTransform().Position() - unit.View.GetTransform().Position();
  float gap = glm::length(way) - unit.View.Body().Radius() - enemy.Body().Radius();
  if (gap > unit.Stats[Units::StatId::AttackRange].Value() * 0.9f) return Walk(unit, enemy.GetTransform().Position());
  Walk(unit, std::nullopt);
  unit.View.GetTransform().SetRotation(LookRotation(OnGround(way)));
  _tasks.Run(_attacks.Attack(unit.Id, enemyId));
}

void Fighters::Walk(Units::UnitInstance& unit, std::optional<Vector3> goal) {
  AnimatorProxy& animator = unit.View.AnimatorProxy();
  animator.SetBool(animator.GetPropertyId("Walking"), goal.has_value());
  NavAgent& agent = unit.View.Agent();
  agent.Speed = unit.Stats[Units::StatId::MoveSpeed].Value();
  if (goal)
    agent.SetDestination(*goal);
  else
    agent.ResetPath();
}

}  // namespace Features

template struct Core::Service<Features::Fighters>;
