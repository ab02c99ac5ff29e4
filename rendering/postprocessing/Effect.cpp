#include "rendering/postprocessing/Effect.h"

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"

namespace Rendering {

Effect::Effect(const std::string& shader)
    : _look("Hidden/Postprocessing/" + shader),
      _isThere(Assets::Files().Find("Shaders/" + _look.Shader(), {".glsl"}) != nullptr) {
  if (!_isThere) Log::WarnOnce(_look.Shader(), "Without the shader {} its effect is left out", _look.Shader());
}

Picture Effect::Draw(const Picture& source, Vector2Int size, RenderTexture::Format format, int pass) const {
  Picture target = Graphics::Temporary(size.x, size.y, format);
  DrawInto(target, source, pass);
  return target;
}

void Effect::DrawInto(const Picture& target, const Picture& source, int pass) const {
  Graphics::Blit(Texture(source), target, _look, pass);
}

Vector2Int Scaled(Vector2Int size, double share) {
  return glm::max(Vector2Int(Round(size.x * share), Round(size.y * share)), Vector2Int(1));
}

}  // namespace Rendering
