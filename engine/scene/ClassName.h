#pragma once
#include <typeinfo>

namespace Engine {

/// How a class is called in the code, for the log.
std::string ClassName(const std::type_info& type);

}  // namespace Engine
