#pragma once
#include "engine/render/text/Font.h"

namespace Engine {

/// A shaped glyph in a layout. Lengths are in canvas units.
struct PlacedGlyph {
  const FontFace* Face = nullptr;
  uint32_t Glyph = 0;
  uint32_t Span = 0;    // index of the span that gives its format
  size_t Cluster = 0;   // byte offset in the plain text
  Vector2 Position{0};  // offset from the pen, y up
  float Advance = 0;
  enum class Kind : uint8_t { Letter, Space, NewLine } Kind = Kind::Letter;
};

struct TextLine {
  size_t First = 0;    // index of its first glyph
  size_t End = 0;      // index past its last glyph
  float Width = 0;     // without trailing spaces
  float BaseLine = 0;  // distance down from the top of the text
  float Height = 0;
};

/// Shapes a text and breaks it into lines. Lengths are in canvas units, independent of the screen, so a text wraps at
/// the same words on every device.
class TextLayout {
public:
  /// Shapes the text. This is the expensive step, needed once per text.
  void SetText(RichText text, const Font& font);

  /// Wraps the text to this width: at spaces, or inside a word that is too wide by itself.
  void Break(float width);

  /// The width without wrapping, with only explicit line breaks.
  float NaturalWidth() const { return _naturalWidth; }
  /// The size with the current wrapping.
  Vector2 Size() const { return _size; }

  const RichText& Content() const { return _text; }
  const std::vector<PlacedGlyph>& Glyphs() const { return _glyphs; }
  const std::vector<TextLine>& Lines() const { return _lines; }

  /// The x offset of the character at a byte offset, from the last explicit line break. The text's size gives its end.
  float OffsetOf(size_t byte) const;
  /// The byte offset of the character boundary nearest to an x offset, up to the first explicit line break.
  size_t ByteAt(float offset) const;

private:
  void Shape(const Font& font);
  void ShapeRun(const FontFace& face, size_t begin, size_t end, uint32_t span);
  void EndLine(size_t first, size_t end);

  RichText _text;
  std::vector<PlacedGlyph> _glyphs;
  std::vector<TextLine> _lines;
  std::vector<ShapedGlyph> _shaped;  // scratch buffer, reused to avoid allocations
  float _lineHeight = 1;             // in ems
  float _ascent = 1;
  float _naturalWidth = 0;
  Vector2 _size{0};
};

}  // namespace Engine
