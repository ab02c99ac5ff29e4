#pragma once
#include "engine/ui/graphics/TextLabel.h"
#include "ui/builder/UIBuilderService.h"
#include "world/dungeon/DungeonGeneratorService.h"

namespace Features::Dungeon {

/// A small label with the dungeon's id and seed and the game's version, so that a reported dungeon can be rebuilt.
class DungeonInfoWidget : public UIBuilder::WidgetBase {
public:
  struct SetupData {
    std::string ApplicationVersion;
    int32_t Seed = 0;
    Text Level;
    int32_t LevelVersion = 0;
  };
  void Setup(const SetupData& data);

  RECORD(_text)

private:
  Handle<TextLabel> _text;
};

/// Names the dungeon that the player is in.
class DungeonInfoService {
public:
  DungeonInfoService(const DungeonGeneratorService& dungeonGeneratorService,
                     UIBuilder::UIBuilderService& uiBuilderService);
};

}  // namespace Features::Dungeon
