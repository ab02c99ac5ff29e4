/*
 * Packs images into square texture pages and finds sprites in them by name. ReadAtlas collects and
 * decodes the pictures; the constructor sorts them, gives single or oversized ones a texture of
 * their own and passes the rest to FillPage until none is left over. The sorted pictures, the
 * sprites and the ids of the rectangles share one index, so their order must not change during
 * packing. Since the sprites stay sorted, Find can use a binary search.
 */
#include "engine/assets/Atlas.h"

#include <stb/stb_rect_pack.h>

#include "engine/base/JsonRecords.h"
#include "engine/base/Log.h"

namespace Engine {

namespace {

constexpr int PageSize = 1024;  // a page is uploaded to the GPU as a whole when it is first drawn
// Each image's edge pixels are repeated around it, so that no neighbour bleeds in when it is minified.
constexpr int Margin = 2;

// `left` and `bottom` are the corner of the image itself, so the caller must leave Margin pixels
// free around it. Clamping makes x = -2 and x = -1 both read column 0.
void CopyWithMargin(const TextureData& from, std::vector<Pixel>& page, int pageWidth, int left, int bottom) {
  for (int y = -Margin; y < from.Height() + Margin; y++)
    for (int x = -Margin; x < from.Width() + Margin; x++)
      page[static_cast<size_t>(bottom + y) * pageWidth + left + x] =
          from.At(std::clamp(x, 0, from.Width() - 1), std::clamp(y, 0, from.Height() - 1));
}

/// The smallest power-of-two page size that holds the images' total area with some room to spare, up to PageSize.
int ChoosePageSize(const std::vector<stbrp_rect>& places) {
  int64_t area = 0;
  int longest = 0;
  for (const auto& place : places) {
    area += int64_t(place.w) * place.h;
    longest = std::max({longest, int(place.w), int(place.h)});
  }
  // An area of 60000 asks for 66000 pixels: 256 * 256 = 65536 is just too small, so the page
  // becomes 512 wide. A page is also never narrower than the longest side, as those sides are at
  // most PageSize.
  int size = 64;
  while (size < PageSize && (size < longest || int64_t(size) * size < area * 11 / 10)) size *= 2;
  return size;
}

/// An image's border from the Borders.json in its folder, if there is one.
Vector4 ReadBorder(const AssetFiles& files, const AssetFile& picture) {
  std::string folder = picture.Path.substr(0, picture.Path.size() - picture.Name().size());
  const AssetFile* list = files.Find(folder + "Borders", {".json"});
  if (!list) return Vector4(0);
  // An image that the list does not name gets a default entry in the temporary map instead of an
  // error.
  return FromJson<std::map<std::string, Vector4>>(list->Read())[picture.Name()];
}

}  // namespace

Rect Sprite::Uv() const {
  Vector2 size(Texture->Width(), Texture->Height());
  return {Area.Position / size, Area.Size / size};
}

Atlas::Atlas(std::vector<Picture> pictures) {
  // Sorting puts equal names next to each other for the check below and gives the order that Find
  // relies on.
  std::ranges::sort(pictures, {}, [](const Picture& picture) { return picture.Look.Name; });
  for (size_t i = 1; i < pictures.size(); i++)
    if (pictures[i].Look.Name == pictures[i - 1].Look.Name)
      throw std::invalid_argument("two sprites of one atlas are named " + pictures[i].Look.Name);

  for (Picture& picture : pictures) {
    picture.Look.Area = {Vector2(0), Vector2(picture.Pixels.Width(), picture.Pixels.Height())};
    _sprites.push_back(picture.Look);
  }
  // An image that is alone, or too large for a page, is a texture of its own.
  std::vector<stbrp_rect> places;
  for (size_t i = 0; i < pictures.size(); i++) {
    int width = pictures[i].Pixels.Width() + 2 * Margin;
    int height = pictures[i].Pixels.Height() + 2 * Margin;
    // The margins count too: an image 1020 pixels wide needs 1024 and still fits, one of 1021 does
    // not. A texture of its own has no margin, so the area set above stays right.
    if (pictures.size() == 1 || std::max(width, height) > PageSize)
      _sprites[i].Texture = _pages.emplace_back(std::make_unique<TextureData>(std::move(pictures[i].Pixels))).get();
    else
      places.push_back({static_cast<int>(i), width, height, 0, 0, 0});
  }
  while (!places.empty()) places = FillPage(pictures, std::move(places));
}

std::vector<stbrp_rect> Atlas::FillPage(const std::vector<Picture>& pictures, std::vector<stbrp_rect> places) {
  int size = ChoosePageSize(places);
  // With as many nodes as the page is wide, stb need not round widths up to a coarser grid.
  std::vector<stbrp_node> nodes(size);
  stbrp_context context;
  stbrp_init_target(&context, size, size, nodes.data(), size);
  stbrp_pack_rects(&context, places.data(), static_cast<int>(places.size()));

  std::vector<Pixel> page(static_cast<size_t>(size) * size, Pixel{0, 0, 0, 0});
  auto& texture = _pages.emplace_back(std::make_unique<TextureData>(size, size));
  for (const stbrp_rect& place : places) {
    if (!place.was_packed) continue;
    // The rectangle includes the margin on all sides, so the image starts Margin pixels inside it.
    CopyWithMargin(pictures[place.id].Pixels, page, size, place.x + Margin, place.y + Margin);
    _sprites[place.id].Area.Position = {place.x + Margin, place.y + Margin};
    // The page is held by a unique_ptr, so this address survives the growth of _pages.
    _sprites[place.id].Texture = texture.get();
  }
  texture->SetPixels(std::move(page));
  std::erase_if(places, [](const stbrp_rect& place) { return place.was_packed; });
  return places;
}

const Sprite* Atlas::Find(std::string_view name) const {
  // This gives the first name that is not less than the wanted one, which may be a different name,
  // hence the comparison.
  auto found = std::ranges::lower_bound(_sprites, name, {}, &Sprite::Name);
  return found != _sprites.end() && found->Name == name ? &*found : nullptr;
}

std::unique_ptr<Atlas> ReadAtlas(const AssetFiles& files, const std::string& path) {
  // The list includes subfolders, but a sprite keeps only the last part of its path. Two images of
  // one name, even in different subfolders or as .png and .jpg, make the constructor throw.
  std::vector<const AssetFile*> found = files.List(path, {".png", ".jpg"});
  // A path may also name a single image, which List misses because it looks only below the folder.
  if (auto* file = files.Find(path, {".png", ".jpg"})) found.push_back(file);
  std::vector<Atlas::Picture> pictures;
  for (auto* file : found) {
    Sprite look;
    look.Name = file->Name();
    look.Border = ReadBorder(files, *file);
    pictures.push_back({look, DecodePicture(file->Read())});
  }
  // Null stands for a missing asset, so an atlas read here has at least one sprite.
  return pictures.empty() ? nullptr : std::make_unique<Atlas>(std::move(pictures));
}

const Sprite* PartOf<Sprite>::Find(const Atlas& atlas, std::string_view name) {
  // Without a name the first sprite in order of name is taken; for a single image that is the
  // image itself.
  if (name.empty()) return &atlas.Sprites().front();
  auto* sprite = atlas.Find(name);
  if (!sprite) Log::WarnOnce(fmt::format("sprite {}", name), "There is no sprite {} in its atlas", name);
  return sprite;
}

}  // namespace Engine
