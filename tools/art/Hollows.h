#pragma once
#include "Mesh.h"

namespace Art {

/// The spaces of a land below the ground. Beyond their walls it is dark, and what glows in them is their only light.
class Hollows {
public:
  /// "hollow area X Z X Z corner R": one that is "deep" has no floor.
  void Add(const Line& line);
  bool IsEmpty() const { return _hollows.empty(); }

  /// Lets what stands there end in the dark, and takes out triangles that nobody can see.
  void Fade(Mesh& mesh) const;
  void CutFloor(Mesh& ground) const;

private:
  struct Hollow {
    std::array<float, 4> Area;
    float Corner;  // the radius of its corners
    bool HasFloor;
  };
  enum class Which { All, WithFloor };

  /// How far a place lies outside of all of them.
  float Beyond(Vector3 place, Which which) const;

  std::vector<Hollow> _hollows;
};

/// Adds the light that glowing things throw on a surface. Its share may differ from place to place.
void Shine(const Mesh& things, Mesh& surface, const std::function<float(Vector3)>& share);

}  // namespace Art
