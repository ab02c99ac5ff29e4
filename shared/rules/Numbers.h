#pragma once
#include <concepts>

namespace Backend::Shared {

// Overflow-safe arithmetic, for extreme values from a damaged profile or a faulty configuration.

/// The sum, clamped to the range of T.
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

/// Returns the counter's value and increments it. After the maximum it wraps around to 0, so a caller that makes ids
/// from it must skip those in use.
template <std::signed_integral T>
constexpr T TakeNumber(T& counter) {
  return std::exchange(counter, counter == std::numeric_limits<T>::max() ? 0 : counter + 1);
}

}  // namespace Backend::Shared
