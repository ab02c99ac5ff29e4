/*
 * Computes with decimal numbers held as a 96-bit magnitude, a sign and a count of places, so 1.50
 * is 150 with 2 places. Sums, products, parsing and rounding work on a Wide of six 32-bit words,
 * and its Fit brings the result back to 96 bits with a single rounding. Sums and comparisons first
 * Align both numbers to the same places, while division works in 128-bit integers. Zero carries no
 * minus sign, which the comparison relies on.
 */
#include "engine/base/Decimal.h"

namespace Engine {

namespace {
constexpr int MostPlaces = 28;
}

/// An intermediate value wider than 96 bits: enough for every product and every sum of aligned numbers.
class Decimal::Wide {
public:
  Wide() = default;
  explicit Wide(const Decimal& number) : _words{uint32_t(number._low), uint32_t(number._low >> 32), number._high} {}

  void MultiplyBy(uint32_t factor) {
    uint64_t carry = 0;
    for (uint32_t& word : _words) {
      // The largest case, (2^32 - 1)^2 plus a carry below 2^32, still fits 64 bits. A carry out of
      // the last word is lost, so the product has to stay under 192 bits.
      carry += uint64_t(word) * factor;
      word = uint32_t(carry);
      carry >>= 32;
    }
  }

  void Add(const Wide& other, size_t shift = 0) {
    uint64_t carry = 0;
    for (size_t i = shift; i < _words.size(); i++) {
      carry += uint64_t(_words[i]) + other._words[i - shift];
      _words[i] = uint32_t(carry);
      carry >>= 32;
    }
  }

  /// Subtracts a number that is not larger.
  void Subtract(const Wide& other) {
    int64_t borrow = 0;
    for (size_t i = 0; i < _words.size(); i++) {
      borrow += int64_t(_words[i]) - other._words[i];
      _words[i] = uint32_t(borrow);
      borrow >>= 32;
    }
  }

  /// Drops the last digit and returns it.
  uint32_t DropDigit() {
    uint64_t rest = 0;
    for (size_t i = _words.size(); i-- > 0;) {
      // Long division from the highest word: rest is below 10, so each partial quotient fits 32
      // bits.
      rest = rest << 32 | _words[i];
      _words[i] = uint32_t(rest / 10);
      rest %= 10;
    }
    return uint32_t(rest);
  }

  uint32_t Word(size_t index) const { return _words[index]; }
  bool Fits() const { return _words[3] == 0 && _words[4] == 0 && _words[5] == 0; }
  bool IsFull() const { return (_words[0] & _words[1] & _words[2]) == UINT32_MAX; }

  friend std::strong_ordering operator<=>(const Wide& a, const Wide& b) {
    return std::lexicographical_compare_three_way(a._words.rbegin(), a._words.rend(), b._words.rbegin(),
                                                  b._words.rend());
  }

  /// The number with at most that many places, and fewer when its digits need the room. All digits that have to go
  /// are rounded together, once.
  Decimal Fit(int places, bool isNegative, int mostPlaces = MostPlaces) {
    uint32_t last = 0;
    bool hasMore = false;
    auto drop = [&] {
      if (places-- == 0) throw std::overflow_error("a decimal number is too large");
      // This separates a true tie from more than half: to one place, 2.45 drops just a 5 and
      // becomes 2.4, but 2.451 drops a 1 before the 5 and becomes 2.5.
      hasMore = hasMore || last != 0;
      last = DropDigit();
    };
    while (places > mostPlaces || !Fits()) drop();
    auto roundsUp = [&] { return last > 5 || (last == 5 && (hasMore || _words[0] % 2 == 1)); };
    // Adding 1 to 96 set bits would overflow, so one more digit goes first. 2^96 - 1 ends in 5 and
    // hasMore is set by then, so the shorter number still rounds up. With no place left, drop
    // throws.
    if (roundsUp() && IsFull()) drop();

    Decimal result;
    result._low = uint64_t(_words[1]) << 32 | _words[0];
    result._high = _words[2];
    if (roundsUp() && ++result._low == 0) result._high++;
    result._places = uint8_t(places);
    result._isNegative = isNegative && !result.IsZero();
    return result;
  }

  /// Both numbers with the places of the one that has more.
  static std::pair<Wide, Wide> Align(const Decimal& a, const Decimal& b) {
    Wide wideA(a);
    Wide wideB(b);
    // At most one of the loops runs: 1.5 and 1.25 become 150 and 125. Even 96 bits times 10^28
    // stay under 192 bits, with room for a sum.
    for (int i = a._places; i < b._places; i++) wideA.MultiplyBy(10);
    for (int i = b._places; i < a._places; i++) wideB.MultiplyBy(10);
    return {wideA, wideB};
  }

private:
  std::array<uint32_t, 6> _words{};  // the lowest first
};

// The magnitude is negated as unsigned, because negating INT64_MIN as signed would overflow.
Decimal::Decimal(int64_t number)
    : _low(number < 0 ? 0 - uint64_t(number) : uint64_t(number)), _isNegative(number < 0) {}

Decimal Decimal::Parse(std::string_view text) {
  constexpr size_t MostDigits = 57;  // more than any number that fits has, and as many as Wide can hold
  bool isNegative = text.starts_with('-');
  std::string_view digits = text.substr(isNegative);
  // Without a point this is the length. The next line refuses an empty text, "-", ".5" and "5."; a
  // second point fails the digit test in the loop.
  size_t point = std::min(digits.find('.'), digits.size());
  bool isNumber = point != 0 && point + 1 != digits.size() && digits.size() <= MostDigits + 1;
  Wide wide;
  for (size_t i = 0; i < digits.size() && isNumber; i++) {
    if (i == point) continue;
    isNumber = digits[i] >= '0' && digits[i] <= '9';
    wide.MultiplyBy(10);
    wide.Add(Wide(Decimal(digits[i] - '0')));
  }
  if (!isNumber) throw std::invalid_argument(fmt::format("\"{}\" is no decimal number", text.substr(0, 80)));
  int places = point < digits.size() ? int(digits.size() - point - 1) : 0;
  return wide.Fit(places, isNegative);
}

std::string Decimal::ToString() const {
  std::string text;
  Wide rest(*this);
  // Digits come out lowest first and are reversed at the end. The loop goes one digit past the
  // point even when rest is zero, so 5 with 2 places gives "50.0" and then "0.05".
  for (int digits = 0; digits <= _places || rest > Wide(); digits++) {
    if (digits == _places && digits > 0) text += '.';
    text += char('0' + rest.DropDigit());
  }
  if (_isNegative) text += '-';
  std::ranges::reverse(text);
  return text;
}

float Decimal::ToFloat() const {
  double number = double(_high) * 0x1p64 + double(_low);
  static constexpr double Powers[] = {1e0,  1e1,  1e2,  1e3,  1e4,  1e5,  1e6,  1e7,  1e8,  1e9,
                                      1e10, 1e11, 1e12, 1e13, 1e14, 1e15, 1e16, 1e17, 1e18, 1e19,
                                      1e20, 1e21, 1e22, 1e23, 1e24, 1e25, 1e26, 1e27, 1e28};
  number /= Powers[_places];
  return float(_isNegative ? -number : number);
}

int64_t Decimal::ToInteger() const {
  Decimal whole = Truncate();
  if (whole._high != 0 || whole._low > uint64_t(INT64_MAX)) throw std::overflow_error("a decimal number is too large");
  return whole._isNegative ? -int64_t(whole._low) : int64_t(whole._low);
}

Decimal Decimal::Floor() const {
  Decimal whole = Truncate();
  // Truncation goes towards zero, so a negative fraction needs one step down: -1.5 gives -1, then
  // -2.
  return whole > *this ? whole - 1 : whole;
}

Decimal Decimal::Truncate() const {
  Wide digits(*this);
  for (int i = 0; i < _places; i++) digits.DropDigit();
  return digits.Fit(0, _isNegative);
}

Decimal Decimal::Round(int places) const { return Wide(*this).Fit(_places, _isNegative, places); }

Decimal Decimal::operator-() const {
  Decimal result = *this;
  result._isNegative = !_isNegative && !IsZero();
  return result;
}

Decimal operator+(const Decimal& a, const Decimal& b) {
  auto [digitsA, digitsB] = Decimal::Wide::Align(a, b);
  int places = std::max(a._places, b._places);
  if (a._isNegative == b._isNegative) {
    digitsA.Add(digitsB);
    return digitsA.Fit(places, a._isNegative);
  }
  // With opposite signs the smaller magnitude is taken from the larger, whose sign wins. Equal
  // ones leave zero and keep the places: 1.50 - 1.5 is 0.00.
  if (digitsA < digitsB) {
    digitsB.Subtract(digitsA);
    return digitsB.Fit(places, b._isNegative);
  }
  digitsA.Subtract(digitsB);
  return digitsA.Fit(places, a._isNegative);
}

Decimal operator*(const Decimal& a, const Decimal& b) {
  Decimal::Wide factor(b);
  Decimal::Wide product;
  for (size_t i = 0; i < 3; i++) {
    // Schoolbook multiplication: a times each 32-bit word of b, added that many words higher. 1.5
    // * 1.50 is 15 * 150 = 2250 with 3 places, so 2.250.
    Decimal::Wide part(a);
    part.MultiplyBy(factor.Word(i));
    product.Add(part, i);
  }
  return product.Fit(a._places + b._places, a._isNegative != b._isNegative);
}

Decimal operator/(const Decimal& a, const Decimal& b) {
  using Digits = unsigned __int128;
  auto digitsOf = [](const Decimal& number) { return Digits(number._high) << 64 | number._low; };
  constexpr Digits Most = (Digits(1) << 96) - 1;
  if (b.IsZero()) throw std::domain_error("a decimal number is divided by zero");
  Digits divisor = digitsOf(b);
  Digits quotient = digitsOf(a) / divisor;
  Digits rest = digitsOf(a) % divisor;
  int places = a._places - b._places;
  // Each pass brings down one more digit. Negative places have to be worked off first: 6 / 0.5
  // starts as 6 / 5 with -1 places, quotient 1 and rest 1, and one pass makes it 12 with 0 places.
  // The limit on quotient keeps room for another digit within 96 bits.
  while (places < 0 || (rest != 0 && places < MostPlaces && quotient <= (Most - 9) / 10)) {
    if (quotient > (Most - 9) / 10) throw std::overflow_error("a decimal number is too large");
    rest *= 10;
    quotient = quotient * 10 + rest / divisor;
    rest %= divisor;
    places++;
  }
  // A rest is left when the quotient is inexact. An exact one keeps its zeros, so 1.50 / 1 stays
  // 1.50.
  if (rest != 0) {
    if (rest * 2 > divisor || (rest * 2 == divisor && quotient % 2 == 1)) quotient++;
    for (; places > 0 && quotient % 10 == 0; places--) quotient /= 10;
  }

  Decimal result;
  result._low = uint64_t(quotient);
  result._high = uint32_t(quotient >> 64);
  result._places = uint8_t(places);
  result._isNegative = a._isNegative != b._isNegative && quotient != 0;
  return result;
}

std::strong_ordering operator<=>(const Decimal& a, const Decimal& b) {
  if (a._isNegative != b._isNegative) return a._isNegative ? std::strong_ordering::less : std::strong_ordering::greater;
  auto [digitsA, digitsB] = Decimal::Wide::Align(a, b);
  // Among negative numbers the larger magnitude is the smaller number.
  return a._isNegative ? digitsB <=> digitsA : digitsA <=> digitsB;
}

}  // namespace Engine
