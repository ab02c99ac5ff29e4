/*
 * Compares a frame in which a thousand coroutines wait with a loop of virtual calls on a thousand
 * objects.
 */
#include "engine/tasks/Frame.h"
#include "engine/tasks/Tasks.h"
#include "Measure.h"

namespace Engine {
namespace {

constexpr int Count = 1000;

// The delay is far longer than the benchmark runs, so no task ever resumes.
Task<> WaitLong() { co_await Delay(1e9f); }

struct Called {
  virtual ~Called() = default;
  virtual void Call() { Calls++; }
  int Calls = 0;
};
struct CalledToo : Called {
  void Call() override { Calls += 2; }
};

/// The cost per frame of a suspended coroutine, compared with fifteen virtual calls.
void WaitingTasks(benchmark::State& state) {
  Tasks tasks;
  for (int i = 0; i < Count; i++) tasks.Run(WaitLong());
  std::vector<std::unique_ptr<Called>> called;
  // Objects 0, 3, 6 and so on are CalledToo, so the calls do not all reach the same function.
  for (int i = 0; i < Count; i++) called.push_back(i % 3 ? std::make_unique<Called>() : std::make_unique<CalledToo>());
  Compare(
      state, 1, [] { Frame::Run(0.001); },
      [&] {
        for (auto& each : called)
          for (int i = 0; i < 15; i++) {
            each->Call();
            benchmark::DoNotOptimize(each->Calls);
          }
      });
}
BENCHMARK(WaitingTasks);

}  // namespace
}  // namespace Engine
