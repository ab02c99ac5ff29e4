#pragma once
#include "engine/scene/SceneObject.h"

namespace Core {

/// Rows of things of all sizes, for comparing them in one picture. Each row has a name below it and as many places as
/// the others; as many rows stand beside each other as suit the picture.
class Shelf {
public:
  /// Puts up the light and a camera that sees every place.
  Shelf(int rows, int places);

  /// Begins the next row. The things that follow are drawn at the scale at which the first of them fits its place.
  void BeginRow(const std::string& name);
  /// Puts a thing into the next place. It is seen from a little above; turned by 0 degrees it shows its front.
  void Put(SceneObject& thing, float turn);

private:
  Vector2 PlaceOf(int row, int place) const;

  int _rows;
  int _places;
  int _columns;  // rows that stand beside each other
  Vector2 _size;
  SceneObject& _canvas;
  int _row = -1;
  int _place = 0;
  // Of the first thing in the row: how much smaller it is drawn, and where its middle lies, seen from its origin.
  float _scale = 1;
  Vector3 _middle{0};
};

}  // namespace Core
