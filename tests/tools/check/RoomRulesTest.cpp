/*
 * Spoils one thing at a time in a dungeon room and expects the rules to name it. Each row of the
 * table becomes a small template called Broken, which begins with a real room of the cellar and
 * overrides a part of it. The template is written to a temporary folder, opened together with the
 * game's assets, and checked; the expected message is then searched for among the problems.
 */
#include "RoomRules.h"

#include <gtest/gtest.h>

#include "engine/assets/Assets.h"
#include "engine/scene/Template.h"
#include "TemporaryFolder.h"
#include "wiring/OpenedContent.h"

namespace ContentCheck {
namespace {

using ::Features::Dungeon::DungeonRoomView;
using ::Features::Dungeon::RoomType;

TEST(RoomRules, TellWhatIsWrongWithARoom) {
  struct {
    // A template in Prefabs/Dungeons/Cellar. The letters after the kind of room tell the sides on
    // which it is open.
    const char* Room;
    RoomType Type;
    // One bit for each side with a neighbour: 1 for north, 2 for east, 4 for south. RoomNE fits 1
    // + 2 = 3 and RoomNES fits 7. The first row gives RoomNE only 1, so its floor is open to the
    // east, where no room follows.
    int NeighbourMask;
    const char* Change;  // beside its name and the room with which it begins
    // A part of the message; other problems may come with it.
    const char* Problem;
  } faults[] = {
      {"RoomNE", RoomType::Room, 1, R"("children": [])", "in the east the floor ends at the wrong place"},
      {"RoomNE", RoomType::Room, 3,
       R"("children": [{"name": "Ground", "components": {"MeshFilter": {"Mesh": "Models/World/Crate#Body"}}}])",
       "the floor isn't flat"},
      {"RoomNE", RoomType::Room, 3,
       R"("children": [{"name": "Ground", "components": {"MeshFilter":
                        {"Mesh": "Prefabs/Dungeons/Crypt/RoomNE#Ground"}}}])",
       "in the north its floor doesn't go on in the next room"},
      {"RoomNE", RoomType::Room, 3,
       R"("children": [{"name": "Tower", "position": [0, 0, -11], "components": {
                        "MeshFilter": {"Mesh": "Models/World/Tower#Body"}, "MeshRenderer": {}}}])",
       "the south wall hides the hero"},
      {"RoomNE", RoomType::Room, 3,
       R"("children": [{"name": "Crate", "position": [0, 0, 10], "components": {
                        "MeshFilter": {"Mesh": "Models/World/Crate#Body"}, "MeshCollider": {}}}])",
       "the way north is blocked"},
      {"RoomNE", RoomType::Room, 3,
       R"("children": [{"name": "Again", "components": {
                        "MeshFilter": {"Mesh": "Prefabs/Dungeons/Cellar/RoomE#Things"}, "MeshRenderer": {}}}])",
       "triangles"},
      {"RoomNE", RoomType::Room, 3, R"("children": [{"name": "Lamp 2", "components": {"Light": {"Range": 20}}}])",
       "a lamp reaches into the next room"},
      {"RoomNE", RoomType::Room, 3, R"("components": {"DungeonRoomView": {"Lights": []}})", "needs at most two lamps"},
      {"RoomNE", RoomType::Room, 3, R"("components": {"DungeonRoomView": {"SpawnBounds": [{"Extents": [10, 0, 2]}]}})",
       "enemies would appear in the walls"},
      {"RoomNE", RoomType::Room, 3, R"("components": {"DungeonRoomView": {"CustomInteractablesPositions": []}})",
       "needs two places for quests"},
      {"RoomNES", RoomType::Room, 7, R"("components": {"DungeonRoomView": {"ChestPosition": "Quest 1"}})",
       "has a chest too many"},
      {"RoomNE", RoomType::Room, 3, R"("children": [{"name": "Quest 1", "position": [10.5, 0, 7]}])",
       "no way leads from the north to Quest 1"},
      {"ExitN", RoomType::Exit, 1, R"("components": {"BoxCollider": {"Center": [0, 1, 0]}})", "has no way out"},
      {"ExitN", RoomType::Exit, 1, R"("children": [{"name": "Home", "position": [-3, 0, 6]}])", "are too near"},
      {"ExitN", RoomType::Exit, 1, R"("children": [{"name": "Chest", "position": [-3.4, 0, 6.4]}])",
       "m from the portal Home"},
  };
  for (const auto& fault : faults) {
    TemporaryFolder folder;
    // The doubled braces are how fmt writes single ones. The change is passed as an argument, so
    // its own braces stay as they are.
    folder.Write(
        "Broken.template.json",
        fmt::format(R"({{"name": "Broken", "template": "Prefabs/Dungeons/Cellar/{}", {}}})", fault.Room, fault.Change));
    std::vector<std::filesystem::path> folders = AssetFolders;
    // Broken is a new name that hides none of the game's assets, so its folder can stand last.
    folders.push_back(folder.Path);
    Wiring::OpenedContent opened(folders);
    Problems problems;
    // New for each row, as is the list of problems, so nothing from an earlier fault remains.
    RoomRules rules(problems, 2);
    // Both calls go through the same rules with the row's type and mask, so the two rooms differ
    // only in their template.
    auto check = [&](std::string_view path) {
      rules.CheckRoom(*Assets::Load<DungeonRoomView>(path), fault.Type, fault.NeighbourMask, "Room");
    };
    // The unspoiled room goes first and must give no problem, which shows that a later message
    // comes from the change. With another mask RoomNE would not fit, so those rows check only the
    // broken room.
    if (fault.NeighbourMask == 3) check("Prefabs/Dungeons/Cellar/RoomNE");
    // problems[0] is read only when the expectation fails, and then the list has at least one
    // entry.
    EXPECT_TRUE(problems.empty()) << problems[0];
    check("Broken");
    std::string all = fmt::format("{}", fmt::join(problems, "\n"));
    // On failure this prints what was expected and what the rules said in its place.
    EXPECT_NE(all.find(fault.Problem), std::string::npos) << fault.Problem << " is not among\n" << all;
  }
}

}  // namespace
}  // namespace ContentCheck
