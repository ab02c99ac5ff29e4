/*
 * Converts three bytes at a time to four digits of six bits each, and back, through a 24-bit
 * group. Decoding checks each character against a table that inverts the digits at compile time.
 */
#include "shared/data/Base64.h"

namespace Network::Shared {

namespace {

constexpr std::string_view Digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

// Characters that aren't digits map to -1. The index is cast to uint8_t because a plain char may
// be negative.
constexpr auto Values = [] {
  std::array<int8_t, 256> values{};
  values.fill(-1);
  for (size_t i = 0; i < Digits.size(); i++) values[uint8_t(Digits[i])] = int8_t(i);
  return values;
}();

}  // namespace

std::string ToBase64(std::span<const uint8_t> bytes) {
  std::string text;
  text.reserve((bytes.size() + 2) / 3 * 4);
  for (size_t i = 0; i < bytes.size(); i += 3) {
    auto group = bytes.subspan(i, std::min<size_t>(3, bytes.size() - i));
    uint32_t bits = 0;
    for (size_t j = 0; j < 3; j++) bits = bits << 8 | (j < group.size() ? group[j] : 0);
    // A group of n bytes gives n + 1 digits and then padding: the single byte 0x4D becomes "TQ==".
    for (size_t j = 0; j < 4; j++) text += j <= group.size() ? Digits[bits >> (18 - 6 * j) & 63] : '=';
  }
  return text;
}

std::vector<uint8_t> FromBase64(std::string_view text) {
  size_t padding = text.ends_with("==") ? 2 : text.ends_with("=") ? 1 : 0;
  if (text.size() % 4 != 0) throw std::invalid_argument("a Base64 text has the wrong length");
  std::vector<uint8_t> bytes;
  bytes.reserve(text.size() / 4 * 3);
  uint32_t bits = 0;
  for (size_t i = 0; i < text.size(); i++) {
    // Padding counts as zero bits only at the end; elsewhere a "=" is looked up, gives -1 and
    // throws.
    bool isPadding = i + padding >= text.size();
    int value = isPadding ? 0 : Values[uint8_t(text[i])];
    if (value < 0) throw std::invalid_argument("a Base64 text holds a strange character");
    bits = bits << 6 | uint32_t(value);
    if (i % 4 == 3) bytes.insert(bytes.end(), {uint8_t(bits >> 16), uint8_t(bits >> 8), uint8_t(bits)});
  }
  // The zero bits of "TQ==" decode to two extra bytes, which are dropped here.
  bytes.resize(bytes.size() - padding);
  return bytes;
}

}  // namespace Network::Shared
