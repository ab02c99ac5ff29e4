#pragma once
#include "engine/assets/AssetFiles.h"
#include "engine/assets/Revision.h"
#include "engine/base/Math.h"

namespace Engine {

/// A pixel of eight bits a channel, in the order in which the GPU reads them.
struct Pixel {
  uint8_t R = 255, G = 255, B = 255, A = 255;
  bool operator==(const Pixel&) const = default;
};

/// A texture's pixels in CPU memory, from a file or written by the program. Row 0 is the bottom row.
class TextureData {
public:
  TextureData(int width, int height, Pixel fill = {});
  /// Throws unless there are width times height pixels.
  TextureData(int width, int height, std::vector<Pixel> pixels);

  int Width() const { return _width; }
  int Height() const { return _height; }
  const std::vector<Pixel>& Pixels() const { return _pixels; }
  Pixel At(int x, int y) const { return _pixels.at(static_cast<size_t>(y) * _width + x); }
  const Revision& State() const { return _revision; }

  /// The half-open range of rows that may have changed since an earlier revision of this texture.
  std::pair<int, int> RowsChangedSince(uint64_t revision) const;

  /// Writes the whole texture, with as many pixels as before.
  void SetPixels(std::vector<Pixel> pixels);
  /// Writes a rectangle of the texture, given by its lower left corner and size.
  void SetPixels(Vector2Int corner, Vector2Int size, std::span<const Pixel> pixels);

private:
  /// Rows that were written, and the revision before that.
  struct Write {
    uint64_t Before;
    int First;
    int End;
  };
  void Note(int first, int end);

  int _width;
  int _height;
  std::vector<Pixel> _pixels;
  Revision _revision;
  std::vector<Write> _writes;  // the last ones
};

/// Decodes a PNG or JPEG file. Throws with the reason when the bytes are neither.
TextureData DecodePicture(std::string_view bytes);

std::unique_ptr<TextureData> ReadPicture(const AssetFiles& files, const std::string& path);

/// Writes the pixels as a PNG file, for screenshots and generated textures.
void WritePng(const TextureData& picture, const std::filesystem::path& file);

}  // namespace Engine
