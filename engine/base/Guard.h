#pragma once

namespace Engine {

namespace Detail {
void LogFailure(std::string_view source, const std::exception* failure);
}

/// Runs game code on behalf of the engine and catches its exceptions. Each distinct message is logged once per source,
/// up to a limit. Returns false if the code threw.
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
