/*
 * Decides which renderers belong to the figure that this part hangs on, the figure being the
 * parent transform.
 */
#include "engine/render/ShineThrough.h"

#include "engine/render/ActiveComponents.h"
#include "engine/render/MaterialField.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

DESCRIBE(ShineThrough)

bool ShineThrough::Holds(const Renderer& renderer) const {
  const Transform* figure = GetTransform().Parent();
  // Compares with the figure's own layer, not this part's. Without a parent, nothing is held.
  return figure && renderer.GetObject().Layer() == figure->GetObject().Layer() && renderer.GetTransform().IsIn(*figure);
}

void ShineThrough::Enabled() { ActiveComponents<ShineThrough>::Add(*this); }
void ShineThrough::Disabled() { ActiveComponents<ShineThrough>::Remove(*this); }

}  // namespace Engine
