#pragma once
#include "engine/assets/PartOf.h"
#include "engine/base/Math.h"

namespace Engine {

struct Model;

/// Keyframes with linear interpolation; before the first and after the last the value is constant.
template <class T>
struct Track {
  std::vector<float> Times;  // seconds, rising
  std::vector<T> Values;     // one per time
};

/// How one bone moves in a clip, relative to its parent. An empty track leaves that part of the pose alone.
struct BoneMotion {
  std::string Bone;
  Track<Vector3> Position;
  Track<Quaternion> Rotation;
  Track<Vector3> Scale;
};

/// A skeletal animation. It names its bones, so it plays on every skeleton that has bones of these names.
struct AnimationClip {
  std::string Name;
  float Length = 0;  // seconds
  std::vector<BoneMotion> Bones;
};

/// A clip is loaded by its name in a model's file ("Models/Hero#Idle"), or without a name as the first one. Include
/// Model.h to load one.
template <>
struct PartOf<AnimationClip> {
  using Whole = Model;
  static const AnimationClip* Find(const Model& model, std::string_view name);
};

}  // namespace Engine
