#pragma once
#include "Eyes.h"

namespace Journey {

/// What the player remembers of the ground of one scene: where he has looked, and where it went on.
class SeenGround {
public:
  explicit SeenGround(const Eyes& eyes) : _eyes(eyes) {}

  /// Takes in what is in the picture now.
  void Look(Vector3 hero);
  /// He doesn't want to walk there: the way back, a hole that leads on before he is done.
  void Avoid(Vector3 place, float radius);

  /// The nearest place from which there is more to see, or none when he has seen it all.
  std::optional<Vector3> FindEdge(Vector3 hero);
  /// He couldn't get there.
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
