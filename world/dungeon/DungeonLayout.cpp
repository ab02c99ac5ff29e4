/*
 * Draws a dungeon as cells on a grid, entirely within the constructor. Entrance and exit are fixed
 * first, then a path is walked between them, then branches are walked from inner rooms of that
 * path to free border cells. Both walks take their steps from DrawStep, and new rooms go through
 * AddRoom, which keeps each cell to one room. Every draw comes from the same _random, so adding,
 * removing or moving one changes all that follows for a given seed.
 */
#include "world/dungeon/DungeonLayout.h"

#include <numeric>

namespace Features::Dungeon {

namespace {

constexpr int MostSteps = 1001;  // per path

// True for the four side neighbours only: a diagonal cell gives 2 and the cell itself 0.
bool PointNearPoint(Vector2Int a, Vector2Int b) {
  Vector2Int way = glm::abs(a - b);
  return way.x + way.y == 1;
}

// Gives -1 for 0 as well, so DrawStep must not use the result for an axis that is already level.
int Sign(int value) { return value > 0 ? 1 : -1; }

}  // namespace

DungeonLayout::DungeonLayout(const DungeonGenerationConfig& config, int32_t seed) : _config(config), _random(seed) {
  GenerateDungeon();
  _turn = Lerp(static_cast<float>(config.MinRotation), static_cast<float>(config.MaxRotation),
               static_cast<float>(_random.Draw()));
}

void DungeonLayout::GenerateDungeon() {
  _start = {0, _random.Draw(0, _config.DungeonSize.y)};
  _mainBranch.Rooms.push_back(AddRoom({.Position = _start, .Type = RoomType::Entrance}));
  _end = GenerateEnd();
  // The exit gets its room before the path does, but joins the main branch last, which keeps that
  // list in path order. From (0, 2) to (4, 0) lie 4 + 2 - 1 = 5 rooms, so the exit has distance 6.
  Room& exit = *AddRoom({.Position = _end, .Type = RoomType::Exit, .End = true});
  exit.DistanceFromStart = Generate() + 1;
  _mainBranch.Rooms.push_back(&exit);
}

Vector2Int DungeonLayout::GenerateEnd() {
  std::vector<int> rows(_config.DungeonSize.y);
  std::iota(rows.begin(), rows.end(), 0);
  // Rows are sorted by falling distance from the entrance, and the exit is drawn from the first
  // third, rounded up. With 5 rows and the entrance in row 1 the order is 4, 3, 0, 2, 1, so the
  // exit lies in row 4 or 3. The stable sort keeps ties in a fixed order, which the seed relies
  // on.
  std::ranges::stable_sort(rows, std::greater(), [&](int row) { return std::abs(row - _start.y); });
  int farthest = static_cast<int>(std::ceil(static_cast<float>(rows.size()) / 3));
  return {_config.DungeonSize.x - 1, rows[_random.Draw(0, farthest)]};
}

int DungeonLayout::Generate() {
  std::vector<Vector2Int> path = GeneratePath();
  for (int distance = 1; Vector2Int position : path)
    _mainBranch.Rooms.push_back(AddRoom({.Position = position, .DistanceFromStart = distance++}));
  GenerateBranches(path);
  return static_cast<int>(path.size());
}

void DungeonLayout::GenerateBranches(const std::vector<Vector2Int>& path) {
  int wanted = _random.Draw(_config.MinBranchCount, _config.MaxBranchCount + 1);
  // Not beside the entrance or the exit.
  std::vector<std::pair<double, Vector2Int>> starts;
  // Random keys shuffle the inner rooms of the path. Five path rooms leave three candidates; fewer
  // than three leave none, and no branches arise.
  for (size_t i = 1; i + 1 < path.size(); i++) starts.emplace_back(_random.Draw(), path[i]);
  std::ranges::stable_sort(starts, {}, [](auto& start) { return start.first; });

  std::vector<Vector2Int> used;
  auto isComplete = [&] { return static_cast<int>(used.size()) >= wanted; };
  // Starts that failed are tried again in later rounds with a new end. Each start carries at most
  // one branch, so there can be fewer branches than wanted.
  for (int attempt = 0; attempt < 100 && !isComplete(); attempt++)
    for (auto& [order, start] : starts) {
      if (std::ranges::find(used, start) != used.end()) continue;
      auto end = GenerateBranchEnd();
      if (!end) continue;
      auto way = GenerateBranchPath(start, *end);
      if (!way) continue;
      Branch& branch = _mainBranch.ChildBranches.emplace_back();
      // Cells that already have a room are skipped, so the branch lists and counts only its new
      // rooms.
      for (Vector2Int position : *way)  // may cross existing rooms
        if (const Room* room = AddRoom({.Position = position,
                                        .Branch = true,
                                        .End = position == *end,
                                        .DistanceFromStart = static_cast<int>(branch.Rooms.size())}))
          branch.Rooms.push_back(room);
      used.push_back(start);
      if (isComplete()) break;
    }
}

std::vector<Vector2Int> DungeonLayout::GeneratePath() {
  std::vector<Vector2Int> path;
  Vector2Int at = _start;
  for (int step = 0; step < MostSteps && at != _end; step++)
    if ((at = DrawStep(at, _end)) != _end) path.push_back(at);
  return path;
}

// Moves one cell closer to the target, which must differ from the start. From (1, 1) to (3, 0), a
// draw below 0.5 gives (1, 0), otherwise (2, 1). In the target's column it returns before drawing;
// moving the draw up would shift all later numbers.
Vector2Int DungeonLayout::DrawStep(Vector2Int from, Vector2Int to) {
  Vector2Int along{from.x, from.y + Sign(to.y - from.y)};
  if (from.x == to.x) return along;
  bool isAlong = _random.Draw() < 0.5;  // consumes a random number even when only one direction is left
  return isAlong && from.y != to.y ? along : Vector2Int(from.x + Sign(to.x - from.x), from.y);
}

std::optional<Vector2Int> DungeonLayout::GenerateBranchEnd() {
  Vector2Int last = Vector2Int(_config.DungeonSize.x, _config.DungeonSize.y) - 1;
  std::vector<Vector2Int> border;
  for (int x = 0; x <= last.x; x++) border.insert(border.end(), {{x, 0}, {x, last.y}});
  // Leaves out the first and last row, whose cells, corners included, the loop above has added.
  for (int y = 1; y < last.y; y++) border.insert(border.end(), {{0, y}, {last.x, y}});
  std::erase_if(border, [&](Vector2Int cell) { return PositionNearEntranceOrExit(cell) || RoomExists(cell); });
  if (border.empty()) return {};
  return border[_random.Draw(0, static_cast<int>(border.size()))];
}

std::optional<std::vector<Vector2Int>> DungeonLayout::GenerateBranchPath(Vector2Int from, Vector2Int to) {
  std::vector<Vector2Int> path;
  for (int step = 0; step < MostSteps; step++) {
    if (from == to) return path;
    Vector2Int next = DrawStep(from, to);
    // Empty cells beside the entrance or exit are blocked, but existing rooms there may be
    // crossed. A retry may draw the other direction; if only one is left, the walk stays stuck
    // until the steps run out. The repeated cells do no harm, as AddRoom refuses them.
    if (!PositionNearEntranceOrExit(next) || RoomExists(next)) from = next;
    path.push_back(from);  // also when the step was blocked and will be retried
  }
  return {};
}

Room* DungeonLayout::AddRoom(const Room& room) {
  return RoomExists(room.Position) ? nullptr : &_rooms.emplace_back(room);
}

bool DungeonLayout::RoomExists(Vector2Int position) const {
  return std::ranges::find(_rooms, position, &Room::Position) != _rooms.end();
}

bool DungeonLayout::PositionNearEntranceOrExit(Vector2Int position) const {
  return PointNearPoint(position, _start) || PointNearPoint(position, _end);
}

int DungeonLayout::NeighbourMask(const Room& room) const {
  int mask = 0;
  for (Vector2Int way : {Vector2Int(-1, 0), Vector2Int(0, -1), Vector2Int(1, 0), Vector2Int(0, 1)})
    mask = mask * 2 + RoomExists(room.Position + way);
  return mask;
}

}  // namespace Features::Dungeon
