#pragma once
#include "Modeler.h"

namespace Art {

class Figures;

/// Builds a piece of land: ground with hills and trails, and models placed on it. All of it is shaded together and then
/// cut into squares, so that the game draws only those in view.
class Landscape {
public:
  Landscape(const Palette& palette, const Figures& figures) : _palette(palette), _figures(figures) {}

  Model Build(const std::vector<Line>& lines, SourceReader& reader);

private:
  struct Surface {
    LinearColor Light, Dark;
    bool Tiles = false;
  };

  void MakeGround(const Line& line);
  void Raise(const Line& line);
  void LayTrail(const Line& line);
  /// Whether a triangle round this vertex of the grid has turned over or is nearly a line.
  bool IsFoldedAt(size_t vertex) const;
  void PaintGround();
  void Place(const Line& line, SourceReader& reader);
  void Scatter(const Line& line, SourceReader& reader);
  void Put(const Model& piece, Vector3 place, Quaternion turn, float size);
  /// Where a vertex of the ground stood before trails drew it to their edges.
  Vector3 GridPlace(size_t vertex) const;
  /// The point of the ground at x and z.
  Vector3 PlaceAt(float x, float z) const;
  bool IsOnTrail(Vector3 place) const;
  const Model& Piece(const std::string& source, SourceReader& reader);
  Model Cut(float side) const;

  const Palette& _palette;
  const Figures& _figures;
  std::map<std::string, Model> _pieces;
  std::vector<Spot> _spots;
  Mesh _ground, _things;
  std::vector<Surface> _surfaces;  // the meadow first, then the trails
  std::vector<size_t> _surfaceOf;  // for each triangle of the ground
  int _columns = 0, _rows = 0;
  float _cell = 1;
};

}  // namespace Art
