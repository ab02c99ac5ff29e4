#pragma once
#include "engine/base/Shapes.h"
#include "engine/render/text/FontFace.h"
#include "engine/render/Texture.h"

namespace Engine {

/// Where the picture of a glyph stands.
struct GlyphImage {
  int Page = -1;      // below 0: nothing to draw, as for a space
  Rect Area;          // share of the page
  Vector2 Offset{0};  // its lower left corner from the pen, in pixels
  Vector2 Size{0};    // in pixels
};

/// The pictures of all letters in use, each painted once and laid side by side on a few pages. White, with the coverage
/// in the alpha channel, so that text is drawn like any other picture.
class GlyphAtlas {
public:
  /// The one that all labels use.
  static GlyphAtlas& Shared();

  const GlyphImage& Find(const FontFace& face, uint32_t glyph, const GlyphStyle& style);

  /// A spot that is white all over, for lines through and under letters.
  const GlyphImage& Blank();

  Texture Page(int number) const { return std::shared_ptr<const TextureData>(_pages.at(static_cast<size_t>(number))); }

  /// Forgets everything, for when the screen has changed its size and every letter will be painted anew.
  void Clear();

  /// Changes when earlier images have become useless.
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
  Vector2Int _pen{0};  // where the next picture goes on the last page
  int _rowHeight = 0;
};

}  // namespace Engine
