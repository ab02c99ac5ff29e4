/*
 * Shows a line of text on the HUD that identifies the running dungeon. The service does its work
 * in the constructor: it gathers the values and hands them to the widget builder as setup data.
 */
#include "world/dungeon/DungeonInfoService.h"

#include "core/container/Service.h"
#include "engine/platform/Application.h"
#include "engine/scene/PartField.h"

namespace Features::Dungeon {

DESCRIBE(DungeonInfoWidget)

void DungeonInfoWidget::Setup(const SetupData& data) {
  _text->Text = fmt::format("{} {} v{} s{}", data.Level, data.LevelVersion, data.ApplicationVersion, data.Seed);
}

DungeonInfoService::DungeonInfoService(const DungeonGeneratorService& dungeonGeneratorService,
                                       UIBuilder::UIBuilderService& uiBuilderService) {
  // The seed comes from the generator, not from the request to enter, so it is also right when the
  // generator drew it itself.
  uiBuilderService.BuildWidget<DungeonInfoWidget>("DungeonVersionWidget", UIBuilder::WidgetGroup::HUD,
                                                  {.ApplicationVersion = Application::About().Version,
                                                   .Seed = dungeonGeneratorService.Seed(),
                                                   .Level = dungeonGeneratorService.Config().Id});
}

}  // namespace Features::Dungeon

template struct Core::Service<Features::Dungeon::DungeonInfoService>;
