/*
 * Publishes the tint texture and the square of terrain it covers as global shader values. They are
 * shared, so the last component to start determines them for all shaders.
 */
#include "rendering/environment/SetGrassVariationTexture.h"

#include "engine/base/Log.h"
#include "engine/render/Graphics.h"
#include "engine/scene/PartField.h"

namespace Rendering {

DESCRIBE(SetGrassVariationTexture)

void SetGrassVariationTexture::UpdateGrassVariationTextures() {
  static const PropertyId variation("_GrassVariation"), worldSize("_WorldSize"), worldOffset("_WorldOffset");
  const auto* texture = Assets::Load<TextureData>("Textures/Rendered/Rendering/grassVariation");
  // Returns before the first global is set, so the earlier values stay together.
  if (!texture) return Log::Error("grass variation texture not found!");
  Graphics::Globals().SetVector(worldOffset, {StartPosition.x, 0, StartPosition.z, 0});
  Graphics::Globals().SetTexture(variation, texture);
  Graphics::Globals().SetFloat(worldSize, Size);
}

}  // namespace Rendering
