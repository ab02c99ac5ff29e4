#pragma once
#include <benchmark/benchmark.h>

#include <chrono>

namespace Engine {

/// How often the program has asked for memory.
int64_t Allocations();

/// Does a piece of work and one of a library in turns, so that both meet the same machine, and tells how many times as
/// long the first takes.
template <class TOurs, class TLibrary>
void Compare(benchmark::State& state, double limit, TOurs&& ours, TLibrary&& library) {
  using Clock = std::chrono::steady_clock;
  Clock::duration oursTook{}, libraryTook{};
  for (auto _ : state) {
    auto start = Clock::now();
    ours();
    auto middle = Clock::now();
    library();
    oursTook += middle - start;
    libraryTook += Clock::now() - middle;
  }
  state.counters["times_the_library"] = double(oursTook.count()) / double(libraryTook.count());
  state.SetLabel(fmt::format("at most {} times the library", limit));
}

/// Repeats a piece of work that must not allocate once it has run for the first time.
template <class TWork>
void MeasureWithoutAllocations(benchmark::State& state, TWork&& work) {
  work();
  int64_t before = Allocations();
  for (auto _ : state) work();
  state.counters["allocations"] = double(Allocations() - before) / double(state.iterations());
  state.SetLabel("no allocations");
}

}  // namespace Engine
