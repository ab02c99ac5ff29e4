#include <numeric>

#include "ai/tree/UnitAIRoot.h"
#include "engine/animation/Animator.h"
#include "Measure.h"
#include "ThinkingField.h"

namespace Features {
namespace {

enum Part { Bodies, Attacks, UnitsUpdate, Navigation, Animation, Rest, PartCount };

/// Times the parts of a frame. It is created last, so its steps run last in their phases.
class Stopwatch {
public:
  void Start() { _last = ThreadClock::now(); }
  void Note(Part part) {
    auto now = ThreadClock::now();
    Times[part] += now - _last;
    _last = now;
  }

  std::array<ThreadClock::duration, PartCount> Times{};

private:
  FrameStep NoteAfter(Phase phase, Part part) {
    return {phase, "Stopwatch", [this, part] { Note(part); }};
  }

  ThreadClock::duration _last{};
  FrameStep _physics = NoteAfter(Phase::Physics, Bodies);
  FrameStep _update = NoteAfter(Phase::Update, Attacks);  // arrows fly
  FrameStep _tasks = NoteAfter(Phase::Tasks, UnitsUpdate);
  FrameStep _crowd = NoteAfter(Phase::Crowd, Navigation);
  FrameStep _animation = NoteAfter(Phase::Animation, Animation);
};

/// Evaluates every animator again with a time step of 0: the cost of animation without the attacks that its clip events
/// trigger.
ThreadClock::duration MeasurePoses(const std::vector<Animator*>& animators) {
  auto start = ThreadClock::now();
  for (Animator* animator : animators) animator->Advance(0);
  return ThreadClock::now() - start;
}

/// Ticks every behaviour tree again with a time step of 0.
ThreadClock::duration MeasureThoughts(const Units::UnitsService& units) {
  auto start = ThreadClock::now();
  for (const Units::UnitId& unitId : units.Units())
    if (auto* mind = dynamic_cast<AI::UnitAIRoot*>(&units.GetUnitController(unitId))) mind->Tick(0);
  return ThreadClock::now() - start;
}

/// The allocations of a frame in which no action starts or ends. With so many units that is true only of very short
/// frames, so this takes the median of those.
double CountQuietAllocations() {
  std::vector<int64_t> counts;
  for (int i = 0; i < 101; i++) {
    int64_t before = Engine::Allocations();
    Frame::Run(0.0001);
    counts.push_back(Engine::Allocations() - before);
  }
  std::ranges::nth_element(counts, counts.begin() + 50);
  return double(counts[50]);
}

/// A frame with two hundred units that run their AI, fight and carry auras, without rendering.
void TwoHundredFighters(benchmark::State& state) {
  ThinkingField field;
  auto& fighters = field.Get<Fighters>();
  for (auto [count, type] : {std::pair(60, "Footman"),
                             {40, "Archer"},
                             {40, "Skeleton"},
                             {20, "SkeletonArcher"},
                             {10, "ImpRange"},
                             {10, "Wraith"},
                             {10, "DemonWolf"},
                             {10, "Brute"}})
    fighters.Add(count, type);
  field.Fight(20);

  Stopwatch stopwatch;
  ThreadClock::duration poses{}, thoughts{};
  int64_t allocations = 0;
  for (auto _ : state) {
    fighters.Update();
    int64_t before = Engine::Allocations();
    stopwatch.Start();
    Frame::Run(0.02);
    stopwatch.Note(Rest);
    allocations += Engine::Allocations() - before;
    std::vector<Animator*> animators;
    Scenes::VisitRoots([&](SceneObject& root) {
      std::ranges::copy(root.FindAllInChildren<Animator>(), std::back_inserter(animators));
      return false;
    });
    poses += MeasurePoses(animators);
    thoughts += MeasureThoughts(field.Get<Units::UnitsService>());
  }

  auto perFrame = [&](ThreadClock::duration time) {
    return std::chrono::duration<double, std::milli>(time).count() / double(state.iterations());
  };
  auto& times = stopwatch.Times;
  state.counters["units_ms"] = perFrame(times[Bodies] + times[UnitsUpdate] + times[Rest]);
  state.counters["navigation_ms"] = perFrame(times[Navigation]);
  state.counters["attacks_ms"] = perFrame(times[Attacks] + times[Animation] - poses - thoughts);
  state.counters["minds_ms"] = perFrame(thoughts);
  state.counters["poses_ms"] = perFrame(poses);
  state.counters["sum_ms"] = perFrame(std::accumulate(times.begin(), times.end(), ThreadClock::duration()));
  state.counters["allocations_of_events"] = double(allocations) / double(state.iterations());
  state.counters["allocations"] = CountQuietAllocations();
  state.SetLabel("at most 3 sum_ms, 0.8 minds_ms, 0 allocations");
}
BENCHMARK(TwoHundredFighters)->Iterations(2000)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Features
