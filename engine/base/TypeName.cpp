#include "engine/base/TypeName.h"

namespace Engine::Detail {

std::string DottedName(std::string_view signature, std::string_view intSignature) {
  // Both signatures differ in the name alone, so the one of int tells where it begins and how much follows it.
  size_t begin = intSignature.rfind("int");
  size_t after = intSignature.size() - begin - 3;
  std::string name(signature.substr(begin, signature.size() - begin - after));
  for (size_t at; (at = name.find("::")) != std::string::npos;) name.replace(at, 2, ".");
  return name;
}

}  // namespace Engine::Detail
