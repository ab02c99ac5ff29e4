#pragma once
#include "engine/base/Text.h"

namespace Engine {

/// One value for a pattern: a number or a text.
using FormatArgument = std::variant<int64_t, float, std::string_view>;

/// A number as players read it: shortest form with at most 7 digits and a point, whatever the system's language.
std::string NumberText(float value);

/// Appends a pattern with its arguments filled in. Patterns come from configuration and translations, so nothing in
/// them is an error: an index without an argument is left empty and logged once.
///
///   {0}      the first argument          {0:F1}   a number with one decimal
///   {{ }}    the braces themselves       {0:N1}   the same, thousands grouped       {0:D2}   at least two digits
void AppendFormat(std::string& out, std::string_view pattern, std::span<const FormatArgument> arguments);

namespace Detail {
template <class T>
FormatArgument ToArgument(const T& value) {
  if constexpr (std::is_integral_v<T>)
    return static_cast<int64_t>(value);
  else if constexpr (std::is_floating_point_v<T>)
    return static_cast<float>(value);
  else if constexpr (std::is_same_v<T, Text>)
    return value.View();
  else
    return std::string_view(value);
}
}  // namespace Detail

template <class... A>
std::string Format(std::string_view pattern, const A&... arguments) {
  std::array<FormatArgument, sizeof...(A)> list{Detail::ToArgument(arguments)...};
  std::string text;
  AppendFormat(text, pattern, list);
  return text;
}

}  // namespace Engine
