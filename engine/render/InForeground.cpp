#include "engine/render/InForeground.h"

#include "engine/render/ActiveComponents.h"
#include "engine/render/MaterialField.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

DESCRIBE(InForeground)

bool InForeground::Holds(const Renderer& renderer) const {
  const Transform* figure = GetTransform().Parent();
  return figure && renderer.GetObject().Layer() == figure->GetObject().Layer() && renderer.GetTransform().IsIn(*figure);
}

void InForeground::Enabled() { ActiveComponents<InForeground>::Add(*this); }
void InForeground::Disabled() { ActiveComponents<InForeground>::Remove(*this); }

}  // namespace Engine
