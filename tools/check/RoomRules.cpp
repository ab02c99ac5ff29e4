/*
 * Loads the room templates of each land that a dungeon's config names and adds a problem for
 * whatever would spoil play in them. CheckRooms makes one RoomRules for each land; CheckSet goes
 * through the expected pairs of room type and neighbour mask and hands each loaded room to
 * CheckRoom. The rules measure from the room's middle as the origin, and SeenFrom turns a position
 * into distance and offset, so that one rule serves all four sides. The rooms of a land share the
 * first seam found along each axis, which later seams must match.
 */
#include "RoomRules.h"

#include "engine/base/EnumNames.h"
#include "engine/navigation/NavSurface.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/scene/Template.h"
#include "Loading.h"
#include "Rules.h"
#include "shared/data/configs/DungeonsConfigs.h"
#include "shared/data/configs/PlayerConfigs.h"
#include "world/dungeon/EntranceView.h"

namespace ContentCheck {

using namespace Features::Dungeon;
using namespace Network::Shared::Configs;

namespace {

constexpr float Half = 11.2f;     // of a cell
constexpr float Inside = 9.6f;    // from the middle to the walls
constexpr float HalfOpening = 3;  // that has to be free
constexpr size_t MostTriangles = 5500;
constexpr float Apart = 2.5f;  // between spawn points and other marked positions

/// A position in a side's coordinates: the distance towards the side, and the offset along it.
Vector2 SeenFrom(const RoomRules::Side& side, Vector3 place) {
  // The offset isn't mirrored for opposite sides: it is plain z for east and west, plain x for
  // north and south. So the east edge of one room and the west edge of the next give equal offsets
  // where they touch.
  return {glm::dot(side.Way, Vector2(place.x, place.z)), side.Way.x != 0 ? place.z : place.x};
}

const MeshData* DataOf(const SceneObject& part) {
  const auto* filter = part.Find<MeshFilter>();
  return filter && filter->GetMesh() ? &filter->GetMesh()->Data() : nullptr;
}

/// Whether something solid stands in the way through a side.
bool IsBlocked(const RoomRules::Side& side, const MeshData& solid, const Transform& part) {
  // Each triangle is judged by the rectangle around its corners, and its height is ignored. It
  // blocks when that rectangle overlaps the strip from 8.6 to 11.2 m towards the side and 3 m to
  // both sides of the middle.
  for (size_t i = 0; i < solid.Indices.size(); i += 3) {
    Vector2 least(1e9f), most(-1e9f);
    for (size_t corner = i; corner < i + 3; corner++) {
      Vector2 place = SeenFrom(side, part.PointToWorld(solid.Positions[solid.Indices[corner]]));
      least = glm::min(least, place);
      most = glm::max(most, place);
    }
    if (most.x > Inside - 1 && least.x < Half && most.y > -HalfOpening && least.y < HalfOpening) return true;
  }
  return false;
}

}  // namespace

/// The camera looks north, so only the wall at the far end may be high.
const RoomRules::Side RoomRules::Sides[] = {
    {1, "north", {0, 1}, 4}, {2, "east", {1, 0}, 2}, {4, "south", {0, -1}, 1}, {8, "west", {-1, 0}, 2}};

void RoomRules::CheckSet(const DungeonTemplates& templates, const std::string& place) {
  for (const auto& [type, masks] : {std::pair(RoomType::Entrance, std::vector{1, 2, 4}),
                                    {RoomType::Exit, {1, 4, 8}},
                                    {RoomType::Room, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15}}})
    for (int mask : masks) {
      // The mask is the index into the templates, so a list that serves mask 15 needs 16 entries.
      // Masks add up the bits of the sides: 5 is north and south, 10 is east and west.
      auto set = std::ranges::find(templates.RoomsPrefabs, type, &DungeonTemplates::RoomTemplates::Type);
      bool exists = set != templates.RoomsPrefabs.end() && size_t(mask) < set->Templates.size() &&
                    !set->Templates[mask].IsNoneOrEmpty();
      Expect(_problems, exists, "{}: there is no {} for the neighbours {}", place, EnumName(type), mask);
      if (!exists) continue;
      const std::string& path = set->Templates[mask].Value();
      if (const auto* room = Load<DungeonRoomView>(path, place, _problems)) CheckRoom(*room, type, mask, path);
    }
}

void RoomRules::CheckRoom(const DungeonRoomView& room, RoomType type, int neighbourMask, const std::string& place) {
  const MeshData& floor = room.Main().GetMesh()->Data();
  CheckFloor(floor, place);
  // The masked bit turns into a bool here: any value but zero means that another room follows on
  // this side.
  for (const Side& side : Sides) CheckSeam(floor, side, neighbourMask & side.Bit, place);
  CheckWalls(room, neighbourMask, place);
  CheckLamps(room, neighbourMask, place);
  CheckPlaces(room, type, neighbourMask, place);
  CheckChestDistance(room, place);
}

void RoomRules::CheckFloor(const MeshData& floor, const std::string& place) {
  for (size_t i = 0; i < floor.Positions.size(); i++) {
    Vector3 point = floor.Positions[i];
    if (std::abs(point.y) > 0.001f || std::max(std::abs(point.x), std::abs(point.z)) > Half + 0.001f) {
      _problems.push_back(fmt::format("{}: the floor isn't flat and 22.4 metres square", place));
      return;
    }
    // Corners at exactly the same position are allowed, which also keeps a point from being
    // compared with itself. Starting at i is enough, since earlier points were already compared
    // with this one.
    auto isWelded = [&](Vector3 other) { return other != point && glm::distance(other, point) < 0.4f; };
    if (std::any_of(floor.Positions.begin() + long(i), floor.Positions.end(), isWelded)) {
      _problems.push_back(fmt::format("{}: corners of the floor are so near that they would be welded", place));
      return;
    }
  }
}

void RoomRules::CheckWalls(const DungeonRoomView& room, int neighbourMask, const std::string& place) {
  size_t triangles = 0;
  // Sets, so that a side is reported once however many triangles or corners offend.
  std::set<std::string_view> high, blocked;
  for (const Transform* child : room.GetTransform().Children()) {
    const SceneObject& part = child->GetObject();
    const MeshData* mesh = DataOf(part);
    if (!mesh) continue;
    if (part.Find<MeshRenderer>()) triangles += mesh->Indices.size() / 3;
    // The main object is left out because its floor has to run through the openings and would
    // count as blocking them.
    for (const Side& side : Sides)
      if (part.Find<MeshCollider>() && neighbourMask & side.Bit && child != &room.Main().GetTransform() &&
          IsBlocked(side, *mesh, *child))
        blocked.insert(side.Name);
    for (Vector3 position : mesh->Positions) {
      Vector3 point = child->PointToWorld(position);
      for (const Side& side : Sides) {
        // The ends of the side walls run into the north wall, where its limit of 4 m applies
        // instead of theirs. A corner at x 10.5, y 3, z 10.5 is fine, but at z 0 it exceeds the 2
        // m of the east wall.
        bool isInNorthWall = side.Bit != 1 && point.z > Inside - 1;
        if (SeenFrom(side, point).x > Inside + 0.5f && point.y > side.Highest && !isInNorthWall) high.insert(side.Name);
      }
    }
  }
  Expect(_problems, triangles <= MostTriangles, "{}: has {} triangles", place, triangles);
  for (std::string_view side : high) _problems.push_back(fmt::format("{}: the {} wall hides the hero", place, side));
  for (std::string_view side : blocked) _problems.push_back(fmt::format("{}: the way {} is blocked", place, side));
}

void RoomRules::CheckLamps(const DungeonRoomView& room, int neighbourMask, const std::string& place) {
  size_t lamps = 0;
  bool isLit = false;
  for (const auto& lamp : room.Lights()) {
    isLit |= lamp->IsBaked;
    // Baked lights count neither towards the limit of two nor for the reach. The others must end
    // at the room's edge where a neighbour follows: at x 4 a range of 7 passes in the east, a
    // range of 8 doesn't.
    if (lamp->IsBaked) continue;
    lamps++;
    for (const Side& side : Sides)
      Expect(_problems,
             !(neighbourMask & side.Bit) ||
                 SeenFrom(side, lamp->GetTransform().LocalPosition()).x + lamp->Range <= Half + 0.01f,
             "{}: a lamp reaches into the next room", place);
  }
  Expect(_problems, lamps <= 2 && isLit, "{}: needs at most two lamps, and a soft one for whoever stands in it", place);
}

void RoomRules::CheckPlaces(const DungeonRoomView& room, RoomType type, int neighbourMask, const std::string& place) {
  // Measures the box's farthest corner from the middle. Within a circle of 9 m it stays inside the
  // walls at 9.6 m however the room is turned. A centre at x 3, z 0 with extents of 4 gives (7,
  // 4), about 8.1 m, and passes; extents of 5 give 9.4 m.
  for (const SpawnBox& box : room.SpawnBounds())  // they don't turn with the dungeon
    Expect(_problems,
           glm::length(Vector2(glm::abs(box.Center).x + box.Extents.x, glm::abs(box.Center).z + box.Extents.z)) <= 9,
           "{}: enemies would appear in the walls", place);
  Expect(_problems, type == RoomType::Entrance || !room.SpawnBounds().empty(), "{}: has no place for enemies", place);
  Expect(_problems, room.CustomInteractablesPositions().size() >= 2, "{}: needs two places for quests", place);
  // Among plain rooms, dead ends and corners have a chest; straight passages (5 and 10) and rooms
  // with three or four neighbours have none.
  bool hasChest = type == RoomType::Exit || (type == RoomType::Room && std::popcount(unsigned(neighbourMask)) < 3 &&
                                             neighbourMask != 5 && neighbourMask != 10);
  Expect(_problems, hasChest == (room.Chest() != nullptr), "{}: {}", place,
         hasChest ? "has no place for a chest" : "has a chest too many");

  const auto* entrance = room.GetObject().Find<EntranceView>();
  std::vector<const Transform*> goals{room.Chest(), room.Portal(), room.NextDungeonEntrance(),
                                      entrance ? entrance->SpawnTransform() : nullptr};
  // Must come before the goals are used, as CheckWays and the distances below dereference them.
  std::erase(goals, nullptr);
  // Quest places need a way to them, but stay out of the goals, which are counted and measured
  // against each other below.
  std::vector<const Transform*> wanted = goals;
  for (const auto& quest : room.CustomInteractablesPositions()) wanted.push_back(quest.Get());
  CheckWays(room, neighbourMask, wanted, place);
  if (type == RoomType::Room) return;

  // The exits are in the west and in the east, and nobody stands in one by mistake.
  const auto* trigger = room.GetObject().Find<BoxCollider>();
  // The sign lets one comparison serve both ends: an entrance's trigger at x -9 gives 9, which is
  // beyond the 8.6 m needed.
  float way = type == RoomType::Entrance ? -1.f : 1.f;
  if (!entrance || !trigger || trigger->Center().x * way < Inside - 1)
    return _problems.push_back(fmt::format("{}: has no way out", place));
  std::vector<Vector3> places{trigger->Center() * Vector3(1, 0, 1)};
  for (const Transform* goal : goals) places.push_back(goal->LocalPosition());
  // The trigger is one of the places, so an exit room needs exactly three goals besides it and an
  // entrance room one.
  Expect(_problems, places.size() == (type == RoomType::Exit ? 4 : 2), "{}: a place is missing", place);
  for (size_t i = 0; i < places.size(); i++)
    for (size_t j = i + 1; j < places.size(); j++)
      Expect(_problems, glm::distance(places[i], places[j]) >= Apart, "{}: two of its places are too near", place);
}

void RoomRules::CheckChestDistance(const DungeonRoomView& room, const std::string& place) {
  constexpr float LootScatter = 1.42f;  // up to 1 m along each axis
  if (!room.Chest()) return;
  // Loot may land 1.42 m nearer to the portal than the chest, and two circles of the interaction
  // range must not overlap between them. A range of 2 m gives 5.42 m.
  float least = LootScatter + 2 * _interactionRange;
  for (const Transform* portal : {room.Portal(), room.NextDungeonEntrance()})
    if (portal)
      Expect(_problems, glm::distance(room.Chest()->LocalPosition(), portal->LocalPosition()) >= least,
             "{}: the chest must stand at least {:.2f} m from the portal {}", place, least, portal->GetObject().Name());
}

void RoomRules::CheckWays(const DungeonRoomView& room, int neighbourMask, std::span<const Transform* const> goals,
                          const std::string& place) {
  constexpr float Near = 0.7f;
  NavMesh ground(NavSurface::TrianglesOf(room.GetTransform()), {});
  for (const Side& side : Sides) {
    if (!(neighbourMask & side.Bit)) continue;
    // The middle of the opening, 10.2 m out: past the inner face of the walls and 1 m before the
    // room's edge.
    Vector2 begin = side.Way * (Half - 1);
    for (const Transform* goal : goals) {
      NavPath path;
      ground.FindPath({begin.x, 0, begin.y}, goal->LocalPosition(), path);
      // The status is tested first, so the last corner is read only from a complete path. That
      // corner may lie up to 0.7 m from the goal.
      Expect(_problems,
             path.Status == PathStatus::Complete && glm::distance(path.Corners.back(), goal->LocalPosition()) < Near,
             "{}: no way leads from the {} to {}", place, side.Name, goal->GetObject().Name());
    }
  }
}

void RoomRules::CheckSeam(const MeshData& floor, const Side& side, bool isOpen, const std::string& place) {
  Seam seam;
  for (size_t i = 0; i < floor.Positions.size(); i++) {
    Vector2 at = SeenFrom(side, floor.Positions[i]);
    // Collects the corners on the room's edge. The key is the offset in whole centimetres, 1.5 m
    // becoming 150, so tiny differences in position don't matter. A floor without colours counts
    // as white, one without UVs as 0.
    if (at.x > Half - 0.01f)
      seam[std::lround(at.y * 100)] = {floor.Colors.empty() ? Vector4(1) : floor.Colors[i].ToVector(),
                                       floor.Uvs.empty() ? 0 : floor.Uvs[i].y};
  }
  // Works both ways: an open side needs floor up to the edge, and a closed one must have none
  // there.
  Expect(_problems, isOpen == !seam.empty(), "{}: in the {} the floor ends at the wrong place", place, side.Name);
  if (seam.empty()) return;
  // emplace keeps an existing entry, so the first seam along each axis becomes the pattern and is
  // compared with itself. Later ones need the same offsets, with nearly the same tint and
  // bareness.
  const Seam& other = _seams.emplace(side.Way.x != 0, seam).first->second;
  bool isSame = std::ranges::equal(seam, other, [](const auto& a, const auto& b) {
    return a.first == b.first && glm::distance(a.second.Tint, b.second.Tint) < 0.02f &&
           std::abs(a.second.Bare - b.second.Bare) < 0.02f;
  });
  Expect(_problems, isSame, "{}: in the {} its floor doesn't go on in the next room", place, side.Name);
}

void CheckRooms(const Content& content, Problems& problems) {
  using Network::Shared::Configs::Generation::Dungeon::DungeonGenerationConfigs;
  float interactionRange = content.Get<Network::Shared::Configs::Player::PlayerConfig>().InteractionRange;
  // Several dungeons may share a land; the set has it checked once.
  std::set<std::string> lands;
  for (const auto& dungeon : content.Get<DungeonGenerationConfigs>().Data) lands.insert(dungeon.TemplatesPath.Value());
  for (const std::string& land : lands)
    if (const auto* templates = Load<DungeonTemplates>(land, "DungeonGenerationConfigs", problems))
      RoomRules(problems, interactionRange).CheckSet(*templates, land);
}

}  // namespace ContentCheck
