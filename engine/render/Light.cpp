/*
 * Keeps the enabled lights in the shared list of active lights, in order of activation.
 */
#include "engine/render/Light.h"

#include "engine/base/Describe.h"
#include "engine/render/ActiveComponents.h"

namespace Engine {

DESCRIBE(Light)

void Light::Enabled() { ActiveComponents<Light>::Add(*this); }
void Light::Disabled() { ActiveComponents<Light>::Remove(*this); }

}  // namespace Engine
