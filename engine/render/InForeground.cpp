/*
 * Lists the enabled components and decides, by layer and hierarchy, which renderers each one
 * applies to.
 */
#include "engine/render/InForeground.h"

#include "engine/render/ActiveComponents.h"
#include "engine/render/MaterialField.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

DESCRIBE(InForeground)

bool InForeground::AppliesTo(const Renderer& renderer) const {
  // Without a parent there is no character, and the component applies to no renderer.
  const Transform* character = GetTransform().Parent();
  return character && renderer.GetObject().Layer() == character->GetObject().Layer() &&
         renderer.GetTransform().IsIn(*character);
}

void InForeground::Enabled() { ActiveComponents<InForeground>::Add(*this); }
void InForeground::Disabled() { ActiveComponents<InForeground>::Remove(*this); }

}  // namespace Engine
