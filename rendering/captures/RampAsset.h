#pragma once
#include "engine/assets/TextureData.h"
#include "engine/render/particles/Gradient.h"

namespace Rendering {

/// A strip of colours, for shaders that look their colours up.
/// No scene of the game uses it.
struct RampAsset {
  Engine::Gradient Gradient;
  int Size = 16;    // points from the first colour to the last
  bool Up = false;  // or from left to right
  bool OverwriteExisting = true;
  RECORD(Gradient, Size, Up, OverwriteExisting)

  TextureData Paint() const;
  /// Writes the strip as a PNG file, unless there is one that shall stay.
  void Save(const std::filesystem::path& file) const;
};

}  // namespace Rendering
