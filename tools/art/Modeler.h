#pragma once
#include "Flesh.h"
#include "Skeleton.h"
#include "Solids.h"

namespace Art {

/// Instances of one small mesh in a chunk of a land, which the game draws without an object for each.
struct Growth {
  std::string Mesh;  // "Models/World/Grass#Body"
  std::string Material;
  std::vector<float> Instances;  // per instance: x, y, z, yaw, scale and the shade of the ground
};

/// A light in a land. A soft one lights only the units that come near.
struct Lamp {
  Vector3 Position;
  float Range, Strength;
  LinearColor Color;
  bool Soft;
};

/// A finished figure, prop or land: meshes with vertex colours and skin weights, and their skeleton, if any.
struct Model {
  std::shared_ptr<const Skeleton> Bones;
  std::vector<Mesh> Meshes;
  std::optional<float> AgentRadius;                          // of a unit that looks wider than its body
  std::string Ground, Walls;                                 // the materials of a land
  std::map<std::pair<int, int>, std::vector<Growth>> Small;  // the instanced meshes of each chunk of a land
  std::vector<Lamp> Lamps;
  // The collision meshes of a land: its walls, and boxes around its props.
  Mesh Sides, Boxes;

  Mesh Whole() const;
};

/// Builds a model from its source. README.md in the art's folder lists the commands.
class Modeler {
public:
  Modeler(const Palette& palette, std::shared_ptr<const Skeleton> skeleton);

  Model Build(const std::vector<Line>& lines);

private:
  void AddSolid(const Line& line);
  void AddShape(const Line& line);
  void AddRing(const Line& line);
  void AddMark(const Line& line);
  void AddLeaves(const Line& line);
  void Paint(const Line& line);
  /// Ends the flesh or tube that is being described.
  void Finish();

  /// The bone that the line names, or the one of the current group. Positions are relative to its start.
  int BoneOf(const Line& line) const;
  Vector3 PlaceOf(int bone) const;
  void Add(Mesh mesh, const Line& line, int bone);
  void AddMirrored(const Mesh& mesh);
  void ShareSides(Mesh& mesh) const;

  const Palette& _palette;
  std::shared_ptr<const Skeleton> _skeleton;
  Model _model;
  std::optional<Line> _group;  // the "flesh" or "tube" whose shapes or rings follow
  int _groupBone = 0;
  bool _sided = false;  // some part of the group hangs on a bone of the right side
  Flesh _flesh;
  std::vector<Ring> _rings;
};

}  // namespace Art
