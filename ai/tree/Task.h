#pragma once

namespace Features::AI {

enum class TaskResult { Success, Running, Failure };

/// A node of a behaviour tree: a question or a deed of one unit.
///
/// The whole tree is asked anew in each frame, from its root, so that a question that stands before a deed also stands
/// before going on with it. What takes longer than a frame keeps its own state. A task may stand in several places of
/// its tree; it then keeps one state for all of them. Tasks that wait (Engine::Task) go by their full name here.
class Task {
public:
  virtual ~Task() = default;
  /// Takes the seconds since the last frame.
  virtual TaskResult Tick(float deltaTime) = 0;
};

using TaskPointer = std::shared_ptr<Task>;

}  // namespace Features::AI
