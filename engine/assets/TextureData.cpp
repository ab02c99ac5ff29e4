/*
 * Holds pictures in memory, converts them from and to image files, and remembers which rows were
 * written lately. Both SetPixels end in Note, which logs the rows under the current revision and
 * then renews it. RowsChangedSince reads that log, so a copy made at an older revision can be
 * updated in part. Rows are flipped on decoding and again on writing, because image files start at
 * the top and Row 0 here is the bottom.
 */
#include "engine/assets/TextureData.h"

#include <stb/stb_image.h>
#include <stb/stb_image_write.h>

#include <fstream>

namespace Engine {

namespace {

size_t PixelCount(int width, int height) {
  if (width < 1 || height < 1) throw std::invalid_argument("a picture needs at least one pixel");
  // The cast comes first so that the product is computed in size_t and not in int.
  return static_cast<size_t>(width) * height;
}

}  // namespace

TextureData::TextureData(int width, int height, Pixel fill)
    : _width(width), _height(height), _pixels(PixelCount(width, height), fill) {}

TextureData::TextureData(int width, int height, std::vector<Pixel> pixels) : _width(width), _height(height) {
  if (pixels.size() != PixelCount(width, height)) throw std::invalid_argument("a picture of another size");
  _pixels = std::move(pixels);
}

void TextureData::SetPixels(std::vector<Pixel> pixels) {
  if (pixels.size() != _pixels.size()) throw std::invalid_argument("a picture of another size");
  _pixels = std::move(pixels);
  Note(0, _height);
}

void TextureData::SetPixels(Vector2Int corner, Vector2Int size, std::span<const Pixel> pixels) {
  bool fits = corner.x >= 0 && corner.y >= 0 && size.x >= 0 && size.y >= 0 && corner.x + size.x <= _width &&
              corner.y + size.y <= _height;
  if (!fits || pixels.size() != static_cast<size_t>(size.x) * size.y)
    throw std::invalid_argument("a part that does not fit the picture");
  // The source rows are packed, while the target rows lie a full width apart. In a picture 8 wide,
  // row 1 of a part at corner (2, 3) starts at pixel (3 + 1) * 8 + 2 = 34.
  for (int row = 0; row < size.y; row++)
    std::copy_n(pixels.begin() + static_cast<ptrdiff_t>(row) * size.x, size.x,
                _pixels.begin() + static_cast<ptrdiff_t>(corner.y + row) * _width + corner.x);
  Note(corner.y, corner.y + size.y);
}

void TextureData::Note(int first, int end) {
  constexpr size_t Most = 64;
  if (_writes.size() == Most) _writes.erase(_writes.begin());
  // The entry must hold the revision from before the write, as that is what the owner of an older
  // copy asks with.
  _writes.push_back({_revision.Value(), first, end});
  _revision.Renew();
}

std::pair<int, int> TextureData::RowsChangedSince(uint64_t revision) const {
  // Merges the writes from that revision on: rows 2 to 5 and then 8 to 10 give {2, 10}. A revision
  // that starts no logged write, because its entry was dropped or nothing was written since, gives
  // the whole height.
  auto write = std::ranges::find(_writes, revision, &Write::Before);
  if (write == _writes.end()) return {0, _height};
  std::pair<int, int> rows{_height, 0};
  for (; write != _writes.end(); ++write)
    rows = {std::min(rows.first, write->First), std::max(rows.second, write->End)};
  return rows;
}

TextureData DecodePicture(std::string_view bytes) {
  int width = 0, height = 0;
  // Asking for four channels makes the rows match Pixel whatever the file holds. The pointer frees
  // them even if a later step throws.
  std::unique_ptr<stbi_uc, decltype(&stbi_image_free)> rows(
      stbi_load_from_memory(reinterpret_cast<const stbi_uc*>(bytes.data()), static_cast<int>(bytes.size()), &width,
                            &height, nullptr, STBI_rgb_alpha),
      stbi_image_free);
  if (!rows) throw std::runtime_error(fmt::format("not a readable picture: {}", stbi_failure_reason()));

  // Image files store the top row first.
  std::vector<Pixel> pixels(PixelCount(width, height));
  for (int y = 0; y < height; y++)
    std::memcpy(&pixels[static_cast<size_t>(height - 1 - y) * width], rows.get() + size_t(y) * width * sizeof(Pixel),
                width * sizeof(Pixel));
  return {width, height, std::move(pixels)};
}

std::unique_ptr<TextureData> ReadPicture(const AssetFiles& files, const std::string& path) {
  auto* file = files.Find(path, {".png", ".jpg"});
  return file ? std::make_unique<TextureData>(DecodePicture(file->Read())) : nullptr;
}

void WritePng(const TextureData& picture, const std::filesystem::path& file) {
  std::vector<Pixel> rows;
  rows.reserve(picture.Pixels().size());
  for (int y = picture.Height() - 1; y >= 0; y--) {
    auto row = picture.Pixels().begin() + static_cast<ptrdiff_t>(y) * picture.Width();
    rows.insert(rows.end(), row, row + picture.Width());
  }
  std::ofstream out(file, std::ios::binary);
  auto write = [](void* stream, void* bytes, int count) {
    static_cast<std::ofstream*>(stream)->write(static_cast<char*>(bytes), count);
  };
  bool isMade = stbi_write_png_to_func(write, &out, picture.Width(), picture.Height(), 4, rows.data(),
                                       picture.Width() * static_cast<int>(sizeof(Pixel)));
  // Closing flushes the buffer, so a write that fails this late still shows in the check below.
  out.close();
  if (!isMade || !out) throw std::runtime_error("cannot write " + file.string());
}

}  // namespace Engine
