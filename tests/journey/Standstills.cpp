/*
 * Runs one pinned real-time thread per processor that sleeps a millisecond at a time and keeps the
 * longest gap between two wakings in a shared atomic until TakeLongest resets it.
 */
#include "Standstills.h"

#include <pthread.h>
#include <sched.h>

#include <chrono>

namespace Journey {

Standstills::Standstills() {
  for (unsigned i = 0; i < std::thread::hardware_concurrency(); i++)
    _watchers.emplace_back([this, i](std::stop_token end) { Watch(std::move(end), i); });
}

void Standstills::Watch(std::stop_token end, unsigned processor) {
  using namespace std::chrono;
  constexpr double Usual = 2;  // milliseconds from one waking to the next
  cpu_set_t here;
  CPU_ZERO(&here);
  CPU_SET(processor, &here);
  sched_param rank{.sched_priority = 90};
  if (pthread_setaffinity_np(pthread_self(), sizeof(here), &here) != 0 ||
      pthread_setschedparam(pthread_self(), SCHED_FIFO, &rank) != 0)
    return;
  for (auto last = steady_clock::now(); !end.stop_requested();) {
    std::this_thread::sleep_for(milliseconds(1));
    auto now = steady_clock::now();
    double gap = duration<double, std::milli>(now - last).count();
    last = now;
    double longest = _longest;
    // Gaps up to 2 ms are ignored. A failed exchange loads the current value into longest, so a
    // greater gap from another thread isn't overwritten.
    while (gap > std::max(longest, Usual) && !_longest.compare_exchange_weak(longest, gap)) {
    }
  }
}

}  // namespace Journey
