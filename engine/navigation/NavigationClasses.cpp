/*
 * Adds the surface and the agent to the component classes, so that both can be created from
 * templates.
 */
#include "engine/navigation/NavigationClasses.h"

#include "engine/navigation/NavAgent.h"
#include "engine/navigation/NavSurface.h"
#include "engine/scene/ComponentClasses.h"

namespace Engine {

void AddNavigationClasses() {
  ComponentClasses::Add<NavSurface>();
  ComponentClasses::Add<NavAgent>();
}

}  // namespace Engine
