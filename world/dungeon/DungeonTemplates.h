#pragma once
#include "engine/base/Color.h"
#include "engine/base/List.h"
#include "engine/base/Math.h"
#include "engine/base/Text.h"
#include "world/dungeon/DungeonLayout.h"

namespace Features::Dungeon {

/// The set of rooms of which the dungeons of a land are built, and the light in which they lie:
/// "Prefabs/Dungeons/Cellar.settings.json".
struct DungeonTemplates {
  /// The rooms of one type, as resource paths: only those that a dungeon needs are read. The place in the list is the
  /// mask of neighbours, see DungeonLayout::NeighbourMask; rooms that cannot occur are empty.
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

  /// The room for a place in a dungeon; an empty one is replaced by that of a plain room, with a line in the log.
  const Text& Find(RoomType type, int neighbourMask) const;

  /// Lays the open scene into the light of the land, and into its colours: "Textures/Grades/Cellar".
  void LightScene(std::string_view land) const;
  /// Begins to read the models of all rooms in the background. They have the paths of their templates.
  void Prepare() const;
};

}  // namespace Features::Dungeon
