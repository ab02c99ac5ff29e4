/*
 * Runs a frame as a fixed sequence of phases, each a list of pointers that FrameStep objects join
 * when constructed and leave when destroyed. Between the phases it advances the clock, repeats the
 * physics phases as often as the elapsed time asks, and resumes waiting tasks. Settle closes the
 * frame: destruction first, then the retired objects, then the scene change. The lists are
 * function-local statics, so a step made during static initialisation already finds its list.
 */
#include "engine/tasks/Frame.h"

#include "engine/base/Guard.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Wait.h"

namespace Engine {
namespace {

constexpr size_t PhaseCount = size_t(Phase::SceneChange) + 1;

/// The steps of one phase. One that is destroyed while they run leaves a null slot until the phase ends.
struct Steps {
  std::vector<FrameStep*> All;
  bool IsRunning = false;
};

Steps& StepsOf(Phase phase) {
  static std::array<Steps, PhaseCount> steps;
  return steps[size_t(phase)];
}

std::vector<std::shared_ptr<void>>& Retired() {
  static std::vector<std::shared_ptr<void>> retired;
  return retired;
}

}  // namespace

FrameStep::FrameStep(Phase phase, std::string name, std::function<void()> work)
    : _phase(phase), _name(std::move(name)), _work(std::move(work)) {
  StepsOf(_phase).All.push_back(this);
}

FrameStep::~FrameStep() {
  Steps& steps = StepsOf(_phase);
  // Erasing during a run would shift the later steps down by one, and the loop in Run would skip
  // one of them.
  if (steps.IsRunning)
    std::replace(steps.All.begin(), steps.All.end(), this, static_cast<FrameStep*>(nullptr));
  else
    std::erase(steps.All, this);
}

void Frame::Run(Phase phase) {
  Steps& steps = StepsOf(phase);
  steps.IsRunning = true;
  // The size is read again on each pass and slots are found by index, since a step may add others
  // to this phase; the vector may then reallocate, and the new ones still run.
  for (size_t i = 0; i < steps.All.size(); i++)
    if (FrameStep* step = steps.All[i]) Guard(step->_name, step->_work);
  steps.IsRunning = false;
  std::erase(steps.All, nullptr);
}

void Frame::Run(double realSeconds) {
  static double unsteppedSeconds = 0;
  Clock::Advance(realSeconds);
  Run(Phase::Input);
  unsteppedSeconds += Clock::Delta();
  // The remainder carries over to later frames: if a step were 0.02 and 0.05 had gathered, two
  // steps would run and 0.01 would stay.
  for (; unsteppedSeconds >= Clock::StepSeconds; unsteppedSeconds -= Clock::StepSeconds) {
    Run(Phase::FixedUpdate);
    Run(Phase::Physics);
  }
  Run(Phase::Update);
  Run(Phase::Components);
  Wait::ResumeAll();
  Run(Phase::Tasks);
  for (Phase phase :
       {Phase::Crowd, Phase::Animation, Phase::LateUpdate, Phase::LateComponents, Phase::Layout, Phase::Draw})
    Run(phase);
  Settle();
}

void Frame::Settle() {
  Run(Phase::Destruction);
  // A service may retire another one in its destructor.
  while (!Retired().empty()) {
    // Taken out of the list before it dies at the end of this scope, because its destructor may
    // push to the same vector.
    auto last = std::move(Retired().back());
    Retired().pop_back();
  }
  Run(Phase::SceneChange);
}

void Frame::Keep(std::shared_ptr<void> owned) { Retired().push_back(std::move(owned)); }

}  // namespace Engine
