#include "rendering/postprocessing/Blurs.h"

namespace Rendering {

Picture Blurs::Apply(BlurType type, const Picture& source, int iterations) {
  return type == BlurType::DualFilter ? ApplyDualFilterBlur(source, iterations) : ApplyKawaseBlur(source, iterations);
}

Picture Blurs::ApplyKawaseBlur(Picture picture, int iterations) {
  static const PropertyId iteration("_Iteration");
  if (!_kawase.IsThere()) return picture;
  for (int i = 0; i < iterations; i++) {
    _kawase.Values().SetFloat(iteration, static_cast<float>(i));
    picture = _kawase.Draw(picture, SizeOf(picture), picture->Colors());
  }
  return picture;
}

Picture Blurs::ApplyDualFilterBlur(Picture picture, int iterations) {
  if (!_dualFilter.IsThere()) return picture;
  Vector2Int size = SizeOf(picture);
  auto sizeAfter = [size](int halvings) { return Scaled(size, std::exp2(-halvings)); };
  for (int i = 1; i <= iterations; i++) picture = _dualFilter.Draw(picture, sizeAfter(i), picture->Colors(), 0);
  for (int i = iterations - 1; i >= 0; i--) picture = _dualFilter.Draw(picture, sizeAfter(i), picture->Colors(), 1);
  return picture;
}

Picture Blurs::ApplyGaussianBlur(const Picture& source, int kernelSize, float downsampleFactor) {
  static const PropertyId narrow("GAUSSIAN_7"), wide("GAUSSIAN_35");
  if (!_gaussian.IsThere()) return source;
  _gaussian.Values().SetSwitch(narrow, kernelSize == 1);
  _gaussian.Values().SetSwitch(wide, kernelSize != 1);
  Vector2Int size = Scaled(SizeOf(source), downsampleFactor);
  Picture small = Graphics::Temporary(size.x, size.y, source->Colors());
  Graphics::Blit(Texture(source), small);
  return _gaussian.Draw(_gaussian.Draw(small, size, source->Colors(), 0), SizeOf(source), source->Colors(), 1);
}

}  // namespace Rendering
