/*
 * Turns MovementData into orders for the unit's navigation agent, transform and animator.
 * MoveToPointTask refreshes the agent's settings on each tick and reads the agent's state back as
 * its result; when it ends, it halts the unit through Stop. The TurnsItself flag decides who
 * rotates the unit: the agent if no Forward is given, otherwise RotationTask.
 */
#include "ai/tasks/MovementTasks.h"

#include "engine/tasks/Clock.h"

namespace Features::AI {

TaskResult MoveToPointTask::Tick(float) {
  constexpr float StandingPriority = 50, RunningPriority = 99;  // the faster one makes way
  constexpr float SmallestChange = 0.075f;                      // of the destination that is worth a new path
  NavAgent& agent = _owner.Unit.View.Agent();
  agent.StoppingDistance = _movement.StoppingDistance;
  float pace = glm::length(agent.Velocity());
  // Gives 50 to a standing unit and 99 to one at full speed. The lower bound on the speed prevents
  // a division by zero.
  agent.AvoidancePriority = Round(Lerp(StandingPriority, RunningPriority, pace / std::max(agent.Speed, 0.001f)));
  // A zero target point means that there is none.
  if (!_owner.Controller.MovementEnabled || IsZero(_movement.MovementTargetPoint) || !agent.IsActive() ||
      !agent.IsOnMesh()) {
    agent.TurnsItself = false;
    return Stop("Movement disabled or target point is zero", TaskResult::Failure);
  }

  agent.TurnsItself = IsZero(_movement.Forward);
  // A pursued enemy shifts the point on nearly every tick, and small shifts don't justify another
  // path search.
  if (glm::distance(agent.Destination(), _movement.MovementTargetPoint) > SmallestChange)
    agent.SetDestination(_movement.MovementTargetPoint);
  const auto& speed = _owner.Unit.Stats[StatId::MoveSpeed];
  // The modifier is a fraction despite its name: 0.2 turns a speed of 5 into 6.
  agent.Speed = speed.Value() * (1 + _movement.SpeedModifierPercent);
  agent.AngularSpeed = _owner.Stat(StatId::RotationSpeed) * 360;
  AnimatorProxy& animator = _owner.Unit.View.AnimatorProxy();
  // Relative to the initial speed, so a unit boosted from 4 to 6 animates at 1.5.
  animator.SetFloat(animator.GetPropertyId("moveSpeed"), speed.InitialValue() > 0 ? pace / speed.InitialValue() : 0);

  if (agent.PathStatus() == PathStatus::Invalid) return Stop("Path invalid", TaskResult::Failure);
  // A unit still waiting for its path also stands still, so without the pending check it could
  // count as arrived before it sets off.
  if (!agent.IsPathPending() && agent.Velocity() == Vector3(0) && agent.RemainingDistance() <= agent.StoppingDistance)
    return Stop("Arrived", TaskResult::Success);
  agent.IsStopped = false;
  _owner.SetWalking(true);
  _movement.MovementStatus = "Moving";
  return TaskResult::Running;
}

TaskResult MoveToPointTask::Stop(const char* status, TaskResult result) {
  _owner.Halt();
  _movement.MovementStatus = status;
  return result;
}

TaskResult StopMovementTask::Tick(float) {
  if (!_owner.Unit.View.Agent().IsStopped) _owner.Halt();
  return TaskResult::Success;
}

TaskResult RotationTask::Tick(float deltaTime) {
  Vector3 target = _owner.Controller.TargetRotationPosition;
  Vector3 forward = OnGround(IsZero(target) ? _movement.Forward : target - _owner.Unit.Position());
  if (IsZero(forward)) return TaskResult::Failure;
  // Otherwise the agent and this task would both turn the unit.
  _owner.Unit.View.Agent().TurnsItself = false;
  Transform& unit = _owner.Unit.View.GetTransform();
  // The part of the remaining turn made in this tick: a speed of 5 and a frame of 0.02 s give a
  // tenth. The clamp keeps a long frame from turning past the target.
  float share = Clamp01(_owner.Stat(StatId::RotationSpeed) * deltaTime);
  unit.SetRotation(Blend(unit.Rotation(), LookRotation(forward), share));
  return TaskResult::Success;
}

TaskResult WaitForTargetRotationTask::Tick(float) {
  constexpr float Tolerance = 5;  // degrees
  // Only measures the angle, so another task has to do the turning, or this one stays Running.
  float angle = Angle(OnGround(_movement.Forward), OnGround(_owner.Unit.View.GetTransform().Forward()));
  return angle < Tolerance ? TaskResult::Success : TaskResult::Running;
}

// Looks the id up once, so the owner's view must already exist when the task is built.
SetAnimationBoolPropertyTask::SetAnimationBoolPropertyTask(const OwnerData& owner, const Text& propertyName, bool value)
    : _owner(owner), _propertyId(owner.Unit.View.AnimatorProxy().GetPropertyId(propertyName.View())), _value(value) {}

TaskResult SetAnimationBoolPropertyTask::Tick(float) {
  _owner.Unit.View.AnimatorProxy().SetBool(_propertyId, _value);
  return TaskResult::Success;
}

}  // namespace Features::AI
