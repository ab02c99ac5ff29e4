/*
 * Advances an offset each frame and writes it into the scale and offset vector of the renderer's
 * own material.
 */
#include "rendering/environment/ScrollTextureOffset.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Rendering {

DESCRIBE(ScrollTextureOffset)

void ScrollTextureOffset::Start() {
  if (Renderer* own = GetObject().Find<Renderer>(); own && !_renderer) _renderer.Value() = *own;
}

void ScrollTextureOffset::Update() {
  // For example, 0.9 + 0.5 * 0.4 = 1.1 wraps to 0.1, which looks the same on a repeating texture.
  _offset = glm::fract(_offset + _speed * Clock::Delta());  // large offsets would lose precision and jitter
  if (!_renderer) return;
  const PropertyId scaleOffset(_textureName + "_ST");
  Material& material = *_renderer->OwnMaterial();
  // Keeps the material's tiling, since the vector holds both.
  Vector2 size = material.Find(scaleOffset) ? Vector2(material.GetVector(scaleOffset)) : Vector2(1);
  material.SetVector(scaleOffset, {size, _offset});
}

}  // namespace Rendering
