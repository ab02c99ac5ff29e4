#pragma once
#include "ai/tree/Task.h"

namespace Features::AI {

/// Asks its children in their order as long as they succeed.
class SequenceTask : public Task {
public:
  explicit SequenceTask(std::vector<TaskPointer> children) : _children(std::move(children)) {}
  TaskResult Tick(float deltaTime) override;

private:
  std::vector<TaskPointer> _children;
};

/// Asks its children in their order until one does not fail.
class SelectorTask : public Task {
public:
  explicit SelectorTask(std::vector<TaskPointer> children) : _children(std::move(children)) {}
  TaskResult Tick(float deltaTime) override;

private:
  std::vector<TaskPointer> _children;
};

/// Succeeds where its child fails, and fails where it does anything else.
class FirstChildrenInverterTask : public Task {
public:
  explicit FirstChildrenInverterTask(TaskPointer child) : _child(std::move(child)) {}
  TaskResult Tick(float deltaTime) override;

private:
  TaskPointer _child;
};

/// Asks its child whatever comes of it, once more than it is told to repeat.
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

/// Succeeds each time that so many seconds have passed.
class WaitTask : public Task {
public:
  explicit WaitTask(float duration) : _duration(duration) {}
  TaskResult Tick(float deltaTime) override;

private:
  const float _duration;
  float _waitProgress = 0;
};

/// Succeeds while something is so.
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
