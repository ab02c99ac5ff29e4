#pragma once
#include "engine/render/text/Font.h"

namespace Engine {

/// A glyph at its place in a line.
struct PlacedGlyph {
  const FontFace* Face = nullptr;
  uint32_t Glyph = 0;
  uint32_t Span = 0;    // of the text, for its look
  size_t Cluster = 0;   // the byte of the plain text that it begins with
  Vector2 Position{0};  // of the pen: from the left end of the line, and above its base line
  float Advance = 0;
  enum class Kind : uint8_t { Letter, Space, NewLine } Kind = Kind::Letter;
};

struct TextLine {
  size_t First = 0;    // place of its first glyph
  size_t End = 0;      // place behind its last one
  float Width = 0;     // without the spaces at its end
  float BaseLine = 0;  // below the top of the text, positive
  float Height = 0;
};

/// A text set in lines. Lengths are units of the canvas and do not depend on the screen, so the same text breaks at the
/// same words everywhere.
class TextLayout {
public:
  /// Finds the glyphs of a text. This is the costly step, needed once a text.
  void SetText(RichText text, const Font& font);

  /// Breaks the text into lines no wider than this, at spaces, or within a word that is wider itself.
  void Break(float width);

  /// The width of the text if only its own line ends break it.
  float NaturalWidth() const { return _naturalWidth; }
  /// The size of the lines as they are broken now.
  Vector2 Size() const { return _size; }

  const RichText& Content() const { return _text; }
  const std::vector<PlacedGlyph>& Glyphs() const { return _glyphs; }
  const std::vector<TextLine>& Lines() const { return _lines; }

  /// How far from the left end of its line the letter at a byte stands; the end of the text is behind the last one.
  float OffsetOf(size_t byte) const;
  /// The byte of the letter of the first line that begins nearest to an offset.
  size_t ByteAt(float offset) const;

private:
  void Shape(const Font& font);
  void ShapeRun(const FontFace& face, size_t begin, size_t end, uint32_t span);
  void EndLine(size_t first, size_t end);

  RichText _text;
  std::vector<PlacedGlyph> _glyphs;
  std::vector<TextLine> _lines;
  std::vector<ShapedGlyph> _shaped;  // kept for its memory
  float _lineHeight = 1;             // of a letter, as a share of its size
  float _ascent = 1;
  float _naturalWidth = 0;
  Vector2 _size{0};
};

}  // namespace Engine
