#include "core/helpers/HelperClasses.h"

#include "core/helpers/TriggerTracker.h"
#include "engine/scene/ComponentClasses.h"

namespace Core {

void AddHelperClasses() { ComponentClasses::Add<TriggerTracker>(); }

}  // namespace Core
