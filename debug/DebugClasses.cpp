/*
 * Lists the debug components whose classes templates may name. DebugGizmoDrawer is not among them,
 * since its Debug() adds it in code to an object of its own.
 */
#include "debug/DebugClasses.h"

#include "debug/AIDebugComponent.h"
#include "debug/DebugAnimationEvents.h"
#include "debug/markup/GrassPlacer.h"
#include "debug/markup/RouteConfigExporter.h"
#include "debug/markup/SpawnConfigExporter.h"
#include "debug/panel/DebugWidget.h"
#include "debug/panel/DebugWidgetHandle.h"
#include "debug/panel/FPSCounterWidget.h"
#include "debug/panel/LogConsoleWidget.h"
#include "engine/scene/ComponentClasses.h"

namespace Features::Debug {

// Has to run before a template that names one of these classes is loaded. A new component that
// templates should name needs its own line here.
void AddDebugClasses() {
  ComponentClasses::Add<DebugWidget>();
  ComponentClasses::Add<DebugWidgetHandle>();
  ComponentClasses::Add<FPSCounterWidget>();
  ComponentClasses::Add<LogConsoleWidget>();
  ComponentClasses::Add<SlidingPanel>();
  ComponentClasses::Add<Configuration::HubSpawnConfigExporter>();
  ComponentClasses::Add<Configuration::UterusSpawnConfigExporter>();
  ComponentClasses::Add<Configuration::RouteConfigExporter>();
  ComponentClasses::Add<Configuration::GrassPlacer>();
  ComponentClasses::Add<DebugAnimationEvents>();
  ComponentClasses::Add<AI::AIDebugComponent>();
}

}  // namespace Features::Debug
