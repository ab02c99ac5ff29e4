#pragma once
#include "Content.h"
#include "world/dungeon/DungeonRoomView.h"
#include "world/dungeon/DungeonTemplates.h"

namespace ContentCheck {

/// Checks all rooms of one land: that none is missing, that each can be played in and seen into, and that they fit each
/// other.
class RoomRules {
public:
  /// `interactionRange` is the distance from which the hero can pick up an item or use a portal.
  RoomRules(Problems& problems, float interactionRange) : _problems(problems), _interactionRange(interactionRange) {}

  void CheckSet(const ::Features::Dungeon::DungeonTemplates& templates, const std::string& place);
  void CheckRoom(const ::Features::Dungeon::DungeonRoomView& room, ::Features::Dungeon::RoomType type,
                 int neighbourMask, const std::string& place);

  /// A side of a room, by its bit in the mask of neighbours, and how high the walls there may be.
  struct Side {
    int Bit;
    const char* Name;
    Vector2 Way;  // from the middle, along x and z
    float Highest;
  };

private:
  static const Side Sides[4];

  struct Soil {
    Vector4 Tint;
    float Bare;
  };
  /// The ground along a side where another room follows, by the distance from its middle in centimetres.
  using Seam = std::map<long, Soil>;

  void CheckFloor(const MeshData& floor, const std::string& place);
  void CheckWalls(const ::Features::Dungeon::DungeonRoomView& room, int neighbourMask, const std::string& place);
  void CheckLamps(const ::Features::Dungeon::DungeonRoomView& room, int neighbourMask, const std::string& place);
  void CheckPlaces(const ::Features::Dungeon::DungeonRoomView& room, ::Features::Dungeon::RoomType type,
                   int neighbourMask, const std::string& place);
  /// A player who keeps tapping to collect a chest's loot must not leave by accident, so no spot may be in range of
  /// both the loot and a portal.
  void CheckChestDistance(const ::Features::Dungeon::DungeonRoomView& room, const std::string& place);
  /// A path must lead from each opening to every goal in the room.
  void CheckWays(const ::Features::Dungeon::DungeonRoomView& room, int neighbourMask,
                 std::span<const Transform* const> goals, const std::string& place);
  void CheckSeam(const MeshData& floor, const Side& side, bool isOpen, const std::string& place);

  Problems& _problems;
  const float _interactionRange;
  std::map<bool, Seam> _seams;  // of the sides along x and of those along z, from the first rooms
};

}  // namespace ContentCheck
