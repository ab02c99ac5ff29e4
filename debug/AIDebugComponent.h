#pragma once
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Features::AI {

struct Blackboard;

/// A unit's blackboard as texts, for a debugger or an inspector. It does nothing per frame. No scene or template of the
/// game uses it.
class AIDebugComponent : public Component {
public:
  std::string UnitId;
  std::string AttackInProgress;
  std::string MovementTargetPoint;
  std::string StoppingDistance;
  std::string MaxMasterDistance;
  std::string MovementTargetPointType;
  std::string MasterIsNear;
  std::string TargetAvailableForAttack;
  std::string TargetAvailableForAttackInfo;
  std::string RotatedToTarget;
  std::string IsRunningAway;
  std::string RunAwayStatus;
  std::string MovementStatus;

  /// Keeps a pointer to the blackboard, which is replaced when its unit respawns and freed when it despawns.
  void InjectBlackboard(const Blackboard& blackboard) { _blackboard = &blackboard; }
  /// Fills the texts from the blackboard, which must still exist. TargetAvailableForAttack and RotatedToTarget are left
  /// to the caller, since the tasks that decide them store no result.
  void Refresh();

  RECORD(UnitId, AttackInProgress, MovementTargetPoint, StoppingDistance, MaxMasterDistance, MovementTargetPointType,
         MasterIsNear, TargetAvailableForAttack, TargetAvailableForAttackInfo, RotatedToTarget, IsRunningAway,
         RunAwayStatus, MovementStatus)

private:
  const Blackboard* _blackboard = nullptr;
};

}  // namespace Features::AI
