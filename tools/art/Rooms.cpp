/*
 * Turns one list of source lines into every room of a set. Build goes through all lines again for
 * each pair of kind and mask: a "for" line switches the selection on or off, RoomText takes the
 * gameplay lines, and the remaining ones go to the landscape. The text that RoomText gathers
 * becomes the room's template. WriteSet lists the same rooms by mask, and since both methods get
 * their names from Kinds and NameOf, the paths in the settings match the rooms that were built.
 */
#include "Rooms.h"

#include "TemplateFile.h"

namespace Art {

namespace {

/// The sides in the order of their bits in the game's mask of neighbours, from 1 on.
constexpr std::string_view Sides = "NESW";

// A type of room and the neighbour masks that it is built for. A mask adds 1 for N, 2 for E, 4 for
// S and 8 for W, so 5 means N and S.
struct Kind {
  std::string Type;
  std::vector<int> Masks;
};

/// All kinds of rooms that can occur: a dungeon is entered at its west end and left at its east end.
const std::vector<Kind>& Kinds() {
  // The entrance and the exit have a single neighbour each. Masks have to stay between 1 and 15,
  // because WriteSet uses them as indexes into 16 places.
  static const std::vector<Kind> kinds{
      {"Room", {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15}}, {"Entrance", {1, 2, 4}}, {"Exit", {1, 4, 8}}};
  return kinds;
}

// A letter that is no side counts as closed. With mask 6, E is bit 1 and 6 >> 1 & 1 gives 1, while
// N is bit 0 and gives 0.
bool IsOpen(int mask, char side) {
  size_t bit = Sides.find(side);
  return bit != std::string_view::npos && mask >> bit & 1;
}

// Appends the open sides in the order of Sides, so each mask has one spelling: 3 gives "RoomNE",
// never "RoomEN". The names in "for" lines have to follow that order too.
std::string NameOf(const std::string& type, int mask) {
  std::string name = type;
  for (char side : Sides)
    if (IsOpen(mask, side)) name += side;
  return name;
}

/// Whether "for Room ExitN closed W open N" selects a room: one of those named, with all these sides closed or open.
bool Means(const Line& line, const std::string& type, int mask) {
  // A line that starts with a condition or with "all" names no kind, so it applies to all of them.
  bool isNamed = line.Word(1) == "open" || line.Word(1) == "closed" || line.Word(1) == "all";
  // Empty until the first "open" or "closed": words before that are names, later ones are letters
  // of sides. For "Room closed W open N", mask 1 passes both conditions, while mask 9 fails at W.
  std::string_view wanted;
  for (size_t i = 1; i < line.Words().size(); i++) {
    const std::string& word = line.Words()[i];
    if (word == "open" || word == "closed")
      wanted = word;
    else if (wanted.empty())
      isNamed |= word == type || word == NameOf(type, mask);
    else
      for (char side : word)
        if (IsOpen(mask, side) != (wanted == "open")) return false;
  }
  return isNamed;
}

std::string Numbers(Vector3 v) { return fmt::format("[{}, {}, {}]", v.x, v.y, v.z); }

/// Collects a room's gameplay data for its template.
class RoomText {
public:
  /// Returns whether it consumed the line.
  bool Take(const Line& line) {
    if (line.Is("enemies"))
      AddBoxes(line);
    else if (line.Is("point"))
      AddPoints(line);
    else if (line.Is("leave"))
      SetTrigger(line);
    else
      return false;
    return true;
  }

  // Call this once, after the last Take: it adds the meshes and lamps to the same _children that
  // already hold the points.
  std::string Write(const std::string& name, const std::string& mesh, const Model& model) {
    for (const Mesh& part : model.Meshes) _children.push_back(WritePart(part.Name, mesh, model));
    _children.push_back(WriteShape("Solid", mesh));
    std::vector<std::string> lamps;
    for (const Lamp& lamp : model.Lamps) {
      // The number makes the name unique, and "Lights" refers to the child by this same name.
      std::string lampName = fmt::format("Lamp {}", lamps.size() + 1);
      lamps.push_back(fmt::format("\"{}\"", lampName));
      _children.push_back(WriteLamp(lamp, lampName));
    }
    return fmt::format(R"({{
  "name": "{}"{},
  "components": {{
    "DungeonRoomView": {{ "Main": "Ground", "SpawnBounds": [{}],
      "CustomInteractablesPositions": [{}],
      "Lights": [{}]{} }}{} }},
  "children": [
    {} ]
}}
)",
                       name, _trigger.empty() ? "" : ", \"layer\": \"Aura\"", fmt::join(_boxes, ", "),
                       fmt::join(_quests, ", "), fmt::join(lamps, ", "), _places, _trigger,
                       fmt::join(_children, ",\n    "));
  }

private:
  void AddBoxes(const Line& line) {
    auto places = line.Numbers("at"), size = line.Numbers("size");
    // One size serves all the places of the line.
    if (places.size() % 2 || size.size() != 2) line.Fail("needs x and z of each place, and their size in x and z");
    // Extents reach from the centre to each side, hence the halves: a size of 6 by 4 gives 3 and
    // 2.
    for (size_t i = 0; i < places.size(); i += 2)
      _boxes.push_back(fmt::format(R"({{ "Center": [{}, 0, {}], "Extents": [{}, 0, {}] }})", places[i], places[i + 1],
                                   size[0] / 2, size[1] / 2));
  }

  void AddPoints(const Line& line) {
    auto places = line.Numbers("at");
    if (places.size() % 3) line.Fail("needs x, z and a turn for each");
    for (size_t i = 0; i < places.size(); i += 3) {
      std::string name = line.Word(1);
      // A room can have several quest places, so they are numbered across all its lines: "Quest
      // 1", "Quest 2".
      if (name == "Quest") {
        name += fmt::format(" {}", _quests.size() + 1);
        _quests.push_back(fmt::format("\"{}\"", name));
      } else if (name == "Begin") {
        // Only remembered here. SetTrigger reads it, so the "point Begin" line has to come before
        // "leave".
        _begin = name;
      } else {
        _places += fmt::format(",\n      \"{}\": \"{}\"", FieldOf(line), name);
      }
      _children.push_back(fmt::format(R"({{ "name": "{}", "position": [{}, 0, {}], "rotation": [0, {}, 0] }})", name,
                                      places[i], places[i + 1], places[i + 2]));
    }
  }

  // Maps the name in the source to the field of the room's view. Other names end in Fail, so a
  // misspelt point can't slip into a template.
  static std::string_view FieldOf(const Line& line) {
    if (line.Word(1) == "Chest") return "ChestPosition";
    if (line.Word(1) == "Home") return "PortalPosition";
    if (line.Word(1) == "Deeper") return "NextDungeonEntrancePosition";
    line.Fail("no room has such a place");
  }

  // A later "leave" line replaces an earlier one. A filled _trigger also makes Write put the room
  // on the "Aura" layer.
  void SetTrigger(const Line& line) {
    _trigger = fmt::format(
        ",\n    \"EntranceView\": {{{}}},\n"
        "    \"BoxCollider\": {{ \"IsTrigger\": true, \"Center\": {}, \"Size\": {} }}",
        _begin.empty() ? "" : fmt::format(" \"SpawnTransform\": \"{}\" ", _begin),
        Numbers(line.Triple("at", Vector3(0))), Numbers(line.Triple("size", Vector3(2))));
  }

  static std::string WritePart(const std::string& name, const std::string& mesh, const Model& model) {
    // Only the ground gets the terrain layer and a collider of its own mesh; paving shares just
    // its lack of shadows.
    bool isGround = name == "Ground", isFlat = isGround || name == "Paving";
    return fmt::format(R"({{ "name": "{}", "layer": "{}", "components": {{ "MeshFilter": {{ "Mesh": "{}#{}" }}{}, )"
                       R"("MeshRenderer": {{ "Materials": ["{}"]{} }} }} }})",
                       name, isGround ? "Terrain" : "Plants", mesh, name, isGround ? R"(, "MeshCollider": {})" : "",
                       MaterialOf(name, model), isFlat ? R"(, "CastShadows": false)" : "");
  }

  // Finished pieces of JSON, which Write joins with commas.
  std::vector<std::string> _boxes, _quests, _children;
  // _places and _trigger begin with a comma when they aren't empty, because Write pastes them
  // right behind another entry.
  std::string _places, _begin, _trigger;
};

}  // namespace

std::vector<Rooms::Room> Rooms::Build(Landscape& landscape, SourceReader& reader) const {
  std::vector<Room> rooms;
  for (const Kind& kind : Kinds())
    for (int mask : kind.Masks) {
      std::vector<Line> land;
      RoomText text;
      // Lines above the first "for" belong to no room, which is how the "light" line is passed
      // over. Each "for" replaces the selection before it.
      bool isMeant = false;
      for (const Line& line : _lines) {
        if (line.Is("for"))
          isMeant = Means(line, kind.Type, mask);
        else if (isMeant && !text.Take(line))
          land.push_back(line);
      }
      Room room{NameOf(kind.Type, mask), landscape.Build(land, reader), {}};
      // This has to happen before "Solid" joins the meshes, or Write would also list it as a
      // visible part.
      room.Template = text.Write(room.Name, _path + "/" + room.Name, room.Model);
      // Gathers the boxes and sides in one mesh, the one that the template's "Solid" shape refers
      // to.
      Mesh& solid = room.Model.Meshes.emplace_back(std::move(room.Model.Boxes));
      solid.Append(room.Model.Sides);
      solid.Name = "Solid";
      rooms.push_back(std::move(room));
    }
  return rooms;
}

std::string Rooms::WriteSet() const {
  // Only the first line is searched for the colours, and Build skips it as it precedes any "for".
  if (_lines.empty() || !_lines[0].Is("light")) throw std::runtime_error(_path + " has to begin with its light");
  std::string text = "{\n";
  for (auto [option, field] : {std::pair("ambient", "Ambient"), {"sky", "Sky"}, {"sun", "Sun"}, {"dark", "Background"}})
    text += fmt::format("  \"{}\": \"{}\",\n", field, _lines[0].Text(option, "#000000"));
  std::vector<std::string> sets;
  for (const Kind& kind : Kinds()) {
    // The index is the mask: "EntranceE" lands at 2. Masks that a kind lacks keep an empty path,
    // as does 0 for all kinds.
    std::vector<std::string> paths(16, "\"\"");
    for (int mask : kind.Masks) paths[mask] = fmt::format("\"{}/{}\"", _path, NameOf(kind.Type, mask));
    sets.push_back(fmt::format("    {{ \"Type\": \"{}\", \"Templates\": [\n      {} ] }}", kind.Type,
                               fmt::join(paths, ",\n      ")));
  }
  return text + fmt::format("  \"RoomsPrefabs\": [\n{} ]\n}}\n", fmt::join(sets, ",\n"));
}

}  // namespace Art
