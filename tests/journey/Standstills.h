#pragma once
#include <atomic>
#include <thread>

namespace Journey {

/// Detects CPU stalls, as when a virtual machine's core is taken away for a moment. On each core a real-time thread
/// wakes a thousand times a second and measures its delay.
class Standstills {
public:
  Standstills();

  /// The longest stall since the last call, in milliseconds. Always 0 without permission for real-time threads.
  double TakeLongest() { return _longest.exchange(0); }

private:
  void Watch(std::stop_token end, unsigned processor);

  std::atomic<double> _longest = 0;
  std::vector<std::jthread> _watchers;
};

}  // namespace Journey
