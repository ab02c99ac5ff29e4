#pragma once
#include "engine/assets/AnimationClip.h"

namespace Engine {

/// How one part of a figure stands below its parent. The length of the rotation does not matter.
struct BonePose {
  Vector3 Position{0};
  Quaternion Rotation{1, 0, 0, 0};
  Vector3 Scale{1};
};

using Pose = std::vector<BonePose>;

/// Writes the pose of a clip at a time. Places tells for each motion of the clip which bone it moves, or -1; bones that
/// the clip leaves alone are not touched.
void Sample(const AnimationClip& clip, float seconds, std::span<const int> places, Pose& pose);

/// What lies a share of the way from one pose to another.
BonePose Between(const BonePose& from, const BonePose& to, float share);
/// The same for whole figures; writes it into the second.
void BlendInto(const Pose& from, Pose& to, float share);

}  // namespace Engine
