#pragma once
#include <charconv>

namespace Engine {

/// The number that a text consists of. None when there is anything else in it, or when it is too large for its type.
template <class T>
std::optional<T> ReadNumber(std::string_view text) {
  T number{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size()) return {};
  return number;
}

}  // namespace Engine
