/*
 * Adds this folder's one component class to the engine's ComponentClasses.
 */
#include "core/context/ContextClasses.h"

#include "core/context/LoadingScreenReferenceContainer.h"
#include "engine/scene/ComponentClasses.h"

namespace Core {

void AddContextClasses() { ComponentClasses::Add<LoadingScreenReferenceContainer>(); }

}  // namespace Core
