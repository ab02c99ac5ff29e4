#pragma once

namespace Engine {

namespace Detail {
template <class T>
constexpr std::string_view Signature() {
  return __PRETTY_FUNCTION__;
}
std::string DottedName(std::string_view signature, std::string_view intSignature);
}  // namespace Detail

/// The type's full C++ name with a dot for each "::", as documents and messages write it.
template <class T>
const std::string& FullName() {
  static const std::string name = Detail::DottedName(Detail::Signature<T>(), Detail::Signature<int>());
  return name;
}

/// The same for a type that is known only at run time.
std::string FullName(std::type_index type);

/// Turns a mangled symbol name into its C++ form.
std::string Demangle(const char* name);

}  // namespace Engine
