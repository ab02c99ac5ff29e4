#include "debug/DebugClasses.h"

#include "debug/panel/DebugWidget.h"
#include "debug/panel/DebugWidgetHandle.h"
#include "debug/panel/FPSCounterWidget.h"
#include "debug/panel/LogConsoleWidget.h"
#include "engine/scene/ComponentClasses.h"

namespace Features::Debug {

void AddDebugClasses() {
  ComponentClasses::Add<DebugWidget>();
  ComponentClasses::Add<DebugWidgetHandle>();
  ComponentClasses::Add<FPSCounterWidget>();
  ComponentClasses::Add<LogConsoleWidget>();
  ComponentClasses::Add<SlidingPanel>();
}

}  // namespace Features::Debug
