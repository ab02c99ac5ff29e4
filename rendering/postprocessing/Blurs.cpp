/*
 * Softens images through repeated full-screen draws, each reading the texture that the one before
 * it wrote. A filter whose shader is missing hands back its input, so the caller gets an image
 * either way. Material values are set just before the draw that reads them.
 */
#include "rendering/postprocessing/Blurs.h"

namespace Rendering {

RenderTexturePtr Blurs::Apply(BlurType type, const RenderTexturePtr& source, int iterations) {
  return type == BlurType::DualFilter ? ApplyDualFilterBlur(source, iterations) : ApplyKawaseBlur(source, iterations);
}

RenderTexturePtr Blurs::ApplyKawaseBlur(RenderTexturePtr image, int iterations) {
  static const PropertyId iteration("_Iteration");
  if (!_kawase.IsAvailable()) return image;
  for (int i = 0; i < iterations; i++) {
    _kawase.Values().SetFloat(iteration, static_cast<float>(i));
    image = _kawase.Draw(image, SizeOf(image), image->ColorFormat());
  }
  return image;
}

RenderTexturePtr Blurs::ApplyDualFilterBlur(RenderTexturePtr image, int iterations) {
  if (!_dualFilter.IsAvailable()) return image;
  Vector2Int size = SizeOf(image);
  // Each size comes from the original one, so rounding doesn't add up and the last draw, with no
  // halvings, restores the exact size. For 1920 x 1080 and two iterations the draws are 960 x 540,
  // 480 x 270, 960 x 540 and 1920 x 1080.
  auto sizeAfter = [size](int halvings) { return Scaled(size, std::exp2(-halvings)); };
  for (int i = 1; i <= iterations; i++) image = _dualFilter.Draw(image, sizeAfter(i), image->ColorFormat(), 0);
  for (int i = iterations - 1; i >= 0; i--) image = _dualFilter.Draw(image, sizeAfter(i), image->ColorFormat(), 1);
  return image;
}

RenderTexturePtr Blurs::ApplyGaussianBlur(const RenderTexturePtr& source, int kernelSize, float downsampleFactor) {
  static const PropertyId narrow("GAUSSIAN_7"), wide("GAUSSIAN_35");
  if (!_gaussian.IsAvailable()) return source;
  _gaussian.Values().SetSwitch(narrow, kernelSize == 1);
  _gaussian.Values().SetSwitch(wide, kernelSize != 1);
  Vector2Int size = Scaled(SizeOf(source), downsampleFactor);
  RenderTexturePtr downsampled = Graphics::Temporary(size.x, size.y, source->ColorFormat());
  Graphics::Blit(Texture(source), downsampled);
  // The inner draw stays at the reduced size; the outer one scales back up.
  return _gaussian.Draw(_gaussian.Draw(downsampled, size, source->ColorFormat(), 0), SizeOf(source),
                        source->ColorFormat(), 1);
}

}  // namespace Rendering
