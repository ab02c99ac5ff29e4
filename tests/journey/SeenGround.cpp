/*
 * Keeps a grid of the ground that the bot has seen and finds where to go to see more. Look fills
 * in the cells on the screen, Avoid closes off areas, and FindEdge searches outward from the hero
 * through walkable cells to the border of the unseen. Look should come before FindEdge, which has
 * only the recorded cells to go by.
 */
#include "SeenGround.h"

#include <deque>

#include "engine/navigation/Navigation.h"

namespace Journey {

namespace {
constexpr float CellSize = 1.5f;
constexpr int Sight = 12;  // cells in each direction that can be on the screen
constexpr std::pair<int, int> Sides[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}, {1, 1}, {-1, 1}, {1, -1}, {-1, -1}};
}  // namespace

SeenGround::Cell SeenGround::CellOf(Vector3 place) {
  // Rounds down, not towards zero: x = -0.2 belongs to cell -1, not to cell 0.
  return {int(std::floor(place.x / CellSize)), int(std::floor(place.z / CellSize))};
}
Vector3 SeenGround::MiddleOf(Cell cell) {
  return Vector3(float(cell.first) + 0.5f, 0, float(cell.second) + 0.5f) * CellSize;
}

void SeenGround::Look(Vector3 hero) {
  auto [x, z] = CellOf(hero);
  for (int dx = -Sight; dx <= Sight; dx++)
    for (int dz = -Sight; dz <= Sight; dz++) {
      Cell cell{x + dx, z + dz};
      Vector3 middle = MiddleOf(cell);
      if (_cells.contains(cell) || !_eyes.IsInPicture(middle)) continue;
      _cells[cell] = Navigation::Nearest(middle, CellSize * 0.4f).has_value();
    }
  // The hero stands here, so the cell counts as walkable whatever the navigation said.
  _cells[{x, z}] = true;
}

void SeenGround::Avoid(Vector3 place, float radius) {
  auto [x, z] = CellOf(place);
  int reach = int(radius / CellSize) + 1;
  for (int dx = -reach; dx <= reach; dx++)
    for (int dz = -reach; dz <= reach; dz++)
      if (Cell cell{x + dx, z + dz}; glm::length(OnGround(MiddleOf(cell) - place)) < radius) _avoided.insert(cell);
}

bool SeenGround::IsEdge(Cell cell) const {
  // Diagonal neighbours don't count here, though the search may step across them.
  return std::ranges::any_of(std::span(Sides).first(4), [&](auto side) {
    return !_cells.contains({cell.first + side.first, cell.second + side.second});
  });
}

std::optional<Vector3> SeenGround::FindEdge(Vector3 hero) {
  // Keeps to the earlier goal while it is still an edge, so that he doesn't waver between two.
  if (_edge && IsEdge(*_edge) && !_avoided.contains(*_edge)) return MiddleOf(*_edge);
  std::deque<Cell> next{CellOf(hero)};
  std::set<Cell> reached{next.front()};
  while (!next.empty()) {
    Cell cell = next.front();
    next.pop_front();
    if (IsEdge(cell) && !_avoided.contains(cell)) {
      _edge = cell;
      return MiddleOf(cell);
    }
    for (auto [dx, dz] : Sides) {
      Cell neighbour{cell.first + dx, cell.second + dz};
      auto seen = _cells.find(neighbour);
      if (seen != _cells.end() && seen->second && !_avoided.contains(neighbour) && reached.insert(neighbour).second)
        next.push_back(neighbour);
    }
  }
  return std::nullopt;
}

}  // namespace Journey
