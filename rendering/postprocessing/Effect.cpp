/*
 * Binds a shader's material to the full-screen blit that runs it. The shader's file is looked up
 * once, on construction; Draw doesn't check the result, so IsAvailable is for the caller to ask.
 */
#include "rendering/postprocessing/Effect.h"

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"

namespace Rendering {

Effect::Effect(const std::string& shader)
    : _material("Hidden/Postprocessing/" + shader),
      _isAvailable(Assets::Files().Find("Shaders/" + _material.Shader(), {".glsl"}) != nullptr) {
  if (!_isAvailable)
    Log::WarnOnce(_material.Shader(), "Without the shader {} its effect is left out", _material.Shader());
}

RenderTexturePtr Effect::Draw(const RenderTexturePtr& source, Vector2Int size, RenderTexture::Format format,
                              int pass) const {
  RenderTexturePtr target = Graphics::Temporary(size.x, size.y, format);
  DrawInto(target, source, pass);
  return target;
}

void Effect::DrawInto(const RenderTexturePtr& target, const RenderTexturePtr& source, int pass) const {
  Graphics::Blit(Texture(source), target, _material, pass);
}

Vector2Int Scaled(Vector2Int size, double scale) {
  // A height of 20 at a scale of 0.01 rounds to 0, which the lower bound raises to 1, as a render
  // target needs at least one pixel.
  return glm::max(Vector2Int(Round(size.x * scale), Round(size.y * scale)), Vector2Int(1));
}

}  // namespace Rendering
