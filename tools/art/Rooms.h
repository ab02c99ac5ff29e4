#pragma once
#include "Landscape.h"

namespace Art {

/// Builds all dungeon rooms of a land from one source. It has the commands of a land and a few more, each below a "for
/// ..." line that selects the rooms that it applies to.
class Rooms {
public:
  struct Room {
    std::string Name;  // "RoomNE": its kind and the sides with neighbours
    Art::Model Model;
    std::string Template;
  };

  /// The path is that of the set, "Prefabs/Dungeons/Cellar".
  Rooms(std::vector<Line> lines, std::string path) : _lines(std::move(lines)), _path(std::move(path)) {}

  std::vector<Room> Build(Landscape& landscape, SourceReader& reader) const;
  /// Writes the set's settings file: the template for each room type and neighbour mask, and the land's lighting.
  std::string WriteSet() const;

private:
  std::vector<Line> _lines;
  std::string _path;
};

}  // namespace Art
