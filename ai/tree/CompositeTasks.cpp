/*
 * Combines or repeats the results of child tasks. Sequence and selector remember no position: each
 * tick starts again at the first child.
 */
#include "ai/tree/CompositeTasks.h"

namespace Features::AI {

TaskResult SequenceTask::Tick(float deltaTime) {
  for (const TaskPointer& child : _children) {
    TaskResult result = child->Tick(deltaTime);
    if (result != TaskResult::Success) return result;
  }
  return TaskResult::Success;
}

TaskResult SelectorTask::Tick(float deltaTime) {
  for (const TaskPointer& child : _children) {
    TaskResult result = child->Tick(deltaTime);
    if (result != TaskResult::Failure) return result;
  }
  return TaskResult::Failure;
}

TaskResult FirstChildrenInverterTask::Tick(float deltaTime) {
  return _child->Tick(deltaTime) == TaskResult::Failure ? TaskResult::Success : TaskResult::Failure;
}

TaskResult RepeaterTask::Tick(float deltaTime) {
  // With a repeat count of 2 the child is ticked at counters 0, 1 and 2, and the fourth call
  // fails. The 64-bit counter can pass Forever without overflow.
  if (_counter > _repeatCount) return TaskResult::Failure;
  _child->Tick(deltaTime);
  _counter++;
  return TaskResult::Running;
}

TaskResult WaitTask::Tick(float deltaTime) {
  _waitProgress += deltaTime;
  if (_waitProgress < _duration) return TaskResult::Running;
  // Drops the overshoot: a wait of 1 that succeeds at 1.2 starts again from 0.
  _waitProgress = 0;
  return TaskResult::Success;
}

}  // namespace Features::AI
