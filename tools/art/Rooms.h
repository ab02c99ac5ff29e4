#pragma once
#include "Landscape.h"

namespace Art {

/// The rooms of which the dungeons of a land are built, made from one source. Its lines are those of a land and a few
/// more, each below a line "for ..." that says to which rooms they belong.
class Rooms {
public:
  struct Room {
    std::string Name;  // "RoomNE": its kind and the sides where others follow
    Art::Model Model;
    std::string Template;
  };

  /// The path is that of the set, "Prefabs/Dungeons/Cellar".
  Rooms(std::vector<Line> lines, std::string path) : _lines(std::move(lines)), _path(std::move(path)) {}

  std::vector<Room> Build(Landscape& landscape, SourceReader& reader) const;
  /// Where the game finds the room for each place in a dungeon, and the light of the land.
  std::string WriteSet() const;

private:
  std::vector<Line> _lines;
  std::string _path;
};

}  // namespace Art
