#pragma once

namespace Engine {

/// The parts of a frame, in their order. Higher layers hook their work into them with a FrameStep.
enum class Phase {
  Input,           // platform and pointer events
  FixedUpdate,     // once before each physics step
  Physics,         // the step itself, then triggers
  Update,          // the OnUpdate event of the services
  Components,      // Start and Update of the components
  Tasks,           // tasks whose wait is over resume
  Crowd,           // agents move
  Animation,       // poses and clip events
  LateUpdate,      // the frame's last event before drawing
  LateComponents,  // Start of what was made in this frame, and LateUpdate
  Layout,
  Draw,
  Destruction,  // objects destroyed in this frame are deleted, then retired services
  SceneChange,  // scenes that are ready replace the old ones
};

/// Work that is done in each frame for as long as this object lives. Steps of one phase run in the order in which they
/// were made. If a step throws, the exception is logged and the others still run.
class FrameStep {
public:
  FrameStep(Phase phase, std::string name, std::function<void()> work);
  ~FrameStep();
  FrameStep(const FrameStep&) = delete;
  FrameStep& operator=(const FrameStep&) = delete;

private:
  friend class Frame;
  Phase _phase;
  std::string _name;
  std::function<void()> _work;
};

/// Runs the game, one frame after the other.
class Frame {
public:
  /// Runs one whole frame, so many seconds after the last one.
  static void Run(double realSeconds);

  /// Keeps an object alive until the end of this frame, after the scene objects destroyed in it. So a service container
  /// can be dropped from inside a click, a trigger or a frame event of the very services that it holds. What was
  /// retired last is destroyed first.
  template <class T>
  requires(!std::is_lvalue_reference_v<T>) static void Retire(T&& owned) {
    Keep(std::make_shared<T>(std::move(owned)));
  }

  /// Does at once what is done at the end of a frame: for shutdown and for tests.
  static void Settle();

private:
  static void Run(Phase phase);
  static void Keep(std::shared_ptr<void> owned);
};

}  // namespace Engine
