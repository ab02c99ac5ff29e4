#pragma once

namespace Engine {

namespace Detail {
void LogFailure(std::string_view source, const std::exception* failure);
}

/// Runs a piece of the game on behalf of the engine. A failure is logged, each text once per source, and the engine
/// goes on. Returns whether the piece ran to its end.
template <class F>
bool Guard(std::string_view source, F&& piece) {
  try {
    std::forward<F>(piece)();
    return true;
  } catch (const std::exception& failure) {
    Detail::LogFailure(source, &failure);
  } catch (...) {
    Detail::LogFailure(source, nullptr);
  }
  return false;
}

}  // namespace Engine
