/*
 * Makes the helper components known to ComponentClasses. A new component of this folder needs its
 * own line here before templates can use it.
 */
#include "core/helpers/HelperClasses.h"

#include "core/helpers/DemoCooldown.h"
#include "core/helpers/EmptyGraphic.h"
#include "core/helpers/SafeZone.h"
#include "core/helpers/TriggerTracker.h"
#include "core/helpers/UIEventsHandler.h"
#include "engine/scene/ComponentClasses.h"

namespace Core {

void AddHelperClasses() {
  ComponentClasses::Add<TriggerTracker>();
  ComponentClasses::Add<UIEventsHandler>();
  ComponentClasses::Add<EmptyGraphic>();
  ComponentClasses::Add<SafeZone>();
  ComponentClasses::Add<DemoCooldown>();
}

}  // namespace Core
