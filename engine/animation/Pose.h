#pragma once
#include "engine/assets/AnimationClip.h"

namespace Engine {

/// The local transform of one bone. The rotation need not be normalized.
struct BonePose {
  Vector3 Position{0};
  Quaternion Rotation{1, 0, 0, 0};
  Vector3 Scale{1};
};

using Pose = std::vector<BonePose>;

/// Samples a clip into a pose. `places` holds, for each motion of the clip, the index of its bone, or -1; bones that
/// the clip does not animate are not touched.
void Sample(const AnimationClip& clip, float seconds, std::span<const int> places, Pose& pose);

/// Interpolates between two poses.
BonePose Between(const BonePose& from, const BonePose& to, float share);
/// The same for whole skeletons; writes the result into the second.
void BlendInto(const Pose& from, Pose& to, float share);

}  // namespace Engine
