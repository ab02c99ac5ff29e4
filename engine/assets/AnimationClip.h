#pragma once
#include "engine/assets/PartOf.h"
#include "engine/base/Math.h"

namespace Engine {

struct Model;

/// Values over time with straight lines between them; before the first and after the last the value stays.
template <class T>
struct Track {
  std::vector<float> Times;  // seconds, rising
  std::vector<T> Values;     // one a time
};

/// How one bone moves in a clip, relative to its parent. An empty track leaves that part of the pose alone.
struct BoneMotion {
  std::string Bone;
  Track<Vector3> Position;
  Track<Quaternion> Rotation;
  Track<Vector3> Scale;
};

/// One movement of a figure. It names its bones, so it moves every skeleton that has bones of these names.
struct AnimationClip {
  std::string Name;
  float Length = 0;  // seconds
  std::vector<BoneMotion> Bones;
};

/// A clip is loaded by its name in a model's file ("Models/Hero#Idle"), or without a name as the first one.
/// Whoever loads one includes Model.h.
template <>
struct PartOf<AnimationClip> {
  using Whole = Model;
  static const AnimationClip* Find(const Model& model, std::string_view name);
};

}  // namespace Engine
