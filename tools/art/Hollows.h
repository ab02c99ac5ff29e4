#pragma once
#include "Mesh.h"

namespace Art {

/// The rooms of an underground land. Beyond their walls it is dark, and emissive surfaces are their only light.
class Hollows {
public:
  /// "hollow area X Z X Z corner R": one that is "deep" has no floor.
  void Add(const Line& line);
  bool IsEmpty() const { return _hollows.empty(); }

  /// Fades the mesh to black beyond the walls, and removes triangles that can't be seen.
  void Fade(Mesh& mesh) const;
  void CutFloor(Mesh& ground) const;

private:
  struct Hollow {
    std::array<float, 4> Area;
    float Corner;  // the radius of its corners
    bool HasFloor;
  };
  enum class Which { All, WithFloor };

  /// The distance of a position outside the nearest hollow.
  float Beyond(Vector3 place, Which which) const;

  std::vector<Hollow> _hollows;
};

/// Bakes the light of the emissive parts of `things` into a surface's vertices. `share` scales it by position.
void Shine(const Mesh& things, Mesh& surface, const std::function<float(Vector3)>& share);

}  // namespace Art
