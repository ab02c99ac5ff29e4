/*
 * Opens one font file in two libraries: HarfBuzz turns text into positioned glyph indices, and
 * FreeType turns such an index into a coverage bitmap. Both read the bytes in _file without
 * copying them, so these must stay unchanged until the destructor has released both. Shape returns
 * lengths in ems, independent of size, while Rasterize works in pixels.
 */
#include "engine/render/text/FontFace.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H
#include <hb-ot.h>
#include <hb.h>

namespace Engine {

namespace {

constexpr float Slant = 0.2f;

// Every face shares ownership of the FreeType library, since the last one may be destroyed at program exit.
std::shared_ptr<FT_LibraryRec_> GetLibrary() {
  static const std::shared_ptr<FT_LibraryRec_> library = [] {
    FT_Library made = nullptr;
    if (FT_Init_FreeType(&made)) throw std::runtime_error("the font library does not start");
    return std::shared_ptr<FT_LibraryRec_>(made, &FT_Done_FreeType);
  }();
  return library;
}

// Converts to fixed point, where `one` is the integer that stands for 1: with 64, 1.5 pixels
// become 96.
FT_Fixed ToFixed(float value, float one) { return static_cast<FT_Fixed>(std::lround(value * one)); }

// Expands the glyph on all sides. Drawn behind the normal glyph, it forms the outline.
void Stroke(FT_Library library, FT_Glyph& glyph, float pixels) {
  FT_Stroker stroker = nullptr;
  if (FT_Stroker_New(library, &stroker)) return;
  FT_Stroker_Set(stroker, ToFixed(pixels, 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
  // Replaces the glyph by its outer border and frees the old one. If this fails, the plain glyph
  // remains.
  FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
  FT_Stroker_Done(stroker);
}

}  // namespace

FontFace::FontFace(std::vector<uint8_t> file) : _library(GetLibrary()), _file(std::move(file)) {
  if (FT_New_Memory_Face(_library.get(), _file.data(), static_cast<FT_Long>(_file.size()), 0, &_face) ||
      !FT_IS_SCALABLE(_face)) {
    // The destructor does not run when a constructor throws, so the face must be released here.
    FT_Done_Face(_face);
    throw std::runtime_error("not a font with outlines");
  }
  auto* bytes = reinterpret_cast<const char*>(_file.data());
  hb_blob_t* blob =
      hb_blob_create(bytes, static_cast<unsigned>(_file.size()), HB_MEMORY_MODE_READONLY, nullptr, nullptr);
  hb_face_t* face = hb_face_create(blob, 0);
  _shaper = hb_font_create(face);
  _buffer = hb_buffer_create();
  // The shaper holds its own reference to the face, and the face to the blob, so the local
  // references can go.
  hb_face_destroy(face);
  hb_blob_destroy(blob);

  auto em = static_cast<float>(_face->units_per_EM);
  _ascent = _face->ascender / em;
  // FreeType gives the descender as negative below the baseline: -200 of 1000 units becomes 0.2.
  _descent = -_face->descender / em;
}

FontFace::~FontFace() {
  hb_buffer_destroy(_buffer);
  hb_font_destroy(_shaper);
  FT_Done_Face(_face);
}

bool FontFace::Has(char32_t codePoint) const { return FT_Get_Char_Index(_face, codePoint) != 0; }

void FontFace::Shape(std::string_view text, uint32_t firstCluster, std::vector<ShapedGlyph>& glyphs) const {
  // The buffer is reused by all calls, although Shape is const, so two calls on one face must not
  // overlap.
  hb_buffer_clear_contents(_buffer);
  auto length = static_cast<int>(text.size());
  hb_buffer_add_utf8(_buffer, text.data(), length, 0, length);
  hb_buffer_guess_segment_properties(_buffer);
  hb_shape(_shaper, _buffer, nullptr, 0);

  unsigned count = 0;
  const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(_buffer, &count);
  const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(_buffer, &count);
  auto em = static_cast<float>(_face->units_per_EM);
  for (unsigned i = 0; i < count; i++) {
    // After shaping, `codepoint` holds a glyph index, not a character. HarfBuzz's default scale is
    // font units, so dividing by the em size gives ems.
    glyphs.push_back({infos[i].codepoint, firstCluster + infos[i].cluster, positions[i].x_offset / em,
                      positions[i].y_offset / em, positions[i].x_advance / em});
  }
}

GlyphBitmap FontFace::Rasterize(uint32_t index, const GlyphStyle& style) const {
  GlyphBitmap bitmap;
  // At 72 dots per inch a point is a pixel, so the size can be passed in pixels.
  FT_Set_Char_Size(_face, 0, ToFixed(style.Size, 64), 72, 72);
  // Light hinting snaps glyphs to the pixel grid vertically and leaves their widths alone.
  if (FT_Load_Glyph(_face, index, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP)) return bitmap;
  if (_face->glyph->format != FT_GLYPH_FORMAT_OUTLINE) return bitmap;
  if (style.Slanted) {
    // Shifts each point right by 0.2 of its height above the baseline: 10 pixels up moves 2
    // pixels.
    FT_Matrix shear{ToFixed(1, 65536), ToFixed(Slant, 65536), 0, ToFixed(1, 65536)};
    FT_Outline_Transform(&_face->glyph->outline, &shear);
  }

  FT_Glyph glyph = nullptr;
  // Copies the glyph out of the face's slot, so that stroking and rendering can replace it.
  if (FT_Get_Glyph(_face->glyph, &glyph)) return bitmap;
  if (style.Outline > 0) Stroke(_library.get(), glyph, style.Outline);
  // In 1/64 pixels: phase 3 gives 48, which is 0.75 pixels.
  FT_Vector shift{style.Phase * 64 / Phases, 0};
  // On success the bitmap replaces the outline in `glyph`; on failure the outline stays. Either
  // way there is one glyph to release below.
  if (!FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, &shift, true)) {
    auto* rendered = reinterpret_cast<FT_BitmapGlyph>(glyph);
    bitmap = {static_cast<int>(rendered->bitmap.width),
              static_cast<int>(rendered->bitmap.rows),
              rendered->left,
              rendered->top,
              {}};
    // Rows are copied singly because the pitch, the distance between rows, may exceed the width.
    for (int row = 0; row < bitmap.Height; row++) {
      const uint8_t* begin = rendered->bitmap.buffer + row * rendered->bitmap.pitch;
      bitmap.Coverage.insert(bitmap.Coverage.end(), begin, begin + bitmap.Width);
    }
  }
  FT_Done_Glyph(glyph);
  return bitmap;
}

}  // namespace Engine
