#pragma once
#include "Hollows.h"
#include "Modeler.h"

namespace Art {

class Figures;

/// Builds a piece of land: ground with hills and trails, paving, walls, and models placed on it, which shade it. It is
/// cut into squares, so that the game draws only those in view. The rooms of dungeons are lands in one piece.
class Landscape {
public:
  Landscape(const Palette& palette, const Figures& figures) : _palette(palette), _figures(figures) {}

  Model Build(const std::vector<Line>& lines, SourceReader& reader);

private:
  void MakeGround(const Line& line);
  void Raise(const Line& line);
  void LayTrail(const Line& line);
  void Pave(const Line& line);
  void Paint(const Line& line);
  /// Straight walls, thick towards the left of their way.
  void RaiseWall(const Line& line);
  void Place(const Line& line, SourceReader& reader);
  void SetRow(const Line& line, SourceReader& reader);
  void Scatter(const Line& line, SourceReader& reader);
  void Put(const Line& line, const Model& piece, glm::vec2 place, float turn, float size);
  void PutSmall(const Line& line, const Model& piece, Vector3 foot, float turn, float size);
  /// Grass is thin where little light gets: beside walls and below trees.
  void WearShade(const Mesh& unshaded);
  /// Soft hills between 0 and 1, about so many on a metre.
  float Noise(glm::vec2 place, float density) const;
  /// 0 on the seam to the next room, which knows nothing of what stands here, and 1 from a little way before it.
  float AwayFromSeam(Vector3 place) const;
  /// Height, colour and wear of the ground at x and z.
  Vertex GroundAt(glm::vec2 place) const;
  const Model& Piece(const std::string& source, SourceReader& reader);

  const Palette& _palette;
  const Figures& _figures;
  std::map<std::string, Model> _pieces;
  Model _land;
  Mesh _ground, _things;
  Mesh _leaves;  // of trees and bushes: they stop nobody, and they hide nobody
  Mesh _paving;  // it stops nobody either
  Mesh _walls;
  Hollows _hollows;
  int _columns = 0, _rows = 0;
  float _cell = 1;
  bool _isRoom = false;  // its ground goes on in the rooms beside it
};

}  // namespace Art
