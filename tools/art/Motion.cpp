/*
 * Turns lines of text into sampled animation clips and bends meshes to their poses. The
 * constructor reads the lines in order: AddKey gathers keys in named tracks, and Finish closes the
 * current clip, samples its tracks at even times and has Solve make a pose from the values of each
 * moment. Solve sets the rotations given by bone name, then lets Reach place the limbs by inverse
 * kinematics. _tracks, _events and _current belong to the clip being read, so it must be finished
 * before the next pose or clip line uses them. Posed skins a mesh to a pose.
 */
#include "Motion.h"

namespace Art {

namespace {

/// The rotation that maps one direction exactly, and a second as closely as possible, onto two others.
Quaternion Align(Vector3 from, Vector3 fromSide, Vector3 to, Vector3 toSide) {
  // Builds an orthonormal basis, whose transpose is its inverse, so the product below undoes the
  // old basis and applies the new one. The first direction becomes the x axis and is met exactly;
  // the second merely picks the plane around it. The two must not be parallel, or the cross
  // product has no length to normalize.
  auto basis = [](Vector3 first, Vector3 second) {
    Vector3 x = glm::normalize(first), z = glm::normalize(glm::cross(x, second));
    return glm::mat3(x, glm::cross(z, x), z);
  };
  return glm::normalize(glm::quat_cast(basis(to, toSide) * glm::transpose(basis(from, fromSide))));
}

// Exponents are not covered: 1e3 counts as a name.
bool IsNumber(const std::string& word) { return word.find_first_not_of("+-.0123456789") == std::string::npos; }

}  // namespace

Animator::Animator(std::shared_ptr<const Skeleton> skeleton, const std::vector<Line>& lines)
    : _skeleton(std::move(skeleton)) {
  for (auto& line : lines) {
    if (line.Is("pose")) {
      // Closes the clip above before the pose borrows its tracks as scratch space.
      Finish();
      // Word 1 is the pose's own name. The whole line has one time, so each track ends up with a
      // single key. A pose can build on others, but they must stand above it.
      AddKey(line, 2, 0);
      for (auto& [name, keys] : _tracks) _poses[line.Word(1)][name] = keys[0].Value;
      _tracks.clear();
    } else if (line.Is("clip")) {
      Finish();
      _current = line;
    } else if (line.Is("at") && _current) {
      AddKey(line, 2, line.Number(1));
    } else if (line.Is("event") && _current) {
      _events.emplace_back(line.Number(1), line.Word(2));
    } else {
      line.Fail("unknown among clips");
    }
  }
  Finish();
}

void Animator::AddKey(const Line& line, size_t firstWord, float time) {
  // Keys of a track must come in order of time. A second value at the same time replaces the
  // first, so a line can name a pose and then override single tracks of it.
  auto set = [&](const std::string& name, Vector3 value) {
    auto& keys = _tracks[name];
    if (!keys.empty() && keys.back().Time >= time) {
      if (keys.back().Time > time) line.Fail("comes before the key above it");
      keys.back().Value = value;
    } else {
      keys.push_back({time, value});
    }
  };
  auto& words = line.Words();
  for (size_t i = firstWord; i < words.size();) {
    std::string name = words[i++];
    // Poses are looked up first, so a pose hides a track of the same name.
    if (auto pose = _poses.find(name); pose != _poses.end()) {
      for (auto& [track, value] : pose->second) set(track, value);
      continue;
    }
    // Up to three numbers follow a name, and those left out stay 0: "head 10" gives (10, 0, 0).
    Vector3 value(0);
    int count = 0;
    for (; i < words.size() && count < 3 && IsNumber(words[i]); count++) value[count] = line.Number(i++);
    if (!count) line.Fail(fmt::format("\"{}\" is no pose and has no numbers", name));
    // A name without a side moves both sides alike.
    if (name == "hand" || name == "aim" || name == "bend" || name == "foot" || name == "toe") {
      set(name + "R", value);
      set(name + "L", value);
    } else {
      set(name, value);
    }
  }
}

void Animator::Finish() {
  // Makes the call harmless when no clip is open, as before the first clip or between two poses.
  if (!_current) return;
  Clip clip;
  clip.Name = _current->Word(1);
  clip.Length = _current->Number("length", 1);
  clip.Events = std::exchange(_events, {});
  float length = clip.Length;
  if (_current->Has("steps")) {
    // The left side repeats the right half a cycle later, and the trunk is mirrored: one written step makes two.
    Tracks both;
    for (auto& [name, keys] : _tracks) {
      bool right = name.ends_with('R'), left = name.ends_with('L');
      std::string other = right ? MirroredName(name) : left ? name.substr(0, name.size() - 1) + 'R' : name;
      for (auto& key : keys) {
        // Hands and feet share one right-sided notation, so their values are copied unchanged. A
        // mirrored rotation keeps its x angle and flips y and z, while the shift in "move" is
        // mirrored as a vector.
        bool turn = !right && !left && name != "move";
        Vector3 value = right || left ? key.Value
                        : turn        ? Vector3(key.Value.x, -key.Value.y, -key.Value.z)
                                      : Mirrored(key.Value);
        both[name].push_back(key);
        // The time wraps round: in a clip of length 1, handR at 0.2 gives handL at 0.7, and 0.7
        // gives 0.2. That breaks the order of the keys, hence the sort below.
        both[other].push_back({std::fmod(key.Time + length / 2, length), value});
      }
    }
    for (auto& [name, keys] : both)
      std::sort(keys.begin(), keys.end(), [](auto& a, auto& b) { return a.Time < b.Time; });
    _tracks = std::move(both);
  }
  if (_current->Has("loop"))
    for (auto& [name, keys] : _tracks) {
      // One more key before and after, from the neighbouring cycles, makes the seam smooth.
      if (keys.back().Time >= length - 1e-4f) keys.pop_back();
      if (keys.empty()) continue;
      // Copies, because the insertion moves the keys. With length 1, keys at 0, 0.25 and 0.75
      // become -0.25, 0, 0.25, 0.75, 1 and 1.25. Sample flattens the curve at the outermost keys,
      // and these now lie outside the clip. A lone key is its own second, which is not added
      // twice.
      Key before = keys.back(), first = keys.front(), second = keys.size() > 1 ? keys[1] : first;
      before.Time -= length;
      first.Time += length;
      second.Time += length;
      keys.insert(keys.begin(), before);
      keys.push_back(first);
      if (second.Time > first.Time) keys.push_back(second);
    }
  // Both ends get a frame: one second makes 25 frames, 1/24 apart. At least two keep the division
  // below from dividing by zero.
  int frames = std::max(2, static_cast<int>(std::lround(length * FramesPerSecond)) + 1);
  for (int i = 0; i < frames; i++) {
    float time = length * static_cast<float>(i) / static_cast<float>(frames - 1);
    Values values;
    for (auto& [name, keys] : _tracks)
      if (!keys.empty()) values[name] = Sample(keys, time);
    clip.Frames.push_back(Solve(values));
  }
  std::erase_if(_clips, [&](auto& other) { return other.Name == clip.Name; });  // a later clip replaces it
  _clips.push_back(std::move(clip));
  _tracks.clear();
  // Without an open clip, the next call to Finish does nothing.
  _current.reset();
}

// Cubic Hermite interpolation between the two keys around a time. The keys must be sorted and not
// empty; outside their range the end values hold.
Vector3 Animator::Sample(const std::vector<Key>& keys, float time) const {
  if (time <= keys.front().Time) return keys.front().Value;
  if (time >= keys.back().Time) return keys.back().Value;
  // The search needs no bounds check, since the time lies before the last key here.
  size_t next = 1;
  while (keys[next].Time < time) next++;
  const Key &a = keys[next - 1], &b = keys[next];
  float span = b.Time - a.Time, share = (time - a.Time) / span;
  Vector3 result;
  for (int i = 0; i < 3; i++) {
    // Curves that never overshoot a key: a held pose stays still, and a swing ends where it is meant to.
    auto slope = [&](size_t at) {
      if (at == 0 || at + 1 == keys.size()) return 0.0f;
      float in = (keys[at].Value[i] - keys[at - 1].Value[i]) / (keys[at].Time - keys[at - 1].Time);
      float out = (keys[at + 1].Value[i] - keys[at].Value[i]) / (keys[at + 1].Time - keys[at].Time);
      // The harmonic mean leans to the gentler side: slopes 1 and 3 give 1.5. At a peak, a valley
      // or a level stretch the slope is 0, which also avoids dividing by zero.
      return in * out <= 0 ? 0.0f : 2 * in * out / (in + out);
    };
    float s2 = share * share, s3 = s2 * share;
    result[i] = (2 * s3 - 3 * s2 + 1) * a.Value[i] + (s3 - 2 * s2 + share) * span * slope(next - 1) +
                (3 * s2 - 2 * s3) * b.Value[i] + (s3 - s2) * span * slope(next);
  }
  return result;
}

Pose Animator::Solve(const Values& values) const {
  auto& bones = _skeleton->Bones();
  Pose pose;
  float leg = 1;
  // A limb with no frame bone stands on the ground. Its length at rest is the unit for "move".
  for (auto& limb : _skeleton->Limbs())
    if (limb.Frame < 0) leg = glm::distance(bones[limb.Upper].Position, bones[limb.End].Position);
  if (auto move = values.find("move"); move != values.end()) pose.Move = move->second * leg;
  for (auto& bone : bones) {
    auto turn = values.find(bone.Name);
    pose.Turns.push_back(turn == values.end() ? NoRotation : FromEuler(turn->second));
  }
  std::vector<Quaternion> world;
  std::vector<Vector3> places;
  for (auto& limb : _skeleton->Limbs()) {
    // Placed anew for each limb, so that a limb sees the turns already solved for the ones before
    // it.
    PlaceBones(*_skeleton, pose, world, places);
    Reach(limb, values, world, places);
    // Reach works in model space, but a pose stores rotations relative to the parent. The limb's
    // bones therefore need parents.
    auto local = [&](int bone) { return glm::inverse(world[bones[bone].Parent]) * world[bone]; };
    pose.Turns[limb.Upper] = local(limb.Upper);
    pose.Turns[limb.Lower] = local(limb.Lower);
    pose.Turns[limb.End] = local(limb.End);
  }
  return pose;
}

void Animator::Reach(const Limb& limb, const Values& values, std::vector<Quaternion>& world,
                     const std::vector<Vector3>& places) const {
  auto& bones = _skeleton->Bones();
  bool left = limb.Name.ends_with('L'), ground = limb.Frame < 0;
  std::string side(1, limb.Name.back());
  // Targets are written for the right side: x leads away from the body.
  auto value = [&](const std::string& name) -> std::optional<Vector3> {
    auto found = values.find(name);
    if (found == values.end()) return {};
    return left ? Mirrored(found->second) : found->second;
  };
  auto target = value(limb.Name);
  // A hand without a target keeps the rotations from the tracks. A foot goes on, and is held at
  // its resting place while the body moves.
  if (!target && !ground) return;

  Vector3 restUpper = bones[limb.Lower].Position - bones[limb.Upper].Position;
  Vector3 restLower = bones[limb.End].Position - bones[limb.Lower].Position;
  float a = glm::length(restUpper), b = glm::length(restLower);
  Quaternion frame = ground ? NoRotation : world[limb.Frame];
  Vector3 start = places[limb.Upper];
  // Feet aim at a point in model space, offset from their rest position. Hands aim relative to the
  // upper joint, in the directions of the frame bone.
  Vector3 goal =
      ground ? bones[limb.End].Position + target.value_or(Vector3(0)) * (a + b) : start + frame * (*target * (a + b));
  Vector3 way = goal - start;
  // Keeps the triangle of the two bones solvable and never quite straight: lengths 0.3 and 0.25
  // allow 0.06 to about 0.549.
  float distance = glm::clamp(glm::length(way), std::abs(a - b) + 0.01f, (a + b) * 0.999f);
  // The tiny offset gives a direction even if the goal lies on the upper joint.
  way = glm::normalize(way + Vector3(0, -1e-6f, 0));

  Vector3 bend = frame * value("bend" + side).value_or(limb.Bend);
  // The part of the bend direction at right angles to the limb; the elbow or knee moves that way.
  Vector3 out = glm::normalize(bend - way * glm::dot(bend, way) + Vector3(1e-6f));
  // The law of cosines gives how far along the line to the goal the middle joint lies. With both
  // bones 0.3 and a distance of 0.4, it is 0.2 along and about 0.224 out.
  float along = (a * a - b * b + distance * distance) / (2 * distance);
  Vector3 joint = way * along + out * std::sqrt(std::max(a * a - along * along, 0.0f));
  Vector3 restWay = bones[limb.End].Position - bones[limb.Upper].Position;
  // The hinge axis, at rest and now. It fixes the twist of both bones around their length.
  Vector3 restSide = glm::cross(restWay, limb.Bend), newSide = glm::cross(way, out);
  world[limb.Upper] = Align(restUpper, restSide, joint, newSide);
  world[limb.Lower] = Align(restLower, restSide, way * distance - joint, newSide);

  if (ground) {
    // Set in model space, so the foot does not inherit the tilt of the shin.
    Vector3 toe = value("toe" + side).value_or(Vector3(0));
    world[limb.End] = FromEuler(left ? -toe : toe);  // mirroring keeps x, which "value" has negated
  } else if (auto aim = value("aim" + side)) {
    // The hand's z axis points along the aim, and the forearm settles its roll.
    world[limb.End] = Align(Vector3(0, 0, 1), restLower, frame * *aim, way * distance - joint);
  } else {
    world[limb.End] = world[limb.Lower];
  }
}

Pose Animator::Find(std::string_view name, float share) const {
  for (auto& clip : _clips)
    if (clip.Name == name)
      return clip.Frames[static_cast<size_t>(std::lround(share * static_cast<float>(clip.Frames.size() - 1)))];
  Pose pose;
  pose.Turns.resize(_skeleton->Bones().size(), NoRotation);
  return pose;
}

void PlaceBones(const Skeleton& skeleton, const Pose& pose, std::vector<Quaternion>& turns,
                std::vector<Vector3>& places) {
  auto& bones = skeleton.Bones();
  turns.assign(bones.size(), NoRotation);
  places.assign(bones.size(), Vector3(0));
  // A single pass suffices because parents must come before their children in the list. Bone
  // positions are model-space rest positions, so the offset from the parent is their difference.
  for (size_t i = 0; i < bones.size(); i++) {
    int parent = bones[i].Parent;
    if (parent < 0) {
      turns[i] = pose.Turns[i];
      places[i] = bones[i].Position + pose.Move;
    } else {
      turns[i] = turns[parent] * pose.Turns[i];
      places[i] = places[parent] + turns[parent] * (bones[i].Position - bones[parent].Position);
    }
  }
}

Mesh Posed(const Mesh& mesh, const Skeleton& skeleton, const Pose& pose) {
  std::vector<Quaternion> turns;
  std::vector<Vector3> places;
  PlaceBones(skeleton, pose, turns, places);
  Mesh posed = mesh;
  for (auto& vertex : posed.Vertices) {
    Vector3 position(0), normal(0);
    // Linear blend skinning: each bone carries the vertex along from its rest position, and the
    // weights mix the results. They should add up to 1. All four bone indices must be valid, even
    // at weight 0.
    for (int i = 0; i < 4; i++) {
      int bone = vertex.Bones[i];
      position +=
          vertex.Weights[i] * (places[bone] + turns[bone] * (vertex.Position - skeleton.Bones()[bone].Position));
      normal += vertex.Weights[i] * (turns[bone] * vertex.Normal);
    }
    vertex.Position = position;
    // Mixing rotated normals shortens them.
    vertex.Normal = glm::normalize(normal);
  }
  return posed;
}

}  // namespace Art
