/*
 * Logs failures caught by Guard while keeping repetition out of the log. It remembers the distinct
 * messages of each source for the life of the program.
 */
#include "engine/base/Guard.h"

#include "engine/base/Log.h"

namespace Engine::Detail {

void LogFailure(std::string_view source, const std::exception* failure) {
  constexpr size_t Most = 8;  // messages that differ by a number would fill the log
  static std::map<std::string, std::set<std::string>, std::less<>> failures;
  auto& known = failures[std::string(source)];
  // Exceptions of unknown type count as one empty message, so a source logs them once.
  if (known.size() >= Most || !known.insert(failure ? failure->what() : "").second) return;
  if (failure)
    Log::Exception(std::string(source), *failure);
  else
    Log::Error("{}: failed with something that is no exception", source);
  if (known.size() == Most) Log::Error("{}: what else fails here is no longer written down", source);
}

}  // namespace Engine::Detail
