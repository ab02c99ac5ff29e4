/*
 * Demangles a type's name, freeing the buffer that __cxa_demangle allocates, and falls back to the
 * raw name on failure.
 */
#include "engine/scene/ClassName.h"

#include <cxxabi.h>

namespace Engine {

std::string ClassName(const std::type_info& type) {
  std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                   std::free);
  return name ? name.get() : type.name();
}

}  // namespace Engine
