#include "engine/base/TypeName.h"

#include <cxxabi.h>

namespace Engine {
namespace {

std::string Dotted(std::string name) {
  for (size_t at; (at = name.find("::")) != std::string::npos;) name.replace(at, 2, ".");
  return name;
}

}  // namespace

std::string Detail::DottedName(std::string_view signature, std::string_view intSignature) {
  // Both signatures differ in the name alone, so the one of int shows where it begins and how much follows it.
  size_t begin = intSignature.rfind("int");
  size_t after = intSignature.size() - begin - 3;
  return Dotted(std::string(signature.substr(begin, signature.size() - begin - after)));
}

std::string FullName(std::type_index type) { return Dotted(Demangle(type.name())); }

std::string Demangle(const char* name) {
  std::unique_ptr<char, void (*)(void*)> written(abi::__cxa_demangle(name, nullptr, nullptr, nullptr), std::free);
  return written ? written.get() : name;
}

}  // namespace Engine
