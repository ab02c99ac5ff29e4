#pragma once

namespace Core {

/// Log lines that exist only in a build that defines ENABLE_LOGS. A message is passed as a function, so that other
/// builds don't even compute it. It is for debugging sessions: no scene uses it.
///
///   ConditionalDebug::Log([&] { return fmt::format("{} units", units.size()); });
class ConditionalDebug {
public:
  static void Log(const auto& makeMessage) { Write(Engine::LogKind::Information, makeMessage); }
  static void LogWarning(const auto& makeMessage) { Write(Engine::LogKind::Warning, makeMessage); }
  static void LogError(const auto& makeMessage) { Write(Engine::LogKind::Error, makeMessage); }

private:
  static void Write([[maybe_unused]] Engine::LogKind kind, [[maybe_unused]] const auto& makeMessage) {
#ifdef ENABLE_LOGS
    Engine::Log::Write(kind, makeMessage());
#endif
  }
};

}  // namespace Core
