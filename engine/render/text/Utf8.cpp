#include "engine/render/text/Utf8.h"

namespace Engine {

namespace {

bool Continues(std::string_view text, size_t at) {
  return at < text.size() && (static_cast<uint8_t>(text[at]) & 0xC0) == 0x80;
}

}  // namespace

char32_t NextLetter(std::string_view text, size_t& at) {
  constexpr char32_t Broken = 0xFFFD;
  constexpr std::array<char32_t, 4> Least{0, 0x80, 0x800, 0x10000};
  auto first = static_cast<uint8_t>(text[at++]);
  if (first < 0x80) return first;
  int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
  if (first < 0xC2 || first > 0xF4) return Broken;

  char32_t letter = first & (0x3F >> more);
  size_t next = at;
  for (int i = 0; i < more; i++, next++) {
    if (!Continues(text, next)) return Broken;
    letter = letter << 6 | (static_cast<uint8_t>(text[next]) & 0x3F);
  }
  bool surrogate = letter >= 0xD800 && letter < 0xE000;
  if (letter < Least[more] || letter > 0x10FFFF || surrogate) return Broken;
  at = next;
  return letter;
}

size_t PreviousLetter(std::string_view text, size_t at) {
  if (at == 0) return 0;
  size_t begin = at - 1;
  while (begin > 0 && at - begin < 4 && Continues(text, begin)) begin--;
  size_t end = begin;
  NextLetter(text, end);
  return end == at ? begin : at - 1;
}

}  // namespace Engine
