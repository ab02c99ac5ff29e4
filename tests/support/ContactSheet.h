#pragma once
#include "engine/assets/TextureData.h"

namespace Engine {

/// Crops the same rectangle from many images and lays them side by side, in rows from the top.
class ContactSheet {
public:
  /// `corner` is the rectangle's offset in pixels from the lower left.
  ContactSheet(int columns, Vector2Int corner, Vector2Int size) : _columns(columns), _corner(corner), _size(size) {}

  void Add(const TextureData& picture) {
    std::vector<Pixel> part;
    for (int y = 0; y < _size.y; y++) {
      auto row = picture.Pixels().begin() + (_corner.y + y) * picture.Width() + _corner.x;
      part.insert(part.end(), row, row + _size.x);
    }
    _parts.push_back(std::move(part));
  }

  void Write(const std::filesystem::path& file) const {
    constexpr int Gap = 4;
    const int rows = (int(_parts.size()) + _columns - 1) / _columns;
    const Vector2Int step = _size + Vector2Int(Gap);
    TextureData sheet(_columns * step.x - Gap, rows * step.y - Gap);
    for (int i = 0; i < int(_parts.size()); i++)
      sheet.SetPixels({i % _columns * step.x, (rows - 1 - i / _columns) * step.y}, _size, _parts[size_t(i)]);
    WritePng(sheet, file);
  }

private:
  int _columns;
  Vector2Int _corner;
  Vector2Int _size;
  std::vector<std::vector<Pixel>> _parts;
};

}  // namespace Engine
