#pragma once
#include "engine/assets/AssetFiles.h"
#include "engine/assets/Revision.h"
#include "engine/base/Math.h"

namespace Engine {

/// A pixel of eight bits a channel, in the order in which graphics devices read them.
struct Pixel {
  uint8_t R = 255, G = 255, B = 255, A = 255;
  bool operator==(const Pixel&) const = default;
};

/// A picture in memory, from a file or written by the program. Row 0 is the lowest.
class TextureData {
public:
  TextureData(int width, int height, Pixel fill = {});
  /// Fails unless there are width times height pixels.
  TextureData(int width, int height, std::vector<Pixel> pixels);

  int Width() const { return _width; }
  int Height() const { return _height; }
  const std::vector<Pixel>& Pixels() const { return _pixels; }
  Pixel At(int x, int y) const { return _pixels.at(static_cast<size_t>(y) * _width + x); }
  const Revision& State() const { return _revision; }

  /// The rows that may have changed since an earlier state of this picture, from the first to before the last.
  std::pair<int, int> RowsChangedSince(uint64_t revision) const;

  /// Writes the whole picture, with as many pixels as before.
  void SetPixels(std::vector<Pixel> pixels);
  /// Writes a part of the picture, from its lower left corner on.
  void SetPixels(Vector2Int corner, Vector2Int size, std::span<const Pixel> pixels);

private:
  /// Rows that were written, and the state before that.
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

/// Reads the bytes of a PNG or JPEG file. Fails with the reason when they are none.
TextureData DecodePicture(std::string_view bytes);

std::unique_ptr<TextureData> ReadPicture(const AssetFiles& files, const std::string& path);

/// Writes a picture as a PNG file, for screenshots and made textures.
void WritePng(const TextureData& picture, const std::filesystem::path& file);

}  // namespace Engine
