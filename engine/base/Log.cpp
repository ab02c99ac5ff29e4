/*
 * Sends each line to the console, then to the file if one is open, and last to the listeners, so a
 * failing listener can't lose the text.
 */
#include "engine/base/Log.h"

#include <cstdio>

namespace Engine {
namespace {

struct State {
  Event<const LogLine&> OnLine;
  std::unique_ptr<std::FILE, int (*)(std::FILE*)> File{nullptr, &std::fclose};
  std::function<std::string()> Stack;
  std::unordered_set<std::string> Written;
  bool Raising = false;
};

State& Now() {
  // Built on first use, so even static initialisers can log.
  static State state;
  return state;
}

// Indexed by LogKind, so the order must match the enum.
constexpr const char* Marks[] = {"", "warning: ", "error: ", "exception: "};

}  // namespace

void Log::Write(LogKind kind, std::string text) {
  State& state = Now();
  LogLine line{kind, std::move(text), {}};
  if (kind >= LogKind::Error && state.Stack) line.Stack = state.Stack();

  const char* mark = Marks[static_cast<int>(kind)];
  std::FILE* console = kind == LogKind::Information ? stdout : stderr;
  std::fprintf(console, "%s%s\n", mark, line.Text.c_str());
  // Flushed per line, so the last lines survive a crash.
  std::fflush(console);
  if (state.File) {
    std::fprintf(state.File.get(), "%s%s\n%s", mark, line.Text.c_str(), line.Stack.c_str());
    std::fflush(state.File.get());
  }

  // A line from a handler has reached console and file by now; returning here prevents endless
  // recursion.
  if (state.Raising) return;
  state.Raising = true;
  try {
    state.OnLine.Raise(line);
  } catch (const std::exception& failure) {
    std::fprintf(stderr, "a listener of the log failed: %s\n", failure.what());
  }
  state.Raising = false;
}

void Log::Exception(const std::string& source, const std::exception& failure) {
  Write(LogKind::Exception, fmt::format("{}: {}", source, failure.what()));
}

void Log::OpenFile(const std::string& path) {
  // Empties an existing file. On failure File is null, so the warning reaches only console and
  // listeners.
  Now().File.reset(std::fopen(path.c_str(), "w"));
  if (!Now().File) Warn("The log file {} can't be written", path);
}

void Log::SetStackSource(std::function<std::string()> source) { Now().Stack = std::move(source); }

Event<const LogLine&>& Log::OnLine() { return Now().OnLine; }

bool Log::IsFirst(const std::string& key) { return Now().Written.insert(key).second; }

}  // namespace Engine
