#pragma once

namespace Engine {

/// While one exists, Clock::Milliseconds counts the seconds that were passed to Frame::Run instead of the device's
/// uptime. A run with a fixed step then reads the same times on a fast and on a slow machine.
class SimulatedUptime {
public:
  SimulatedUptime() { _count++; }
  ~SimulatedUptime() { _count--; }
  SimulatedUptime(const SimulatedUptime&) = delete;
  SimulatedUptime& operator=(const SimulatedUptime&) = delete;

  static bool IsOn() { return _count > 0; }

private:
  static inline int _count = 0;
};

}  // namespace Engine
