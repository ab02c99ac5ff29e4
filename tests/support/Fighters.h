#pragma once
#include "engine/base/Random.h"
#include "engine/tasks/Clock.h"
#include "units/combat/AttackController.h"

namespace Features {

/// Two teams of any units that fight without a mind of their own and without an end: each walks to the nearest enemy
/// and strikes. Who has fallen rises again after a while, or leaves the field and comes back anew, in turns.
class Fighters {
public:
  Fighters(Units::UnitsService& units, Player::AttackController& attacks) : _units(units), _attacks(attacks) {}

  /// Puts fighters on their team's side, the hero's friends on the left: three deep, from the middle outwards.
  void Add(int count, const Text& type) {
    float side = _units.GetUnitTypeInfo(type).TeamId == Teams::TeamId::King ? -1 : 1;
    for (; count > 0; count--) {
      constexpr float Gap = 1.5f;
      auto friends =
          std::ranges::count_if(_fighters, [side](const Fighter& other) { return other.Start.x * side > 0; });
      auto file = friends / 3;
      float x = 5 + Gap * float(friends % 3);
      float z = Gap * float((file + 1) / 2);
      _fighters.push_back({Random::Guid(), type, {x * side, 0, file % 2 == 0 ? z : -z}});
      _all.push_back(_fighters.back().Id);
      Spawn(_fighters.back());
    }
  }
  /// Adds one of each type that FIGHTERS names in the environment, such as "Footman Wolf Brute", or else of these.
  void AddWanted(const char* usual) {
    const char* wanted = std::getenv("FIGHTERS");
    std::istringstream types(wanted ? wanted : usual);
    for (std::string type; types >> type;) Add(1, type);
  }
  /// Lets a unit that somebody else leads be one of those who are fought.
  void Join(const Units::UnitId& unitId) { _all.push_back(unitId); }

  /// What each fighter decides in a frame: to walk to the nearest enemy, to strike, to rise again.
  void Think() {
    for (Fighter& fighter : _fighters) {
      Units::UnitInstance unit = _units.GetUnitInstance(fighter.Id);
      if (!unit.RuntimeStats.Alive().Value())
        Rest(fighter, unit);
      else
        Fight(unit, FindEnemy(unit));
    }
  }

  int Deaths() const { return _deaths; }

private:
  struct Fighter {
    Units::UnitId Id;
    Text Type;
    Vector3 Start{0};
    float DownSince = 0;  // 0 while it stands
  };

  void Spawn(const Fighter& fighter) {
    _units.Spawn(fighter.Id, fighter.Type, fighter.Start, {0, fighter.Start.x < 0 ? 90 : -90, 0});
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
      _units.Despawn(fighter.Id);
      return Spawn(fighter);
    }
    auto& health = unit.RuntimeStats[Units::RuntimeStatId::Health];
    health.Set(health.MaxValue());
    unit.RuntimeStats.Alive().Set(true);
    unit.View.Agent().Warp(fighter.Start);
  }

  /// The nearest one, or none.
  Units::UnitId FindEnemy(const Units::UnitInstance& unit) const {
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

  void Fight(Units::UnitInstance& unit, const Units::UnitId& enemyId) {
    if (enemyId.IsNoneOrEmpty()) return Walk(unit, std::nullopt);
    const auto& enemy = _units.GetUnitView(enemyId);
    Vector3 way = enemy.GetTransform().Position() - unit.View.GetTransform().Position();
    float gap = glm::length(way) - unit.View.Body().Radius() - enemy.Body().Radius();
    if (gap > unit.Stats[Units::StatId::AttackRange].Value() * 0.9f) return Walk(unit, enemy.GetTransform().Position());
    Walk(unit, std::nullopt);
    unit.View.GetTransform().SetRotation(LookRotation(OnGround(way)));
    _tasks.Run(_attacks.Attack(unit.Id, enemyId));
  }

  /// Towards a place, or no further.
  static void Walk(Units::UnitInstance& unit, std::optional<Vector3> goal) {
    AnimatorProxy& animator = unit.View.AnimatorProxy();
    animator.SetBool(animator.GetPropertyId("Walking"), goal.has_value());
    NavAgent& agent = unit.View.Agent();
    agent.Speed = unit.Stats[Units::StatId::MoveSpeed].Value();
    if (goal)
      agent.SetDestination(*goal);
    else
      agent.ResetPath();
  }

  Units::UnitsService& _units;
  Player::AttackController& _attacks;
  std::vector<Fighter> _fighters;
  std::vector<Units::UnitId> _all;  // who is fought
  int _deaths = 0;
  Tasks _tasks;
};

}  // namespace Features
