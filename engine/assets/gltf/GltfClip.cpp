/*
 * Turns a glTF animation into a clip with one motion for each bone name. Each channel's times and
 * values go through ToStraightLines, which rewrites steps and splines as linear keys, and land in
 * the position, rotation or scale track of its bone. Positions and rotations are then mirrored, as
 * the vertices are in ReadGltfMesh.
 */
#include "engine/assets/gltf/GltfClip.h"

#include "engine/assets/gltf/Mirror.h"

namespace Engine {

namespace {

constexpr float CurveStep = 1 / 30.0f;  // seconds between the linear keys that replace a spline

/// Evaluates a cubic spline between two keys, each of which holds in-tangent, value and out-tangent.
template <class T>
T OnCurve(const T* from, const T* to, float seconds, float t) {
  float t2 = t * t, t3 = t2 * t;
  // A Hermite curve: t = 0 gives from's value and t = 1 gives to's. The tangents are per second,
  // so they are scaled by the time between the keys.
  return from[1] * (2 * t3 - 3 * t2 + 1) + from[2] * (seconds * (t3 - 2 * t2 + t)) + to[1] * (3 * t2 - 2 * t3) +
         to[0] * (seconds * (t3 - t2));
}

/// Converts step and spline interpolation to linear keys, the only form that the game plays.
template <class T>
Track<T> ToStraightLines(const std::vector<float>& times, const std::vector<T>& values, const std::string& form) {
  bool isCurve = form == "CUBICSPLINE";
  if (values.size() != times.size() * (isCurve ? 3 : 1)) throw std::runtime_error("a clip has times without values");
  Track<T> track;
  auto add = [&track](float time, const T& value) {
    track.Times.push_back(time);
    track.Values.push_back(value);
  };
  for (size_t i = 0; i < times.size(); i++) {
    // Repeats the old value just before the new key, so that linear playback holds it and then
    // jumps. Keys A at 0 and B at 1 become A at 0, A at 0.99999994 and B at 1.
    if (i > 0 && form == "STEP") add(std::nextafter(times[i], 0.0f), values[i - 1]);
    if (i > 0 && isCurve) {
      float seconds = times[i] - times[i - 1];
      // Keys 0.08 seconds apart get two more between them, at about 0.033 and 0.067. The end key
      // itself is added below.
      for (float passed = CurveStep; passed < seconds; passed += CurveStep)
        add(times[i - 1] + passed, OnCurve(&values[i * 3 - 3], &values[i * 3], seconds, passed / seconds));
    }
    // A spline stores three entries a key, and the middle one is the value.
    add(times[i], isCurve ? values[i * 3 + 1] : values[i]);
  }
  return track;
}

}  // namespace

AnimationClip ReadGltfClip(const tinygltf::Model& file, const tinygltf::Animation& animation) {
  GltfValues values(file);
  AnimationClip clip{animation.name, 0, {}};
  for (const tinygltf::AnimationChannel& channel : animation.channels) {
    if (channel.target_node < 0) continue;
    const std::string& bone = file.nodes.at(channel.target_node).name;
    auto motion = std::ranges::find(clip.Bones, bone, &BoneMotion::Bone);
    if (motion == clip.Bones.end()) motion = clip.Bones.insert(clip.Bones.end(), BoneMotion{bone, {}, {}, {}});

    const tinygltf::AnimationSampler& sampler = animation.samplers.at(channel.sampler);
    std::vector<float> times = values.Reals(sampler.input, 1);
    // The clip lasts as long as its longest channel.
    if (!times.empty()) clip.Length = std::max(clip.Length, times.back());
    if (channel.target_path == "translation") {
      motion->Position = ToStraightLines(times, values.As<Vector3>(sampler.output), sampler.interpolation);
      for (Vector3& position : motion->Position.Values) position = Mirror(position);
    } else if (channel.target_path == "rotation") {
      motion->Rotation = ToStraightLines(times, values.As<Quaternion>(sampler.output), sampler.interpolation);
      // Spline points between unit quaternions are not of unit length themselves, so they are
      // normalized first.
      for (Quaternion& rotation : motion->Rotation.Values) rotation = Mirror(glm::normalize(rotation));
    } else if (channel.target_path == "scale") {
      motion->Scale = ToStraightLines(times, values.As<Vector3>(sampler.output), sampler.interpolation);
    }
  }
  return clip;
}

}  // namespace Engine
