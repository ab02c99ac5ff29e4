#pragma once
#include "Eyes.h"

namespace Journey {

/// The bot's map of one scene: which cells he has seen, and which of them are walkable.
class SeenGround {
public:
  explicit SeenGround(const Eyes& eyes) : _eyes(eyes) {}

  /// Records the cells that are on the screen now.
  void Look(Vector3 hero);
  /// Marks an area to avoid: the way back, or an exit that he must not take yet.
  void Avoid(Vector3 place, float radius);

  /// The nearest place from which there is more to see, or none when he has seen it all.
  std::optional<Vector3> FindEdge(Vector3 hero);
  /// Marks a place as unreachable.
  void GiveUp(Vector3 place) { _avoided.insert(CellOf(place)); }

private:
  using Cell = std::pair<int, int>;
  static Cell CellOf(Vector3 place);
  static Vector3 MiddleOf(Cell cell);
  bool IsEdge(Cell cell) const;

  const Eyes& _eyes;
  std::map<Cell, bool> _cells;  // those that he has seen, and whether one can walk there
  std::set<Cell> _avoided;
  std::optional<Cell> _edge;  // where he was going
};

}  // namespace Journey
