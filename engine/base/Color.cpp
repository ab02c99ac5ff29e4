/*
 * Converts colours between text, packed RGBA numbers and float channels. ParseColor accepts a name
 * from the table, or # with 3, 4, 6 or 8 hex digits, and returns transparent black for unknown
 * text, where Color::Parse throws. ToString writes the 8-digit form, which ParseColor reads back.
 */
#include "engine/base/Color.h"

#include <charconv>

namespace Engine {
namespace {

constexpr std::pair<std::string_view, uint32_t> Names[] = {
    {"aqua", 0x00ffffff},    {"black", 0x000000ff},    {"blue", 0x0000ffff},      {"brown", 0xa52a2aff},
    {"cyan", 0x00ffffff},    {"darkblue", 0x0000a0ff}, {"fuchsia", 0xff00ffff},   {"green", 0x008000ff},
    {"grey", 0x808080ff},    {"gray", 0x808080ff},     {"lightblue", 0xadd8e6ff}, {"lime", 0x00ff00ff},
    {"magenta", 0xff00ffff}, {"maroon", 0x800000ff},   {"navy", 0x000080ff},      {"olive", 0x808000ff},
    {"orange", 0xffa500ff},  {"purple", 0x800080ff},   {"red", 0xff0000ff},       {"silver", 0xc0c0c0ff},
    {"teal", 0x008080ff},    {"white", 0xffffffff},    {"yellow", 0xffff00ff},
};

Color FromRgba(uint32_t rgba) {
  // Red is the highest byte: 0xffa500ff gives 1, 0.647, 0 and 1.
  auto channel = [&](int shift) { return static_cast<float>(rgba >> shift & 255) / 255.0f; };
  return {channel(24), channel(16), channel(8), channel(0)};
}

}  // namespace

Color operator*(const Color& a, const Color& b) { return {a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A}; }

Color Lerp(const Color& from, const Color& to, float share) {
  return Color::FromVector(from.ToVector() + (to.ToVector() - from.ToVector()) * Clamp01(share));
}

Color Color::Parse(std::string_view text) {
  Color color = ParseColor(text);
  // Transparent black also stands for unknown text, so the two spellings that really mean it are
  // let through.
  if (color == Color{0, 0, 0, 0} && text != "#0000" && text != "#00000000")
    throw std::invalid_argument(fmt::format("\"{}\" is no colour", text));
  return color;
}

std::string Color::ToString() const {
  // 0.5 gives 127.5, which is rounded to 128 and written as 80. Values outside 0 to 1 are clamped,
  // or they would need more than two digits.
  auto channel = [](float value) { return static_cast<int>(std::lround(Clamp01(value) * 255)); };
  return fmt::format("#{:02x}{:02x}{:02x}{:02x}", channel(R), channel(G), channel(B), channel(A));
}

Color ParseColor(std::string_view text) {
  constexpr Color Unknown{0, 0, 0, 0};
  if (!text.starts_with('#')) {
    for (auto& [name, rgba] : Names)
      if (name == text) return FromRgba(rgba);
    return Unknown;
  }
  text.remove_prefix(1);
  std::string digits;
  if (text.size() == 3 || text.size() == 4)
    for (char digit : text) digits.append(2, digit);
  else
    digits = text;
  if (digits.size() == 6) digits += "ff";
  uint32_t rgba = 0;
  auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), rgba, 16);
  // from_chars stops at the first character that isn't a hex digit without reporting an error, so
  // end must show that all 8 were read.
  if (digits.size() != 8 || error != std::errc() || end != digits.data() + 8) return Unknown;
  return FromRgba(rgba);
}

}  // namespace Engine
