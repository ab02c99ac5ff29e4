#pragma once
#include "ai/tree/Blackboard.h"
#include "ai/tree/Task.h"

namespace Features::AI {

// What carries out the wishes of the movement data. The tasks of MovementPointTasks.h choose them.

/// Walks to the chosen point. Runs on the way, succeeds when it stands there, fails when the unit cannot walk.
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

/// Turns the unit to where it is to look, or to whom somebody else has turned it. Fails when it need not.
class RotationTask : public Task {
public:
  RotationTask(const OwnerData& owner, const MovementData& movement) : _owner(owner), _movement(movement) {}
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
  const MovementData& _movement;
};

/// Succeeds as soon as the unit looks where it is to look.
class WaitForTargetRotationTask : public Task {
public:
  WaitForTargetRotationTask(const OwnerData& owner, const MovementData& movement)
      : _owner(owner), _movement(movement) {}
  TaskResult Tick(float deltaTime) override;

private:
  const OwnerData& _owner;
  const MovementData& _movement;
};

/// Sets a flag of the unit's animation.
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
