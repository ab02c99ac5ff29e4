#include "world/dungeon/DungeonTemplates.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"

namespace Features::Dungeon {

DESCRIBE(DungeonTemplates::RoomTemplates)
DESCRIBE(DungeonTemplates)

const Text& DungeonTemplates::Find(RoomType type, int neighbourMask) const {
  auto find = [&](RoomType wanted) -> const Text& {
    auto set = std::ranges::find(RoomsPrefabs, wanted, &RoomTemplates::Type);
    if (set == RoomsPrefabs.end())
      throw std::runtime_error(fmt::format("a set of rooms lacks the type {}", EnumName(wanted)));
    static const Text none;
    auto place = static_cast<size_t>(neighbourMask);
    return place < set->Templates.size() ? set->Templates[place] : none;
  };
  const Text& room = find(type);
  if (!room.IsNoneOrEmpty()) return room;
  Log::Error("template not found {} for room type {}, base fallback", neighbourMask, EnumName(type));
  return find(RoomType::Room);
}

}  // namespace Features::Dungeon
