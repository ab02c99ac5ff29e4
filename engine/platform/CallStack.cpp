/*
 * Walks up to 48 stack frames and writes a line for each caller, with its demangled symbol name.
 */
#include "engine/platform/CallStack.h"

#include <dlfcn.h>
#include <execinfo.h>

#include "engine/base/TypeName.h"

namespace Engine {

std::string CallStack() {
  std::array<void*, 48> calls;
  int count = backtrace(calls.data(), int(calls.size()));
  std::string text;
  for (int i = 1; i < count; i++) {  // the first is this function
    // Starts zeroed, so a call without a known symbol has a null name and is printed as its
    // address.
    Dl_info place{};
    dladdr(calls[i], &place);
    text += fmt::format("  at {}\n", place.dli_sname ? Demangle(place.dli_sname) : fmt::format("{}", calls[i]));
  }
  return text;
}

}  // namespace Engine
