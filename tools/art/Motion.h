#pragma once
#include "Mesh.h"
#include "Skeleton.h"

namespace Art {

/// Where the bones are at one moment: a turn for each, against its parent, and how far the first one has moved.
struct Pose {
  Vector3 Move{0};
  std::vector<Quaternion> Turns;
};

struct Clip {
  std::string Name;
  float Length = 1;
  std::vector<Pose> Frames;
  std::vector<std::pair<float, std::string>> Events;  // what the game is told, and after how many seconds
};

/// Makes clips from key poses. A pose says where hands and feet are and how the trunk turns; elbows and knees follow.
/// Lengths count in arms and legs, so the same clips fit builds of any size.
class Animator {
public:
  static constexpr float FramesPerSecond = 24;

  Animator(std::shared_ptr<const Skeleton> skeleton, const std::vector<Line>& lines);

  const std::shared_ptr<const Skeleton>& Bones() const { return _skeleton; }
  const std::vector<Clip>& Clips() const { return _clips; }
  /// The pose of a clip at a share of its length; the standing figure when the name is unknown.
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

/// The mesh as the pose shows it.
Mesh Posed(const Mesh& mesh, const Skeleton& skeleton, const Pose& pose);

/// Where each bone stands and how it is turned in a pose, in the figure's own space.
void PlaceBones(const Skeleton& skeleton, const Pose& pose, std::vector<Quaternion>& turns,
                std::vector<Vector3>& places);

}  // namespace Art
