/*
 * Gives the tasks of a tree their common helpers for moving, measuring and looking, and prints the
 * shared state.
 */
#include "ai/tree/Blackboard.h"

#include "engine/physics/Physics.h"

namespace Features::AI {

void OwnerData::SetWalking(bool isWalking) const {
  AnimatorProxy& animator = Unit.View.AnimatorProxy();
  animator.SetBool(animator.GetPropertyId("Walking"), isWalking);
}

void OwnerData::Halt() const {
  SetWalking(false);
  Unit.View.Agent().IsStopped = true;
}

float OwnerData::GapTo(const EnemyDescriptor& enemy) const {
  // Positions 5 apart with radii 1 and 0.5 leave a gap of 3.5. The result is negative when the
  // bodies overlap.
  return glm::distance(Unit.Position(), enemy.Transform->Position()) - enemy.Radius - Unit.View.Body().Radius();
}

bool OwnerData::Sees(const EnemyDescriptor& enemy) const {
  constexpr float EyeHeight = 1;
  Vector3 position = Unit.Position();
  // The ray starts at eye height and runs parallel to the line between the two positions. Its
  // length is the gap, so a wall behind the enemy doesn't count.
  return !Physics::Raycast(position + Up * EyeHeight, enemy.Transform->Position() - position, GapTo(enemy),
                           Layers::Mask({"Default", "Terrain"}));
}

void MovementData::Clear(const char* pointType) {
  // StoppingDistance and MovementStatus keep their values.
  Forward = MovementTargetPoint = Vector3(0);
  SpeedModifierPercent = 0;
  MovementTargetPointType = pointType;
}

std::string Blackboard::Describe() const {
  Vector3 place = Owner.Unit.Position(), goal = Movement.MovementTargetPoint;
  // Tests Enemy itself and not HasEnemy, so a target whose transform is gone is still named.
  return fmt::format(
      "{} ({}) at {:.1f}, {:.1f} goes to {:.1f}, {:.1f} ({}, {}); enemy: {} ({}); attacks: {}, casts: {}, "
      "flees: {} ({}), near its master: {}",
      Owner.Unit.Id, Owner.Unit.Data.UnitType, place.x, place.z, goal.x, goal.z, Movement.MovementTargetPointType,
      Movement.MovementStatus, Enemy.Enemy ? Enemy.Enemy->UnitId : UnitId("none"), Enemy.TargetAvailableForAttackInfo,
      Enemy.AttackInProgress, Skill.SkillInProgress, RunAway.IsRunningAway, RunAway.RunAwayStatus, Master.MasterIsNear);
}

}  // namespace Features::AI
