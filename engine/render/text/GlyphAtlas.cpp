/*
 * Rasterizes each glyph style on first use and packs it into rows on fixed-size pages. Find looks
 * up the cache and calls Pack for a new key; Blank uses the same pages. Only the last page
 * receives glyphs. Clear drops everything and raises the generation, which tells holders of
 * earlier images to look them up again.
 */
#include "engine/render/text/GlyphAtlas.h"

namespace Engine {

namespace {

constexpr int PageSize = 1024;
constexpr int Padding = 1;  // keeps bilinear filtering from bleeding in neighbouring glyphs
constexpr Pixel Empty{255, 255, 255, 0};

}  // namespace

GlyphAtlas& GlyphAtlas::Shared() {
  static GlyphAtlas atlas;
  return atlas;
}

size_t GlyphAtlas::KeyHash::operator()(const Key& key) const {
  size_t hash = std::hash<const void*>()(key.Face);
  // Phase is shifted past the slant bit so that the two do not mix: phase 3 with slant gives 7.
  for (size_t part : {size_t(key.Glyph), std::hash<float>()(key.Style.Size), std::hash<float>()(key.Style.Outline),
                      size_t(key.Style.Phase) << 1 | size_t(key.Style.Slanted)})
    hash = hash * 1099511628211u ^ part;
  return hash;
}

const GlyphImage& GlyphAtlas::Find(const FontFace& face, uint32_t glyph, const GlyphStyle& style) {
  auto [found, fresh] = _images.try_emplace(Key{&face, glyph, style});
  if (fresh) found->second = Pack(face.Rasterize(glyph, style));
  // References into the map survive later insertions, but not Clear.
  return found->second;
}

const GlyphImage& GlyphAtlas::Blank() {
  if (_blank.Page >= 0) return _blank;
  constexpr int Side = 3;
  _blank = Pack({Side, Side, 0, 0, std::vector<uint8_t>(Side * Side, 255)});
  // Use only the centre, which stays white under bilinear filtering.
  _blank.Area = {_blank.Area.Center(), Vector2(0)};
  return _blank;
}

void GlyphAtlas::Clear() {
  _images.clear();
  _pages.clear();
  _blank = {};
  // The pen needs no reset, since Pack moves it to the start whenever it adds a page.
  _generation++;
}

GlyphImage GlyphAtlas::Pack(const GlyphBitmap& bitmap) {
  // Glyphs without pixels take no space, and Find caches their empty image too.
  if (bitmap.Width == 0 || bitmap.Height == 0) return {};
  int width = std::min(bitmap.Width, PageSize - 2 * Padding);
  int height = std::min(bitmap.Height, PageSize - 2 * Padding);
  // At x = 1000, a width of 30 would end at 1031 with padding, so a new row starts below the
  // tallest glyph of this one.
  if (_pen.x + width + Padding > PageSize) {
    _pen = {Padding, _pen.y + _rowHeight + Padding};
    _rowHeight = 0;
  }
  if (_pages.empty() || _pen.y + height + Padding > PageSize) {
    _pages.push_back(std::make_shared<TextureData>(PageSize, PageSize, Empty));
    _pen = {Padding, Padding};
    _rowHeight = 0;
  }

  std::vector<Pixel> pixels;
  pixels.reserve(static_cast<size_t>(width) * height);
  // Bitmaps start with the top row, while the page is filled from the bottom row up.
  for (int row = height - 1; row >= 0; row--)
    for (int column = 0; column < width; column++)
      pixels.push_back({255, 255, 255, bitmap.Coverage[static_cast<size_t>(row) * bitmap.Width + column]});
  _pages.back()->SetPixels(_pen, {width, height}, pixels);

  // The lower edge is Top - Height: a glyph with top 10 and height 12 reaches 2 pixels below the
  // baseline.
  GlyphImage image{static_cast<int>(_pages.size()) - 1,
                   {Vector2(_pen) / float(PageSize), Vector2(width, height) / float(PageSize)},
                   Vector2(bitmap.Left, bitmap.Top - bitmap.Height),
                   Vector2(width, height)};
  _pen.x += width + Padding;
  _rowHeight = std::max(_rowHeight, height);
  return image;
}

}  // namespace Engine
