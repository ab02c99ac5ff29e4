#pragma once
#include "Source.h"

namespace Art {

struct Bone {
  std::string Name;
  int Parent = -1;
  Vector3 Position{0};          // of its start, in the standing figure
  Vector3 End{0};               // where its flesh ends: the first child, unless an "end" is given
  Quaternion Turn{1, 0, 0, 0};  // only attach points are turned; bones stand along the axes
  float Grow = 1;               // makes all that it carries larger: heads and hands that read from afar
  bool Point = false;           // an attach point: moves with its parent and carries no skin
};

/// Two bones and the thing at their end, moved by saying where that end goes: an arm with its hand, a leg with its
/// foot.
struct Limb {
  std::string Name;  // "handR": the name of its track in the clips
  int Upper = 0, Lower = 0, End = 0;
  int Frame = -1;   // the bone that carries its targets; none for feet, which stand on the ground
  Vector3 Bend{0};  // where the elbow or knee points
};

/// The bones of one build. All figures of a build share it, so that armour and clips fit each of them. Bones, points
/// and limbs whose name ends in R are made a second time on the other side, with an L.
class Skeleton {
public:
  explicit Skeleton(const std::vector<Line>& lines);

  int Find(std::string_view name) const;
  int Find(std::string_view name, const Line& line) const;
  const std::vector<Bone>& Bones() const { return _bones; }
  const std::vector<Limb>& Limbs() const { return _limbs; }
  /// How large the finished figure is against its texts: "scale" in the skeleton.
  float Scale() const { return _scale; }
  /// Half the width, and the height, of the room that the finished figure keeps for itself: "body" in the skeleton.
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

/// The skeleton without which a line means nothing.
const Skeleton& Needed(const std::shared_ptr<const Skeleton>& skeleton, const Line& line);

std::string MirroredName(std::string name);
Vector3 Mirrored(Vector3 vector);

}  // namespace Art
