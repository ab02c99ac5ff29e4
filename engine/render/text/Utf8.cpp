/*
 * Steps through UTF-8 in either direction, treating a malformed sequence as single bad bytes;
 * stepping back checks its guess by decoding forwards.
 */
#include "engine/render/text/Utf8.h"

namespace Engine {

namespace {

bool IsContinuationByte(std::string_view text, size_t at) {
  return at < text.size() && (static_cast<uint8_t>(text[at]) & 0xC0) == 0x80;
}

}  // namespace

// `at` must lie before the end, as the first byte is read unchecked.
char32_t NextCodePoint(std::string_view text, size_t& at) {
  constexpr char32_t Replacement = 0xFFFD;
  constexpr std::array<char32_t, 4> Least{0, 0x80, 0x800, 0x10000};
  auto first = static_cast<uint8_t>(text[at++]);
  if (first < 0x80) return first;
  int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
  if (first < 0xC2 || first > 0xF4) return Replacement;

  // Keeps the lead byte's payload: E2 82 AC starts with 2 and becomes 0x20AC.
  char32_t codePoint = first & (0x3F >> more);
  size_t next = at;
  for (int i = 0; i < more; i++, next++) {
    if (!IsContinuationByte(text, next)) return Replacement;
    codePoint = codePoint << 6 | (static_cast<uint8_t>(text[next]) & 0x3F);
  }
  bool surrogate = codePoint >= 0xD800 && codePoint < 0xE000;
  if (codePoint < Least[more] || codePoint > 0x10FFFF || surrogate) return Replacement;
  // Only a valid sequence moves past its first byte, so decoding resumes right after a bad one.
  at = next;
  return codePoint;
}

size_t PreviousCodePoint(std::string_view text, size_t at) {
  if (at == 0) return 0;
  size_t begin = at - 1;
  while (begin > 0 && at - begin < 4 && IsContinuationByte(text, begin)) begin--;
  size_t end = begin;
  NextCodePoint(text, end);
  return end == at ? begin : at - 1;
}

}  // namespace Engine
