#pragma once

struct FT_FaceRec_;
struct FT_LibraryRec_;
struct hb_font_t;
struct hb_buffer_t;

namespace Engine {

/// A glyph of shaped text. Lengths are in ems, y up.
struct ShapedGlyph {
  uint32_t Glyph = 0;
  uint32_t Cluster = 0;  // byte offset in the text
  float OffsetX = 0;
  float OffsetY = 0;
  float Advance = 0;
};

/// Rasterization parameters. Each style of a glyph has its own bitmap.
struct GlyphStyle {
  float Size = 0;        // pixels per em
  float Outline = 0;     // stroke radius in pixels; 0 for the plain glyph
  uint8_t Phase = 0;     // subpixel offset to the right, in quarter pixels
  bool Slanted = false;  // synthetic italic, for faces without a real one
  auto operator<=>(const GlyphStyle&) const = default;
};

/// A glyph's coverage, top row first, and the offset of its top left corner from the pen, in pixels with y up.
struct GlyphBitmap {
  int Width = 0;
  int Height = 0;
  int Left = 0;
  int Top = 0;
  std::vector<uint8_t> Coverage;
};

/// One face of a font file. Shapes text with HarfBuzz and rasterizes glyphs with FreeType.
class FontFace {
public:
  static constexpr int Phases = 4;

  /// Throws if the bytes are not a scalable font.
  explicit FontFace(std::vector<uint8_t> file);
  ~FontFace();
  FontFace(const FontFace&) = delete;
  FontFace& operator=(const FontFace&) = delete;

  bool Has(char32_t codePoint) const;

  /// Appends the glyphs of one line. `firstCluster` is added to their clusters.
  void Shape(std::string_view text, uint32_t firstCluster, std::vector<ShapedGlyph>& glyphs) const;

  GlyphBitmap Rasterize(uint32_t glyph, const GlyphStyle& style) const;

  /// The extent above and below the baseline, both positive, in ems.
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
