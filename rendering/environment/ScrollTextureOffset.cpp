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
  if (_renderer) _renderer->OwnMaterial()->SetVector(PropertyId(_textureName + "_ST"), {1, 1, _offset.x, _offset.y});
}

}  // namespace Rendering
