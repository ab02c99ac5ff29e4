#pragma once
#include <benchmark/benchmark.h>

#include <chrono>
#include <ctime>

namespace Engine {

/// The CPU time of this thread, which doesn't depend on the machine's load.
struct ThreadClock {
  using duration = std::chrono::nanoseconds;

  static duration now() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec);
  }
};

/// The number of heap allocations that this thread has made.
int64_t Allocations();

/// Runs two pieces of work alternately, the second usually a library's, so that both see the same machine load, and
/// reports the ratio of their median times.
template <class TOurs, class TOther>
void Compare(benchmark::State& state, double limit, TOurs&& ours, TOther&& other, std::string_view name = "library") {
  using Clock = std::chrono::steady_clock;
  std::vector<Clock::duration> oursTook, otherTook;
  for (auto _ : state) {
    auto start = Clock::now();
    ours();
    auto middle = Clock::now();
    other();
    otherTook.push_back(Clock::now() - middle);
    oursTook.push_back(middle - start);
  }
  auto median = [](std::vector<Clock::duration>& times) {
    std::ranges::nth_element(times, times.begin() + times.size() / 2);
    return static_cast<double>(times[times.size() / 2].count());
  };
  state.counters[fmt::format("times_the_{}", name)] = median(oursTook) / median(otherTook);
  state.SetLabel(fmt::format("at most {} times_the_{}", limit, name));
}

/// Repeats a piece of work that must not allocate once it has run for the first time.
template <class TWork>
void MeasureWithoutAllocations(benchmark::State& state, TWork&& work) {
  work();
  int64_t before = Allocations();
  for (auto _ : state) work();
  state.counters["allocations"] = double(Allocations() - before) / double(state.iterations());
  state.SetLabel("at most 0 allocations");
}

}  // namespace Engine
