/*
 * Measures what it costs to notify ten subscribers, through a ReactiveValue and through a bare
 * Event.
 */
#include "core/reactive/ReactiveValue.h"
#include "Measure.h"

namespace Core {
namespace {

struct View {
  void Show(int value) { benchmark::DoNotOptimize(value); }
};

/// Ten subscribers to one source.
struct Views {
  explicit Views(Subscribable<int>& source) {
    for (View& view : All) source.Subscribe(Owner, &view, &View::Show);
  }
  // Owner is declared after All and so is destroyed first, while the views it subscribed still
  // exist.
  std::array<View, 10> All;
  Subscriptions Owner;
};

void WriteValue(benchmark::State& state) {
  ReactiveValue<int> value(0);
  Views views(value.OnChange());
  // Writes 1, 2, 3 and so on, so no write repeats the value already held.
  MeasureWithoutAllocations(state, [&] { value.Set(value.Value() + 1); });
}
BENCHMARK(WriteValue);

void RaiseEvent(benchmark::State& state) {
  Event<int> event;
  Views views(event);
  MeasureWithoutAllocations(state, [&] { event.Raise(1); });
}
BENCHMARK(RaiseEvent);

}  // namespace
}  // namespace Core
