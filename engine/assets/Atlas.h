#pragma once
#include "engine/assets/Assets.h"
#include "engine/assets/TextureData.h"
#include "engine/base/Shapes.h"

struct stbrp_rect;

namespace Engine {

/// An image for the user interface: a part of a texture, named as its file.
struct Sprite {
  std::string Name;
  const TextureData* Texture = nullptr;
  Rect Area;          // in pixels of the texture, y up
  Vector4 Border{0};  // left, bottom, right, top: margins in pixels that keep their size when the sprite is stretched

  /// The sprite's UV rectangle, from 0 to 1.
  Rect Uv() const;
};

/// The images of a folder, packed into few textures so that they can be drawn in one batch.
class Atlas {
public:
  /// An image before packing. The sprite holds its name and border.
  struct Picture {
    Sprite Look;
    TextureData Pixels;
  };

  /// Throws when two images have one name.
  explicit Atlas(std::vector<Picture> pictures);

  /// In order of name.
  const std::vector<Sprite>& Sprites() const { return _sprites; }
  const Sprite* Find(std::string_view name) const;

private:
  /// Packs as many images as fit into a new page and returns the rectangles of the others.
  std::vector<stbrp_rect> FillPage(const std::vector<Picture>& pictures, std::vector<stbrp_rect> places);

  std::vector<std::unique_ptr<TextureData>> _pages;
  std::vector<Sprite> _sprites;
};

/// Nine-slice sprites have their borders in a file Borders.json in their folder, by name:
///
///   { "Panel": [24, 24, 24, 24] }
std::unique_ptr<Atlas> ReadAtlas(const AssetFiles& files, const std::string& path);

/// A sprite is loaded as an image of its own, "Textures/Icons/Interactions/Talk", or by its name in a folder that was
/// packed into an atlas, "Textures/Icons/Items#Sword".
template <>
struct PartOf<Sprite> {
  using Whole = Atlas;
  static const Sprite* Find(const Atlas& atlas, std::string_view name);
};

}  // namespace Engine
