#include "rendering/environment/ScrollTextureOffset.h"

#include "engine/scene/PartField.h"
#include "engine/tasks/Clock.h"

namespace Rendering {

DESCRIBE(ScrollTextureOffset)

void ScrollTextureOffset::Start() {
  if (Renderer* own = GetObject().Find<Renderer>(); own && !_renderer) _renderer.Value() = *own;
}

void ScrollTextureOffset::Update() {
  _offset = glm::fract(_offset + _speed * Clock::Delta());  // large numbers would make it jerk
  if (!_renderer) return;
  const PropertyId place(_textureName + "_ST");
  Material& look = *_renderer->OwnMaterial();
  Vector2 size = look.Find(place) ? Vector2(look.GetVector(place)) : Vector2(1);
  look.SetVector(place, {size, _offset});
}

}  // namespace Rendering
