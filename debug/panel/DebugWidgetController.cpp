/*
 * Builds the three debug widgets, all in the constructor, which keeps no reference to them. The
 * frame counter and the console come first, because the panel's setup data refers to their scene
 * objects. The cheats are only passed through: the panel is what calls them. All three share one
 * group and one order.
 */
#include "debug/panel/DebugWidgetController.h"

#include "core/container/Service.h"
#include "debug/cheats/DebugChestGenerator.h"
#include "debug/cheats/DebugDungeon.h"
#include "debug/cheats/DebugEnemyGenerator.h"
#include "debug/cheats/DebugEquipmentGenerator.h"
#include "debug/cheats/DebugExperience.h"
#include "debug/cheats/DebugImmortal.h"
#include "debug/cheats/DebugStats.h"
#include "debug/panel/DebugWidget.h"
#include "debug/panel/FPSCounterWidget.h"
#include "debug/panel/LogConsoleWidget.h"

namespace Features::Debug {

DebugWidgetController::DebugWidgetController(UIBuilder::UIBuilderService& uiBuilderService,
                                             const LogConsole& logConsole, DebugImmortal& immortal, DebugStats& stats,
                                             DebugDungeon& dungeon, DebugChestGenerator& chests,
                                             DebugEquipmentGenerator& equipment, DebugEnemyGenerator& enemies,
                                             DebugExperience& experience) {
  using UIBuilder::WidgetGroup;
  constexpr int Order = 29998;  // above all windows
  auto& frameCounter = uiBuilderService.BuildWidget<FPSCounterWidget>("FPSCounter", WidgetGroup::Debug, Order);
  // The braces fill the widget's SetupData. The widget keeps a pointer to the log console, so that
  // must outlive it.
  auto& console = uiBuilderService.BuildWidget<LogConsoleWidget>("LogConsole", WidgetGroup::Debug, {logConsole}, Order);
  // The panel stores these references and uses them on later clicks, so the cheats must outlive it
  // too. Designated initializers have to follow the order in which SetupData declares its fields.
  uiBuilderService.BuildWidget<DebugWidget>("DebugWidget", WidgetGroup::Debug,
                                            {.Immortal = immortal,
                                             .Stats = stats,
                                             .Dungeon = dungeon,
                                             .Chests = chests,
                                             .Equipment = equipment,
                                             .Enemies = enemies,
                                             .Experience = experience,
                                             .FrameCounter = frameCounter.GetObject(),
                                             .LogConsole = console.GetObject()},
                                            Order);
}

}  // namespace Features::Debug

// The header only declares the cheats, so the service is instantiated here, below the includes
// that define them.
template struct Core::Service<Features::Debug::DebugWidgetController>;
