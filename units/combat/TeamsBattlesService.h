#pragma once
#include "units/combat/AttackController.h"

namespace Features::Teams {

/// When a team last dealt or took damage.
struct TeamBattleInfo {
  float LastDamageTime = 0;  // in seconds of game time; 0 stands for never
  bool operator==(const TeamBattleInfo&) const = default;
};

/// Tracks which teams are fighting, so that their units see farther and mercenaries may go farther from the hero.
/// The caller decides how long a fight counts.
class TeamsBattlesService {
public:
  TeamsBattlesService(const Units::UnitsService& unitsService, Player::AttackController& attackController);

  TeamBattleInfo GetUnitTeamBattleInfo(TeamId team) const;
  /// The info of the unit's team. Throws when there is no such unit.
  TeamBattleInfo GetUnitTeamBattleInfo(const Units::UnitId& unitId) const;

private:
  void OnUnitDamaged(const Player::Wound& wound);

  const Units::UnitsService& _unitsService;
  std::map<TeamId, TeamBattleInfo> _battles;
  Subscriptions _subscriptions;
};

}  // namespace Features::Teams
