#pragma once
#include "engine/base/Color.h"

namespace Engine {

enum class FontStyle : uint8_t { Normal = 0, Bold = 1, Italic = 2, Strikethrough = 4 };

constexpr FontStyle operator|(FontStyle a, FontStyle b) { return FontStyle(uint8_t(a) | uint8_t(b)); }
constexpr bool Has(FontStyle style, FontStyle part) { return (uint8_t(style) & uint8_t(part)) != 0; }

/// The formatting of a span of text.
struct TextFormat {
  FontStyle Style = FontStyle::Normal;
  float Size = 32;                 // font size, in canvas units
  std::optional<Color> Tint = {};  // if empty, the colour of the whole text
  bool operator==(const TextFormat&) const = default;
};

/// Text with its tags removed, split into spans of equal format.
struct RichText {
  struct Span {
    size_t End = 0;  // byte offset past its last character
    TextFormat Format;
  };
  std::string Plain;
  std::vector<Span> Spans;  // in order; the last one ends with the text
};

/// Parses rich text tags:
///
///   <b> <i> <s>      bold, italic, strikethrough        <color=#ff8800> <color=red>   colour
///   </b> and so on   restores the previous format       <size=24> <size=150%>         absolute or relative size
///
/// Unknown tags and unmatched closing tags are shown literally.
RichText ReadTags(std::string_view text, const TextFormat& format);

/// The literal text in one format, without parsing tags: for names that players have chosen.
RichText WithoutTags(std::string_view text, const TextFormat& format);

}  // namespace Engine
