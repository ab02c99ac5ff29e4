#pragma once
#include "engine/scene/SceneObject.h"

namespace Core {

/// A grid of objects of any size, for comparing them in one screenshot. Each row has a name below it and the same
/// number of slots (`places`); as many rows are put side by side as suit the screenshot's aspect ratio.
class Shelf {
public:
  /// Creates the light and a camera that sees every slot.
  Shelf(int rows, int places);

  /// Begins the next row. Its objects are drawn at the scale at which the first of them fits its slot.
  void BeginRow(const std::string& name);
  /// Puts an object into the next slot, seen from slightly above. With a turn of 0 degrees it shows its front.
  void Put(SceneObject& thing, float turn);

private:
  Vector2 PlaceOf(int row, int place) const;

  int _rows;
  int _places;
  int _columns;  // rows side by side
  Vector2 _size;
  SceneObject& _canvas;
  int _row = -1;
  int _place = 0;
  // Of the first object in the row: its scale factor, and its centre relative to its origin.
  float _scale = 1;
  Vector3 _middle{0};
};

}  // namespace Core
