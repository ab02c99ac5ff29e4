/*
 * Blits the source into the caller's destination through the outline material. Both parameters are
 * set on every call, so no value carries over from the one before.
 */
#include "rendering/postprocessing/SmoothOutlineEffect.h"

namespace Rendering {

void SmoothOutlineEffect::Process(const RenderTexturePtr& source, const RenderTexturePtr& destination, int blurSize,
                                  const Color& color) {
  static const PropertyId blurSizeId("_BlurSize"), colorId("_Color");
  _outlineMaterial.SetFloat(blurSizeId, static_cast<float>(blurSize));
  _outlineMaterial.SetColor(colorId, color);
  Graphics::Blit(Texture(source), destination, _outlineMaterial);
}

}  // namespace Rendering
