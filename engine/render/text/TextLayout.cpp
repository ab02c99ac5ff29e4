/*
 * Turns a formatted text into measured glyphs once, then cuts them into lines whenever a width is
 * given. SetText fills _glyphs through Shape and ShapeRun; Break only reads them and rebuilds
 * _lines and _size through EndLine, which puts each line below the height gathered so far. Lines
 * refer to glyphs by index and glyphs to spans by index, so these must be rebuilt together when
 * the text changes. OffsetOf and ByteAt walk the glyphs and ignore wrapping.
 */
#include "engine/render/text/TextLayout.h"

#include "engine/render/text/Utf8.h"

namespace Engine {

void TextLayout::SetText(RichText text, const Font& font) {
  _text = std::move(text);
  _ascent = font.Regular().Ascent();
  _lineHeight = _ascent + font.Regular().Descent();
  _glyphs.clear();
  Shape(font);
  // With infinite width only explicit breaks end a line, so _size.x is the natural width, which
  // later calls of Break leave alone.
  Break(std::numeric_limits<float>::infinity());
  _naturalWidth = _size.x;
}

// Runs of characters with the same format and face are shaped together, so that kerning applies.
void TextLayout::Shape(const Font& font) {
  const std::string& plain = _text.Plain;
  size_t begin = 0;
  for (uint32_t span = 0; span < _text.Spans.size(); span++) {
    const FontFace* face = nullptr;
    for (size_t at = begin; at < _text.Spans[span].End;) {
      size_t codePointBegin = at;
      char32_t codePoint = NextCodePoint(plain, at);
      const FontFace* own = codePoint == '\n' ? nullptr : &font.Choose(codePoint, _text.Spans[span].Format.Style);
      // A new line has no face, so it closes the pending run too: "ab\ncd" in one span gives the
      // run 0 to 2, a NewLine glyph at 2 and the run 3 to 5.
      if (own != face && face) {
        ShapeRun(*face, begin, codePointBegin, span);
        begin = codePointBegin;
      }
      face = own;
      if (codePoint != '\n') continue;
      _glyphs.push_back({.Span = span, .Cluster = codePointBegin, .Kind = PlacedGlyph::Kind::NewLine});
      begin = at;
    }
    if (face) ShapeRun(*face, begin, _text.Spans[span].End, span);
    begin = _text.Spans[span].End;
  }
}

void TextLayout::ShapeRun(const FontFace& face, size_t begin, size_t end, uint32_t span) {
  _shaped.clear();
  face.Shape(std::string_view(_text.Plain).substr(begin, end - begin), static_cast<uint32_t>(begin), _shaped);
  float size = _text.Spans[span].Format.Size;
  for (const ShapedGlyph& glyph : _shaped) {
    // This indexes the whole text, so clusters must not count from the start of the run; that is
    // why `begin` is passed to the face.
    bool space = _text.Plain[glyph.Cluster] == ' ';
    _glyphs.push_back({.Face = &face,
                       .Glyph = glyph.Glyph,
                       .Span = span,
                       .Cluster = glyph.Cluster,
                       .Position = Vector2(glyph.OffsetX, glyph.OffsetY) * size,
                       .Advance = glyph.Advance * size,
                       .Kind = space ? PlacedGlyph::Kind::Space : PlacedGlyph::Kind::Letter});
  }
}

void TextLayout::Break(float width) {
  _lines.clear();
  _size = Vector2(0);
  size_t first = 0;
  size_t word = 0;  // first glyph of the line's last word
  float pen = 0;
  for (size_t i = 0; i < _glyphs.size(); i++) {
    const PlacedGlyph& glyph = _glyphs[i];
    if (glyph.Kind == PlacedGlyph::Kind::NewLine) {
      EndLine(first, i + 1);
      first = word = i + 1;
      pen = 0;
      continue;
    }
    pen += glyph.Advance;
    // A space never causes a break, so spaces may hang over the edge.
    if (glyph.Kind == PlacedGlyph::Kind::Space) {
      word = i + 1;
      continue;
    }
    // The tolerance lets a text fit a width that was measured from that same text.
    if (pen <= width + 0.01f || i == first) continue;
    // With advances of 10 and a width of 25, "a bcd" breaks after the space, then inside the word:
    // "a ", "bc", "d". Stepping `i` back measures the glyphs moved to the new line again.
    size_t end = word > first ? word : i;
    EndLine(first, end);
    first = word = end;
    pen = 0;
    i = end - 1;
  }
  // Even an empty text, or one that ends in a line break, gets a last line.
  EndLine(first, _glyphs.size());
}

void TextLayout::EndLine(size_t first, size_t end) {
  TextLine line{first, end, 0, 0, 0};
  // An empty line takes the text's font size; before SetText it has no height.
  float size = first < end || _text.Spans.empty() ? 0 : _text.Spans.back().Format.Size;
  float pen = 0;
  for (size_t i = first; i < end; i++) {
    const PlacedGlyph& glyph = _glyphs[i];
    pen += glyph.Advance;
    if (glyph.Kind == PlacedGlyph::Kind::Letter) line.Width = pen;
    size = std::max(size, _text.Spans[glyph.Span].Format.Size);
  }
  line.Height = size * _lineHeight;
  // With size 20, ascent 0.8 and line height 1, the baseline lies 16 below the line's top. _size.y
  // must still be that top here, so it grows only afterwards.
  line.BaseLine = _size.y + line.Height - size * (_lineHeight - _ascent);
  _size = {std::max(_size.x, line.Width), _size.y + line.Height};
  _lines.push_back(line);
}

float TextLayout::OffsetOf(size_t byte) const {
  float pen = 0;
  for (const PlacedGlyph& glyph : _glyphs) {
    if (glyph.Cluster >= byte) break;
    pen = glyph.Kind == PlacedGlyph::Kind::NewLine ? 0 : pen + glyph.Advance;
  }
  return pen;
}

size_t TextLayout::ByteAt(float offset) const {
  float pen = 0;
  for (const PlacedGlyph& glyph : _glyphs) {
    // The middle of a glyph decides: with advances of 10, offset 4 gives the first glyph's byte
    // and 6 the second's.
    if (glyph.Kind == PlacedGlyph::Kind::NewLine || pen + glyph.Advance / 2 > offset) return glyph.Cluster;
    pen += glyph.Advance;
  }
  return _text.Plain.size();
}

}  // namespace Engine
