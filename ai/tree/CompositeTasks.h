#pragma once
#include "ai/tree/Task.h"

namespace Features::AI {

/// Ticks its children in order for as long as they succeed.
class SequenceTask : public Task {
public:
  explicit SequenceTask(std::vector<TaskPointer> children) : _children(std::move(children)) {}
  TaskResult Tick(float deltaTime) override;

private:
  std::vector<TaskPointer> _children;
};

/// Ticks its children in order until one returns something other than Failure.
class SelectorTask : public Task {
public:
  explicit SelectorTask(std::vector<TaskPointer> children) : _children(std::move(children)) {}
  TaskResult Tick(float deltaTime) override;

private:
  std::vector<TaskPointer> _children;
};

/// Returns Success when its child returns Failure, and Failure otherwise (also for Running).
class FirstChildrenInverterTask : public Task {
public:
  explicit FirstChildrenInverterTask(TaskPointer child) : _child(std::move(child)) {}
  TaskResult Tick(float deltaTime) override;

private:
  TaskPointer _child;
};

/// Ticks its child `repeatCount` + 1 times, once per tick, ignoring the result. Returns Running meanwhile, then
/// Failure.
class RepeaterTask : public Task {
public:
  static constexpr int32_t Forever = std::numeric_limits<int32_t>::max();

  RepeaterTask(int32_t repeatCount, TaskPointer child) : _repeatCount(repeatCount), _child(std::move(child)) {}
  TaskResult Tick(float deltaTime) override;

private:
  const int32_t _repeatCount;
  int64_t _counter = 0;
  TaskPointer _child;
};

class FailTask : public Task {
public:
  TaskResult Tick(float) override { return TaskResult::Failure; }
};

/// Succeeds once every `duration` seconds, and returns Running in between.
class WaitTask : public Task {
public:
  explicit WaitTask(float duration) : _duration(duration) {}
  TaskResult Tick(float deltaTime) override;

private:
  const float _duration;
  float _waitProgress = 0;
};

/// Succeeds while the predicate is true.
class CheckBlackboardConditionTask : public Task {
public:
  explicit CheckBlackboardConditionTask(std::function<bool()> condition) : _condition(std::move(condition)) {}
  TaskResult Tick(float) override { return _condition() ? TaskResult::Success : TaskResult::Failure; }

private:
  std::function<bool()> _condition;
};

// Short forms, so that a tree can be read where it is put together.

inline TaskPointer Sequence(std::vector<TaskPointer> children) {
  return std::make_shared<SequenceTask>(std::move(children));
}
inline TaskPointer Selector(std::vector<TaskPointer> children) {
  return std::make_shared<SelectorTask>(std::move(children));
}
inline TaskPointer Not(TaskPointer child) { return std::make_shared<FirstChildrenInverterTask>(std::move(child)); }
inline TaskPointer While(std::function<bool()> condition) {
  return std::make_shared<CheckBlackboardConditionTask>(std::move(condition));
}

}  // namespace Features::AI
