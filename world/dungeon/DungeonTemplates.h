#pragma once
#include "engine/base/Color.h"
#include "engine/base/List.h"
#include "engine/base/Math.h"
#include "engine/base/Text.h"
#include "world/dungeon/DungeonLayout.h"

namespace Features::Dungeon {

/// The room templates and lighting of one dungeon theme ("land"), such as "Prefabs/Dungeons/Cellar.settings.json".
struct DungeonTemplates {
  /// The rooms of one type, as resource paths, so that only those that a dungeon needs are loaded. The index is the
  /// neighbour mask, see DungeonLayout::NeighbourMask; entries that cannot occur are empty.
  struct RoomTemplates {
    RoomType Type{};
    List<Text> Templates;
    RECORD(Type, Templates)
  };

  List<RoomTemplates> RoomsPrefabs;
  Vector2 RoomsSize{22.4f, 22.4f};  // of a cell, along x and z

  Color Ambient{0.2f, 0.22f, 0.28f};  // from all around
  Color Sky{0.3f, 0.32f, 0.44f};      // softly from above
  Color Sun{0.72f, 0.77f, 1};
  Color Background{0.04f, 0.04f, 0.06f};  // what the camera sees beyond the rooms

  RECORD(RoomsPrefabs, RoomsSize, Ambient, Sky, Sun, Background)

  /// The template path for a room. An empty entry logs an error and falls back to the plain room's.
  const Text& Find(RoomType type, int neighbourMask) const;

  /// Applies the land's lighting and its colour grading lookup table, such as "Textures/Grades/Cellar", to the open
  /// scene.
  void LightScene(std::string_view land) const;
  /// Starts loading the models of all rooms in the background. They have the paths of their templates.
  void Prepare() const;
};

}  // namespace Features::Dungeon
