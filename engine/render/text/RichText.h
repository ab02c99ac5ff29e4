#pragma once
#include "engine/base/Color.h"

namespace Engine {

enum class FontStyle : uint8_t { Normal = 0, Bold = 1, Italic = 2, Strikethrough = 4 };

constexpr FontStyle operator|(FontStyle a, FontStyle b) { return FontStyle(uint8_t(a) | uint8_t(b)); }
constexpr bool Has(FontStyle style, FontStyle part) { return (uint8_t(style) & uint8_t(part)) != 0; }

/// How a piece of a text looks.
struct TextFormat {
  FontStyle Style = FontStyle::Normal;
  float Size = 32;                 // of the letters, in units of the canvas
  std::optional<Color> Tint = {};  // none: the colour of the whole text
  bool operator==(const TextFormat&) const = default;
};

/// A text without its tags, cut where its look changes.
struct RichText {
  struct Span {
    size_t End = 0;  // the byte behind its last letter
    TextFormat Format;
  };
  std::string Plain;
  std::vector<Span> Spans;  // in order; the last one ends with the text
};

/// Reads the tags of a text:
///
///   <b> <i> <s>      bold, italic, struck through       <color=#ff8800> <color=red>   colour
///   </b> and so on   back to what was before            <size=24> <size=150%>         size, or share of the size
///
/// Whatever is no tag of these, or closes none that is open, is shown as written.
RichText ReadTags(std::string_view text, const TextFormat& format);

/// The text as it stands, with one look: for names that players have chosen.
RichText WithoutTags(std::string_view text, const TextFormat& format);

}  // namespace Engine
