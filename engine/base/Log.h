#pragma once
#include "engine/base/Event.h"

namespace Engine {

enum class LogKind { Information, Warning, Error, Exception };

struct LogLine {
  LogKind Kind = LogKind::Information;
  std::string Text;
  std::string Stack;  // the stack trace of errors and exceptions, if available
};

/// The program's log: the console, one file per start, and the subscribers of OnLine.
///
/// Lines are written from the main thread. A background thread hands its errors to the main thread.
class Log {
public:
  template <class... A>
  static void Info(fmt::format_string<A...> format, A&&... arguments) {
    Write(LogKind::Information, fmt::format(format, std::forward<A>(arguments)...));
  }
  template <class... A>
  static void Warn(fmt::format_string<A...> format, A&&... arguments) {
    Write(LogKind::Warning, fmt::format(format, std::forward<A>(arguments)...));
  }
  template <class... A>
  static void Error(fmt::format_string<A...> format, A&&... arguments) {
    Write(LogKind::Error, fmt::format(format, std::forward<A>(arguments)...));
  }
  /// Logs a warning only the first time that its key occurs.
  template <class... A>
  static void WarnOnce(const std::string& key, fmt::format_string<A...> format, A&&... arguments) {
    if (IsFirst(key)) Write(LogKind::Warning, fmt::format(format, std::forward<A>(arguments)...));
  }
  static void Exception(const std::string& source, const std::exception& failure);

  static void Write(LogKind kind, std::string text);

  /// Every line from now on also goes into this file.
  static void OpenFile(const std::string& path);

  /// Sets the function that produces stack traces.
  static void SetStackSource(std::function<std::string()> source);

  /// Raised for each line; a line written by a handler is not raised again.
  static Event<const LogLine&>& OnLine();

private:
  static bool IsFirst(const std::string& key);
};

}  // namespace Engine
