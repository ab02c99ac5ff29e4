#pragma once

namespace Engine {

/// A decimal number: up to 96 bits of digits, 0 to 28 of their places behind the point.
///
/// Sums keep the larger count of places and products the sum of both, so 1.50 stays 1.50 and every machine writes the
/// same text. Only a result that does not fit loses places, rounded once to the nearest, ties to the even digit.
class Decimal {
public:
  Decimal() = default;
  Decimal(int number) : Decimal(int64_t(number)) {}
  Decimal(int64_t number);

  /// Reads digits with an optional minus and point. Anything else throws.
  static Decimal Parse(std::string_view text);

  std::string ToString() const;
  float ToFloat() const;
  /// The integer part. Throws when it does not fit.
  int64_t ToInteger() const;

  Decimal Floor() const;
  Decimal Truncate() const;
  /// At most that many places, ties to the even digit. Never adds places.
  Decimal Round(int places) const;

  Decimal operator-() const;
  friend Decimal operator+(const Decimal& a, const Decimal& b);
  friend Decimal operator-(const Decimal& a, const Decimal& b) { return a + -b; }
  friend Decimal operator*(const Decimal& a, const Decimal& b);
  /// A non-terminating quotient is computed to 28 places, and its trailing zeros are dropped.
  friend Decimal operator/(const Decimal& a, const Decimal& b);
  Decimal& operator+=(const Decimal& other) { return *this = *this + other; }

  /// By value: 1.5 equals 1.50.
  friend std::strong_ordering operator<=>(const Decimal& a, const Decimal& b);
  friend bool operator==(const Decimal& a, const Decimal& b) { return (a <=> b) == 0; }

private:
  class Wide;

  bool IsZero() const { return _low == 0 && _high == 0; }

  uint64_t _low = 0;
  uint32_t _high = 0;
  uint8_t _places = 0;
  bool _isNegative = false;  // never for zero
};

}  // namespace Engine
