#pragma once
#include "Source.h"

namespace Art {

struct Bone {
  std::string Name;
  int Parent = -1;
  Vector3 Position{0};          // of its start, in the rest pose
  Vector3 End{0};               // where its flesh ends: the first child, unless an "end" is given
  Quaternion Turn{1, 0, 0, 0};  // only attach points are rotated; bones are axis-aligned
  float Grow = 1;               // scales all that it carries: heads and hands that read from afar
  bool Point = false;           // an attach point: moves with its parent and carries no skin
};

/// A two-bone inverse kinematics chain: an arm with its hand, or a leg with its foot.
struct Limb {
  std::string Name;  // "handR": the name of its track in the clips
  int Upper = 0, Lower = 0, End = 0;
  int Frame = -1;   // the bone that its targets are relative to; -1 for feet, which use the ground
  Vector3 Bend{0};  // where the elbow or knee points
};

/// The bones of one body type. All figures of that type share it, so that armour and clips fit each of them. Bones,
/// points and limbs whose name ends in R are mirrored to the other side, with an L.
class Skeleton {
public:
  explicit Skeleton(const std::vector<Line>& lines);

  int Find(std::string_view name) const;
  int Find(std::string_view name, const Line& line) const;
  const std::vector<Bone>& Bones() const { return _bones; }
  const std::vector<Limb>& Limbs() const { return _limbs; }
  /// The size of the finished figure relative to its sources: "scale" in the skeleton.
  float Scale() const { return _scale; }
  /// The radius and height of the finished figure's body: "body" in the skeleton.
  glm::vec2 Body() const { return _body; }
  /// The same skeleton in its finished size.
  Skeleton Scaled() const;
  /// The same bone on the other side, or itself.
  int Mirrored(int bone) const;

private:
  void AddBone(const Line& line, bool mirror);
  void AddLimb(const Line& line, bool mirror);

  std::vector<Bone> _bones;
  std::vector<Limb> _limbs;
  float _scale = 1;
  glm::vec2 _body{0.3f, 1.8f};
};

/// Returns the skeleton that a line requires, or throws when there is none.
const Skeleton& Needed(const std::shared_ptr<const Skeleton>& skeleton, const Line& line);

std::string MirroredName(std::string name);
Vector3 Mirrored(Vector3 vector);

}  // namespace Art
