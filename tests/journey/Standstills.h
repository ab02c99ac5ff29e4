#pragma once
#include <atomic>
#include <thread>

namespace Journey {

/// Notices when a processor of this machine stands still, as one does that is lent to somebody else for a moment. On
/// each of them a thread wakes a thousand times a second that nothing in the machine keeps waiting.
class Standstills {
public:
  Standstills();

  /// The longest one since the last call, in milliseconds. Always 0 for a user who may not have such threads.
  double TakeLongest() { return _longest.exchange(0); }

private:
  void Watch(std::stop_token end, unsigned processor);

  std::atomic<double> _longest = 0;
  std::vector<std::jthread> _watchers;
};

}  // namespace Journey
