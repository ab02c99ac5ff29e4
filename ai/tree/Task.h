#pragma once

namespace Features::AI {

enum class TaskResult { Success, Running, Failure };

/// A node of a behaviour tree: a condition or an action of one unit.
///
/// The whole tree is ticked from its root every frame, so a condition placed before an action is checked again while
/// the action runs. An action that spans frames keeps its own state. A task may appear in several places of its tree,
/// and then has one state for all of them. Coroutines are written as Engine::Task in this namespace.
class Task {
public:
  virtual ~Task() = default;
  /// `deltaTime` is the seconds since the last frame.
  virtual TaskResult Tick(float deltaTime) = 0;
};

using TaskPointer = std::shared_ptr<Task>;

}  // namespace Features::AI
