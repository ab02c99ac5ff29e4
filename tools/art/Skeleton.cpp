/*
 * Reads the bones, attach points and limbs of a body from source lines, and adds an L twin for
 * each name that ends in R. Lines refer to bones by name but the result stores indexes, so a bone
 * has to stand above all lines that use it. An End of zero means "not set" while reading: the
 * first child fills it, and the constructor gives the rest their own start.
 */
#include "Skeleton.h"

namespace Art {

std::string MirroredName(std::string name) {
  // Other names stay as they are, so both arms can hang on the same unpaired bone.
  if (name.ends_with('R')) name.back() = 'L';
  return name;
}

Vector3 Mirrored(Vector3 vector) { return {-vector.x, vector.y, vector.z}; }

Skeleton::Skeleton(const std::vector<Line>& lines) {
  for (auto& line : lines) {
    if (line.Is("bone") || line.Is("point")) {
      AddBone(line, false);
      if (line.Word(1).ends_with('R')) AddBone(line, true);
    } else if (line.Is("limb")) {
      AddLimb(line, false);
      if (line.Word(1).ends_with('R')) AddLimb(line, true);
    } else if (line.Is("scale")) {
      _scale = line.Number(1);
    } else if (line.Is("body")) {
      _body = {line.Number("radius", _body.x), line.Number("height", _body.y)};
    } else {
      line.Fail("unknown in a skeleton");
    }
  }
  for (auto& bone : _bones)
    if (bone.End == Vector3(0)) bone.End = bone.Position;
}

void Skeleton::AddBone(const Line& line, bool mirror) {
  Bone bone;
  bone.Name = mirror ? MirroredName(line.Word(1)) : line.Word(1);
  if (Find(bone.Name) >= 0) line.Fail("the name is taken");
  std::string parent = line.Text("in", "");
  if (!parent.empty()) {
    bone.Parent = mirror ? Find(MirroredName(parent)) : Find(parent);
    if (bone.Parent < 0) line.Fail(parent + " is no bone yet");
  }
  bone.Point = line.Is("point");
  bone.Position = line.Triple("at", Vector3(0));
  bone.End = line.Triple("end", Vector3(0));
  bone.Grow = line.Number("grow", 1);
  bone.Turn = FromEuler(line.Triple("turn", Vector3(0)));
  if (mirror) {
    bone.Position = Art::Mirrored(bone.Position);
    bone.End = Art::Mirrored(bone.End);
    // A reflection in x keeps turns about x and reverses those about y and z.
    bone.Turn = Quaternion(bone.Turn.w, bone.Turn.x, -bone.Turn.y, -bone.Turn.z);
  }
  if (line.Has("grip")) {
    // What is held stands across the fist, and its far side points on along the arm.
    const Bone& arm = _bones[Find(mirror ? MirroredName(line.Text("grip", "")) : line.Text("grip", ""), line)];
    // The arm must not run along z, or the cross product is zero and has no direction.
    Vector3 up(0, 0, 1), side = glm::normalize(glm::cross(up, arm.End - arm.Position));
    bone.Turn = glm::quat_cast(glm::mat3(side, up, glm::cross(side, up)));
  }
  // Only the first child that is a bone sets the end; an explicit "end" or an earlier child has
  // already made it nonzero.
  if (bone.Parent >= 0 && !bone.Point && _bones[bone.Parent].End == Vector3(0)) _bones[bone.Parent].End = bone.Position;
  if (bone.Point && bone.Parent >= 0) {
    const Bone& parent = _bones[bone.Parent];
    // Moves the point away from the parent's start as the parent grows: with the parent at 1, a
    // point at 1.1 and a grow of 2, it ends up at 1.2.
    bone.Position = parent.Position + (bone.Position - parent.Position) * parent.Grow;
  }
  _bones.push_back(std::move(bone));
}

void Skeleton::AddLimb(const Line& line, bool mirror) {
  auto bone = [&](const std::string& name) { return Find(mirror ? MirroredName(name) : name, line); };
  Limb limb;
  limb.Name = mirror ? MirroredName(line.Word(1)) : line.Word(1);
  limb.Upper = bone(line.Word(2));
  limb.Lower = bone(line.Word(3));
  limb.End = bone(line.Word(4));
  if (line.Has("in")) limb.Frame = Find(line.Text("in", ""), line);
  limb.Bend = line.Triple("bend", Vector3(0, 0, 1));
  if (mirror) limb.Bend = Art::Mirrored(limb.Bend);
  _limbs.push_back(limb);
}

Skeleton Skeleton::Scaled() const {
  // The copy keeps _scale, so scaling it again would apply the factor twice.
  Skeleton scaled = *this;
  for (auto& bone : scaled._bones) {
    bone.Position *= _scale;
    bone.End *= _scale;
  }
  return scaled;
}

int Skeleton::Find(std::string_view name) const {
  for (size_t i = 0; i < _bones.size(); i++)
    if (_bones[i].Name == name) return static_cast<int>(i);
  return -1;
}

int Skeleton::Find(std::string_view name, const Line& line) const {
  int bone = Find(name);
  if (bone < 0) line.Fail(fmt::format("no bone \"{}\"", name));
  return bone;
}

// The search goes from R to L only; a bone whose name ends in L returns itself.
int Skeleton::Mirrored(int bone) const {
  int other = Find(MirroredName(_bones[bone].Name));
  return other < 0 ? bone : other;
}

const Skeleton& Needed(const std::shared_ptr<const Skeleton>& skeleton, const Line& line) {
  if (!skeleton) line.Fail("needs a skeleton");
  return *skeleton;
}

}  // namespace Art
