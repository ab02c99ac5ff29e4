#pragma once
#include "engine/assets/TextureData.h"
#include "engine/render/particles/Gradient.h"

namespace Rendering {

/// A gradient baked into a one-dimensional texture, as a lookup table for shaders.
/// No scene of the game uses it.
struct RampAsset {
  Engine::Gradient Gradient;
  int Size = 16;    // length in pixels
  bool Up = false;  // vertical; otherwise left to right
  bool OverwriteExisting = true;
  RECORD(Gradient, Size, Up, OverwriteExisting)

  TextureData Paint() const;
  /// Writes the texture as a PNG file. An existing file is replaced only with `OverwriteExisting`.
  void Save(const std::filesystem::path& file) const;
};

}  // namespace Rendering
