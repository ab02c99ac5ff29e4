#include "engine/base/Guard.h"

#include "engine/base/Log.h"

namespace Engine::Detail {

void LogFailure(std::string_view source, const std::exception* failure) {
  static std::unordered_set<std::string> failed;
  if (!failed.insert(std::string(source)).second) return;
  if (failure)
    Log::Exception(std::string(source), *failure);
  else
    Log::Error("{}: failed with something that is no exception", source);
}

}  // namespace Engine::Detail
