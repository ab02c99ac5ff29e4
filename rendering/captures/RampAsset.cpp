/*
 * Samples a gradient at evenly spaced points into a strip one pixel thick, which Save writes to
 * disk.
 */
#include "rendering/captures/RampAsset.h"

#include "engine/base/Describe.h"
#include "engine/render/ColorBytes.h"

namespace Rendering {

DESCRIBE(RampAsset)

TextureData RampAsset::Paint() const {
  std::vector<Pixel> pixels;
  for (int i = 0; i < Size; i++) {
    // Both ends are included: with 16 pixels, i runs from 0/15 to 15/15. The max avoids 0/0 for a
    // single pixel.
    Color color = Gradient.Evaluate(static_cast<float>(i) / static_cast<float>(std::max(Size - 1, 1)));
    auto [red, green, blue, alpha] = ToBytes({color.R, color.G, color.B, color.A});
    pixels.push_back({red, green, blue, alpha});
  }
  return Up ? TextureData(1, Size, std::move(pixels)) : TextureData(Size, 1, std::move(pixels));
}

void RampAsset::Save(const std::filesystem::path& file) const {
  if (OverwriteExisting || !std::filesystem::exists(file)) WritePng(Paint(), file);
}

}  // namespace Rendering
