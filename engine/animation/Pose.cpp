/*
 * Turns keyframes into bone transforms and mixes whole poses. Sampling a clip finds the two keys
 * around the time in each track and writes the interpolated value to the bone that `places`
 * assigns. The overloads of Between do the mixing for both keys and poses, so rotations take the
 * shorter arc in either case.
 */
#include "engine/animation/Pose.h"

namespace Engine {
namespace {

Vector3 Between(Vector3 a, Vector3 b, float share) { return a + (b - a) * share; }
/// Interpolates along the shorter arc. The result is not normalized: Transform normalizes every rotation it is given.
Quaternion Between(const Quaternion& a, const Quaternion& b, float share) {
  // A quaternion and its negative are the same rotation; flipping one when the dot product is
  // negative avoids the long way round.
  return a + ((glm::dot(a, b) < 0 ? -b : b) - a) * share;
}

template <class T>
void Sample(const Track<T>& track, float seconds, T& value) {
  if (track.Values.empty()) return;
  // This finds the first key strictly later than the time, so the span below is above zero even
  // when two keys share a time.
  size_t next = std::upper_bound(track.Times.begin(), track.Times.end(), seconds) - track.Times.begin();
  if (next == 0) {
    value = track.Values.front();
  } else if (next == track.Times.size()) {
    value = track.Values.back();
  } else {
    float from = track.Times[next - 1], span = track.Times[next] - from;
    // With keys at 0, 1 and 3 seconds, 1.5 seconds gives next = 2, a span of 2 and a share of
    // 0.25.
    value = Between(track.Values[next - 1], track.Values[next], (seconds - from) / span);
  }
}

}  // namespace

void Sample(const AnimationClip& clip, float seconds, std::span<const int> places, Pose& pose) {
  for (size_t i = 0; i < places.size(); i++) {
    if (places[i] < 0) continue;
    BonePose& bone = pose[places[i]];
    Sample(clip.Bones[i].Position, seconds, bone.Position);
    Sample(clip.Bones[i].Rotation, seconds, bone.Rotation);
    Sample(clip.Bones[i].Scale, seconds, bone.Scale);
  }
}

BonePose Between(const BonePose& from, const BonePose& to, float share) {
  return {Between(from.Position, to.Position, share), Between(from.Rotation, to.Rotation, share),
          Between(from.Scale, to.Scale, share)};
}

void BlendInto(const Pose& from, Pose& to, float share) {
  // A share of 0 yields `from` and 1 keeps `to`. `from` needs at least as many bones as `to`.
  for (size_t i = 0; i < to.size(); i++) to[i] = Between(from[i], to[i], share);
}

}  // namespace Engine
