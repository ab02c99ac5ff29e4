#pragma once
#include "units/combat/AttackController.h"

namespace Features {

/// Two teams of any units that fight without a mind of their own and without an end: each walks to the nearest enemy
/// and strikes. Who has fallen rises again after a while, or leaves the field and comes back anew, in turns.
class Fighters {
public:
  Fighters(Units::UnitsService& units, Player::AttackController& attacks);

  /// Puts fighters on their team's side, the hero's friends on the left: three deep, from the middle outwards.
  void Add(int count, const Text& type);
  /// Adds one of each type that FIGHTERS names in the environment, such as "Footman Wolf Brute", or else of these.
  void AddWanted(const char* usual);
  /// Lets a unit that somebody else leads be one of those who are fought.
  void Join(const Units::UnitId& unitId) { _all.push_back(unitId); }

  /// What each fighter decides in a frame: to walk to the nearest enemy, to strike, to rise again.
  void Think();

  int Deaths() const { return _deaths; }

private:
  struct Fighter {
    Units::UnitId Id;
    Text Type;
    Vector3 Start{0};
    float DownSince = 0;  // 0 while it stands
  };

  void Spawn(const Fighter& fighter);
  void Rest(Fighter& fighter, Units::UnitInstance& unit);
  /// The nearest one, or none.
  Units::UnitId FindEnemy(const Units::UnitInstance& unit) const;
  void Fight(Units::UnitInstance& unit, const Units::UnitId& enemyId);
  /// Towards a place, or no further.
  static void Walk(Units::UnitInstance& unit, std::optional<Vector3> goal);

  Units::UnitsService& _units;
  Player::AttackController& _attacks;
  std::vector<Fighter> _fighters;
  std::vector<Units::UnitId> _all;  // who is fought
  int _deaths = 0;
  Tasks _tasks;
};

}  // namespace Features
