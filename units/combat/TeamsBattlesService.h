#pragma once
#include "units/combat/AttackController.h"

namespace Features::Teams {

/// When a team last dealt or took damage.
struct TeamBattleInfo {
  float LastDamageTime = 0;  // in seconds of game time; 0 stands for never
  bool operator==(const TeamBattleInfo&) const = default;
};

/// Remembers which teams are fighting, so that their units look farther and mercenaries dare more. How long a fight
/// counts is for the asker to say.
class TeamsBattlesService {
public:
  TeamsBattlesService(const Units::UnitsService& unitsService, Player::AttackController& attackController);

  TeamBattleInfo GetUnitTeamBattleInfo(TeamId team) const;
  /// That of the unit's team. Fails when there is no such unit.
  TeamBattleInfo GetUnitTeamBattleInfo(const Units::UnitId& unitId) const;

private:
  void OnUnitDamaged(const Player::Wound& wound);

  const Units::UnitsService& _unitsService;
  std::map<TeamId, TeamBattleInfo> _battles;
  Subscriptions _subscriptions;
};

}  // namespace Features::Teams
