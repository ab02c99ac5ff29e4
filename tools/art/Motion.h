#pragma once
#include "Mesh.h"
#include "Skeleton.h"

namespace Art {

/// A pose of the skeleton: each bone's rotation relative to its parent, and the root bone's translation.
struct Pose {
  Vector3 Move{0};
  std::vector<Quaternion> Turns;
};

struct Clip {
  std::string Name;
  float Length = 1;
  std::vector<Pose> Frames;
  std::vector<std::pair<float, std::string>> Events;  // animation events: seconds and name
};

/// Makes clips from key poses. A pose gives the positions of hands and feet and the rotation of the trunk; inverse
/// kinematics places elbows and knees. Distances are in arm and leg lengths, so the same clips fit skeletons of any
/// size.
class Animator {
public:
  static constexpr float FramesPerSecond = 24;

  Animator(std::shared_ptr<const Skeleton> skeleton, const std::vector<Line>& lines);

  const std::shared_ptr<const Skeleton>& Bones() const { return _skeleton; }
  const std::vector<Clip>& Clips() const { return _clips; }
  /// The pose of a clip at a fraction of its length; the rest pose when the name is unknown.
  Pose Find(std::string_view clip, float share) const;

private:
  struct Key {
    float Time;
    Vector3 Value;
  };
  using Tracks = std::map<std::string, std::vector<Key>>;
  using Values = std::map<std::string, Vector3>;

  void AddKey(const Line& line, size_t firstWord, float time);
  void Finish();
  Vector3 Sample(const std::vector<Key>& keys, float time) const;
  Pose Solve(const Values& values) const;
  void Reach(const Limb& limb, const Values& values, std::vector<Quaternion>& world,
             const std::vector<Vector3>& places) const;

  std::shared_ptr<const Skeleton> _skeleton;
  std::vector<Clip> _clips;
  std::map<std::string, Values> _poses;
  std::optional<Line> _current;
  Tracks _tracks;
  std::vector<std::pair<float, std::string>> _events;
};

/// The mesh, skinned to the pose.
Mesh Posed(const Mesh& mesh, const Skeleton& skeleton, const Pose& pose);

/// The position and rotation of each bone in a pose, in model space.
void PlaceBones(const Skeleton& skeleton, const Pose& pose, std::vector<Quaternion>& turns,
                std::vector<Vector3>& places);

}  // namespace Art
