#pragma once
#include "ai/tree/Blackboard.h"
#include "ai/tree/Task.h"

namespace Features::AI {

// Tasks that carry out MovementData. The tasks in MovementPointTasks.h fill it in.

/// Walks to the chosen point. Returns Running on the way, Success on arrival, and Failure when the unit can't walk
/// there or has no point.
class MoveToPointTask : public Task {
public:
  MoveToPointTask(const OwnerData& owner, MovementData& movement) : _owner(owner), _movement(movement) {}
  TaskResult Tick(float deltaTime) override;

private:
  TaskResult Stop(const char* status, TaskResult result);

  const OwnerData& _owner;
  MovementData& _movement;
};

class StopMovementTask : public Task {
public:
  explicit StopMovementTask(const OwnerData& owner) : _owner(owner) {}
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
};

/// Turns the unit towards its controller's TargetRotationPosition if that is set, otherwise to MovementData::Forward.
/// Returns Failure when there is no direction to turn to.
class RotationTask : public Task {
public:
  RotationTask(const OwnerData& owner, const MovementData& movement) : _owner(owner), _movement(movement) {}
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
  const MovementData& _movement;
};

/// Succeeds as soon as the unit faces MovementData::Forward.
class WaitForTargetRotationTask : public Task {
public:
  WaitForTargetRotationTask(const OwnerData& owner, const MovementData& movement)
      : _owner(owner), _movement(movement) {}
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
  const MovementData& _movement;
};

/// Sets a bool parameter of the unit's animator.
class SetAnimationBoolPropertyTask : public Task {
public:
  SetAnimationBoolPropertyTask(const OwnerData& owner, const Text& propertyName, bool value);
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
  const int _propertyId;
  const bool _value;
};

}  // namespace Features::AI
