#pragma once
#include "engine/base/Shapes.h"
#include "engine/render/text/FontFace.h"
#include "engine/render/Texture.h"

namespace Engine {

/// A glyph's region in the atlas.
struct GlyphImage {
  int Page = -1;      // negative: nothing to draw, as for a space
  Rect Area;          // UV rectangle on the page
  Vector2 Offset{0};  // of the lower left corner from the pen, in pixels
  Vector2 Size{0};    // in pixels
};

/// Caches rasterized glyphs, packed into a few texture pages. They are white with the coverage in alpha, so that text
/// is drawn like any other sprite.
class GlyphAtlas {
public:
  /// The atlas that all labels use.
  static GlyphAtlas& Shared();

  const GlyphImage& Find(const FontFace& face, uint32_t glyph, const GlyphStyle& style);

  /// A solid white region, for strikethroughs and other untextured quads.
  const GlyphImage& Blank();

  Texture Page(int number) const { return std::shared_ptr<const TextureData>(_pages.at(static_cast<size_t>(number))); }

  /// Empties the cache, for when the screen size has changed and all glyphs must be rasterized again.
  void Clear();

  /// Changes whenever earlier GlyphImages become invalid.
  int Generation() const { return _generation; }

private:
  struct Key {
    const FontFace* Face;
    uint32_t Glyph;
    GlyphStyle Style;
    bool operator==(const Key&) const = default;
  };
  struct KeyHash {
    size_t operator()(const Key& key) const;
  };

  GlyphImage Pack(const GlyphBitmap& bitmap);

  std::unordered_map<Key, GlyphImage, KeyHash> _images;
  std::vector<std::shared_ptr<TextureData>> _pages;
  GlyphImage _blank;
  int _generation = 0;
  Vector2Int _pen{0};  // where the next bitmap goes on the last page
  int _rowHeight = 0;
};

}  // namespace Engine
