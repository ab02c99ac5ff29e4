#pragma once
#include "engine/base/Math.h"
#include "shared/data/configs/DungeonsConfigs.h"
#include "world/dungeon/SeededRandom.h"

namespace Features::Dungeon {

using Network::Shared::Configs::Generation::Dungeon::DungeonGenerationConfig;

class DungeonRoomView;

enum class RoomType { Room, Entrance, Exit };

/// One cell of a dungeon.
struct Room {
  Vector2Int Position{0};
  RoomType Type = RoomType::Room;
  bool Branch = false;        // lies on a side branch
  bool End = false;           // the last one of its branch
  int DistanceFromStart = 0;  // in rooms; a side branch begins with 0 again
  DungeonRoomView* View = nullptr;
};

/// The main path from the entrance to the exit, or a side branch to a dead end.
struct Branch {
  std::vector<Branch> ChildBranches;  // only the main branch has any
  std::vector<const Room*> Rooms;     // in path order
};

/// The grid positions of a dungeon's rooms: a main path from the first column to the last, and side branches from it to
/// the border.
///
/// The same configuration and seed always give the same rooms. A dungeon that the player returns to is rebuilt from its
/// seed, so this class must always consume random numbers in the same order.
class DungeonLayout {
public:
  DungeonLayout(const DungeonGenerationConfig& config, int32_t seed);
  DungeonLayout(const DungeonLayout&) = delete;
  DungeonLayout& operator=(const DungeonLayout&) = delete;

  const Branch& MainBranch() const { return _mainBranch; }
  /// In the order of their creation: entrance, exit, the way between them, the side branches.
  const std::deque<Room>& Rooms() const { return _rooms; }
  std::deque<Room>& Rooms() { return _rooms; }
  /// The row in which the entrance lies.
  int StartRow() const { return _start.y; }
  /// The rotation of the whole dungeon, in degrees.
  float Turn() const { return _turn; }

  /// Which neighbours a room has, one bit each: 8 the one at x - 1, 4 at y - 1, 2 at x + 1, 1 at y + 1.
  int NeighbourMask(const Room& room) const;

private:
  void GenerateDungeon();
  Vector2Int GenerateEnd();
  /// Lays the way to the exit and the side branches, and returns how many rooms lie between the ends.
  int Generate();
  void GenerateBranches(const std::vector<Vector2Int>& path);
  std::vector<Vector2Int> GeneratePath();
  std::optional<Vector2Int> GenerateBranchEnd();
  /// None when the way is blocked.
  std::optional<std::vector<Vector2Int>> GenerateBranchPath(Vector2Int from, Vector2Int to);
  Vector2Int DrawStep(Vector2Int from, Vector2Int to);

  /// Null when the cell already has a room.
  Room* AddRoom(const Room& room);
  bool RoomExists(Vector2Int position) const;
  bool PositionNearEntranceOrExit(Vector2Int position) const;

  const DungeonGenerationConfig& _config;
  SeededRandom _random;
  std::deque<Room> _rooms;  // a deque, so that pointers to rooms stay valid
  Branch _mainBranch;
  Vector2Int _start{0};
  Vector2Int _end{0};
  float _turn = 0;
};

}  // namespace Features::Dungeon
