#pragma once

struct FT_FaceRec_;
struct FT_LibraryRec_;
struct hb_font_t;
struct hb_buffer_t;

namespace Engine {

/// A glyph of a shaped text. Lengths are shares of the font's size, y up.
struct ShapedGlyph {
  uint32_t Glyph = 0;
  uint32_t Cluster = 0;  // the byte of the text that it begins with
  float OffsetX = 0;
  float OffsetY = 0;
  float Advance = 0;
};

/// How a glyph is painted. Each look of a glyph has a picture of its own.
struct GlyphStyle {
  float Size = 0;        // pixels of an em
  float Outline = 0;     // pixels that the letter is widened by on each side, 0 for the letter itself
  uint8_t Phase = 0;     // quarters of a pixel that it stands to the right of a whole one
  bool Slanted = false;  // leans to the right, for faces without an italic brother
  auto operator<=>(const GlyphStyle&) const = default;
};

/// The coverage of a glyph, rows from the top, and where its corner lies from the pen, in pixels with y up.
struct GlyphBitmap {
  int Width = 0;
  int Height = 0;
  int Left = 0;
  int Top = 0;
  std::vector<uint8_t> Coverage;
};

/// One face of a font file: which glyphs a text takes, how far they run, and their pictures.
class FontFace {
public:
  static constexpr int Phases = 4;

  /// Fails when the bytes are no font.
  explicit FontFace(std::vector<uint8_t> file);
  ~FontFace();
  FontFace(const FontFace&) = delete;
  FontFace& operator=(const FontFace&) = delete;

  bool Has(char32_t codePoint) const;

  /// Appends the glyphs of one line. `firstCluster` is added to their clusters.
  void Shape(std::string_view text, uint32_t firstCluster, std::vector<ShapedGlyph>& glyphs) const;

  GlyphBitmap Rasterize(uint32_t glyph, const GlyphStyle& style) const;

  /// Height above and depth below the base line (both positive), as shares of the size.
  float Ascent() const { return _ascent; }
  float Descent() const { return _descent; }

private:
  std::shared_ptr<FT_LibraryRec_> _library;
  std::vector<uint8_t> _file;
  FT_FaceRec_* _face = nullptr;
  hb_font_t* _shaper = nullptr;
  hb_buffer_t* _buffer = nullptr;
  float _ascent = 0;
  float _descent = 0;
};

}  // namespace Engine
