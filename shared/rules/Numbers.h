#pragma once
#include <concepts>

namespace Backend::Shared {

// Arithmetic for numbers that a damaged profile or a careless document may have brought to the end of their range.

/// The sum, or the number nearest to it.
template <std::signed_integral T>
constexpr T AddSaturated(T a, std::type_identity_t<T> b) {
  T sum = 0;
  if (!__builtin_add_overflow(a, b, &sum)) return sum;
  return a < 0 ? std::numeric_limits<T>::min() : std::numeric_limits<T>::max();
}

/// The same for a difference.
template <std::signed_integral T>
constexpr T SubtractSaturated(T a, std::type_identity_t<T> b) {
  T difference = 0;
  if (!__builtin_sub_overflow(a, b, &difference)) return difference;
  return a < 0 ? std::numeric_limits<T>::min() : std::numeric_limits<T>::max();
}

/// The number that a counter gives out, which then moves on. Behind the last number it begins again at 0, so whoever
/// names things by it passes over the names that are in use.
template <std::signed_integral T>
constexpr T TakeNumber(T& counter) {
  return std::exchange(counter, counter == std::numeric_limits<T>::max() ? 0 : counter + 1);
}

}  // namespace Backend::Shared
