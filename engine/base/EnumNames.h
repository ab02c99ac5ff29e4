#pragma once

namespace Engine {

namespace Detail {
template <auto Value>
constexpr std::string_view EnumeratorName() {
  // The signature ends with the enumerator's name, or with "(Type)5" for a number that has none.
  std::string_view text = __PRETTY_FUNCTION__;
  text = text.substr(0, text.find_first_of(";]"));
  text = text.substr(text.find_last_of(" :)") + 1);
  return text[0] >= '0' && text[0] <= '9' ? std::string_view() : text;
}
}  // namespace Detail

/// The names of an enumeration's values 0 to 63, indexed by value; empty where there is none.
template <class TEnum>
std::span<const std::string_view> EnumNames() {
  static constexpr auto names = []<size_t... Index>(std::index_sequence<Index...>) {
    return std::array{Detail::EnumeratorName<TEnum(Index)>()...};
  }
  (std::make_index_sequence<64>());
  return names;
}

/// The value's name, for logs and messages; empty for a number without one.
template <class TEnum>
std::string_view EnumName(TEnum value) {
  size_t index = size_t(value);
  return index < EnumNames<TEnum>().size() ? EnumNames<TEnum>()[index] : std::string_view();
}

}  // namespace Engine
