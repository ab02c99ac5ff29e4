#pragma once
#include "Hollows.h"
#include "Modeler.h"

namespace Art {

class Figures;

/// Builds a piece of land: ground with hills and trails, paving, walls, and models placed on it, which shade it. It is
/// cut into square chunks, so that the game draws only those in view. The rooms of dungeons are lands in one piece.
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
  /// Straight walls, whose thickness extends to the left of their path.
  void RaiseWall(const Line& line);
  void Place(const Line& line, SourceReader& reader);
  void SetRow(const Line& line, SourceReader& reader);
  void Scatter(const Line& line, SourceReader& reader);
  void Put(const Line& line, const Model& piece, glm::vec2 place, float turn, float size);
  void PutSmall(const Line& line, const Model& piece, Vector3 foot, float turn, float size);
  /// Grass is thin where little light gets: beside walls and below trees.
  void WearShade(const Mesh& unshaded);
  /// Smooth noise from 0 to 1, with about `density` peaks per metre.
  float Noise(glm::vec2 place, float density) const;
  /// A blend weight: 0 on the seam to a neighbouring room, rising to 1 a short way inside.
  float AwayFromSeam(Vector3 place) const;
  /// Height, colour and wear of the ground at x and z.
  Vertex GroundAt(glm::vec2 place) const;
  const Model& Piece(const std::string& source, SourceReader& reader);

  const Palette& _palette;
  const Figures& _figures;
  std::map<std::string, Model> _pieces;
  Model _land;
  Mesh _ground, _things;
  Mesh _leaves;  // of trees and bushes: they neither block nor hide units
  Mesh _paving;  // doesn't block units either
  Mesh _walls;
  Hollows _hollows;
  int _columns = 0, _rows = 0;
  float _cell = 1;
  bool _isRoom = false;  // its ground continues in the neighbouring rooms
};

}  // namespace Art
