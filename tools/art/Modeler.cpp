/*
 * Turns the lines of a model's source into meshes with colours and bone weights. Build walks the
 * lines in order: a flesh or tube line opens a group, the shapes or rings after it collect in
 * members, and Finish makes a mesh of them at the next line of another kind. Other parts are made
 * at once. Everything goes into the last mesh of the model, and marks, leaves and paint work on
 * what it holds so far, so the order of lines matters. Growth, scale and stance are applied at the
 * end of Build.
 */
#include "Modeler.h"

#include "Chance.h"
#include "RayTree.h"

#include <glm/gtc/constants.hpp>
#include <numeric>

namespace Art {

namespace {

/// The outline of a mark: as written, or an ellipse of the size that is given in its place.
std::vector<glm::vec2> OutlineOf(const Line& line) {
  std::vector<glm::vec2> outline;
  auto numbers = line.Numbers("outline"), size = line.Numbers("size");
  for (size_t i = 0; i + 1 < numbers.size(); i += 2) outline.emplace_back(numbers[i], numbers[i + 1]);
  if (!outline.empty()) return outline;
  if (size.empty()) line.Fail("needs a size or an outline");
  auto sides = static_cast<int>(line.Number("sides", 10));
  for (int i = 0; i < sides; i++) {
    // The half step puts a flat edge rather than a corner at angle zero: 4 sides start at 45
    // degrees and give an upright rectangle. The sizes are radii, and a single one serves both
    // axes.
    float angle = 2 * glm::pi<float>() * (static_cast<float>(i) + 0.5f) / static_cast<float>(sides);
    outline.emplace_back(std::cos(angle) * size[0], std::sin(angle) * size.back());
  }
  return outline;
}

}  // namespace

Mesh Model::Whole() const {
  Mesh whole;
  for (auto& mesh : Meshes) whole.Append(mesh);
  return whole;
}

Modeler::Modeler(const Palette& palette, std::shared_ptr<const Skeleton> skeleton)
    : _palette(palette), _skeleton(std::move(skeleton)) {}

Model Modeler::Build(const std::vector<Line>& lines) {
  Quaternion stand(1, 0, 0, 0);
  for (auto& line : lines) {
    const std::string& command = line.Command();
    // Shapes and rings belong to the open group, so they must skip the Finish below, which would
    // close it.
    if (command == "ball" || command == "cone" || command == "box" || command == "along") {
      AddShape(line);
      continue;
    }
    if (command == "ring") {
      AddRing(line);
      continue;
    }
    Finish();
    if (command == "skeleton" || command == "motion" || command == "icon" || command == "animator") continue;
    if (command == "agent") {
      _model.AgentRadius = line.Number(1);
      continue;
    }
    if (command == "stand") {
      stand = FromEuler(line.Triple("turn", Vector3(0)));
      continue;
    }
    if (command == "mesh") {
      _model.Meshes.emplace_back().Name = line.Word(1);
      _model.Meshes.back().Pivot = line.Triple("at", Vector3(0));
      continue;
    }
    // Parts that come before any mesh line still need a mesh to go into.
    if (_model.Meshes.empty()) _model.Meshes.emplace_back().Name = "Body";
    if (command == "flesh" || command == "tube") {
      _group = line;
      _groupBone = BoneOf(line);
      _sided = false;
      _flesh = {};
      _rings.clear();
    } else if (command == "mark") {
      AddMark(line);
    } else if (command == "leaves") {
      AddLeaves(line);
    } else if (command == "paint") {
      Paint(line);
    } else {
      AddSolid(line);
    }
  }
  Finish();
  if (_skeleton) {
    // Parts were placed around the unscaled bones. The model gets the scaled skeleton, and the
    // vertices have to follow it here.
    _model.Bones = std::make_shared<Skeleton>(_skeleton->Scaled());
    for (auto& mesh : _model.Meshes)
      for (auto& vertex : mesh.Vertices) {
        Vector3 grown(0);
        for (size_t i = 0; i < vertex.Bones.size(); i++) {
          const Bone& bone = _skeleton->Bones()[vertex.Bones[i]];
          // Grows the vertex away from the start of each bone and blends the results by weight.
          // With a bone at height 1 that grows by 2, a vertex at 1.1 moves to 1.2 before the
          // overall scale.
          grown += vertex.Weights[i] * (bone.Position + (vertex.Position - bone.Position) * bone.Grow);
        }
        vertex.Position = grown * _skeleton->Scale();
      }
  }
  for (auto& mesh : _model.Meshes)
    for (auto& vertex : mesh.Vertices) {
      vertex.Position = stand * vertex.Position;
      vertex.Normal = stand * vertex.Normal;
    }
  // Moves the model out, so one Modeler serves one Build.
  return std::move(_model);
}

int Modeler::BoneOf(const Line& line) const {
  if (!_skeleton) return 0;
  // A second word that names no bone isn't an error here: the search gives a negative number and
  // the fallback below applies.
  if (line.Words().size() > 1)
    if (int bone = _skeleton->Find(line.Word(1)); bone >= 0) return bone;
  return _group ? _groupBone : 0;
}

Vector3 Modeler::PlaceOf(int bone) const { return _skeleton ? _skeleton->Bones()[bone].Position : Vector3(0); }

void Modeler::AddShape(const Line& line) {
  if (!_group || !_group->Is("flesh")) line.Fail("stands outside of any flesh");
  Shape shape;
  shape.Bone = BoneOf(line);
  // One shape on a bone with a counterpart on the other side is enough for Finish to mirror the
  // whole group.
  _sided |= _skeleton && _skeleton->Mirrored(shape.Bone) != shape.Bone;
  Vector3 place = PlaceOf(shape.Bone);
  shape.Start = place + line.Triple("at", Vector3(0));
  if (line.Is("ball") || line.Is("box")) shape.Size = line.Triple("size", Vector3(0.1f));
  shape.Turn = FromEuler(line.Triple("turn", Vector3(0)));
  // Rounding follows the thinnest side unless it is given: a box of 0.1, 0.2, 0.3 gets 0.04.
  shape.Round = line.Number("round", std::min({shape.Size.x, shape.Size.y, shape.Size.z}) * 0.4f);
  shape.Blend = line.Number("blend", _group->Number("blend", 0.03f));
  shape.Carve = line.Has("carve");
  if (line.Is("box")) shape.Type = Shape::Box;
  if (line.Is("cone") || line.Is("along")) {
    shape.Type = Shape::Cone;
    auto radii = line.Numbers("size");
    if (radii.empty()) line.Fail("needs a size");
    // A cone keeps its radii at start and end in x and y; a single number makes both ends equal.
    shape.Size = Vector3(radii[0], radii.size() > 1 ? radii[1] : radii[0], 0);
    shape.End = place + line.Triple("to", Vector3(0));
    if (line.Is("along")) {
      const Bone& bone = Needed(_skeleton, line).Bones()[shape.Bone];
      auto part = line.Numbers("part");
      if (part.size() < 2) part = {0, 1};
      // Replaces the start and end from above by fractions of the bone's length: part 0.25 0.75
      // covers its middle half, and without a part it is covered whole.
      shape.Start = glm::mix(bone.Position, bone.End, part[0]) + line.Triple("off", Vector3(0));
      shape.End = glm::mix(bone.Position, bone.End, part[1]) + line.Triple("off", Vector3(0));
    }
  }
  _flesh.Shapes.push_back(shape);
  if (!line.Has("both")) return;
  // The twin joins the same flesh before that is built, unlike the finished copy that Finish adds.
  shape.Start = Mirrored(shape.Start);
  shape.End = Mirrored(shape.End);
  // Mirroring left to right keeps a rotation around x and reverses those around y and z.
  shape.Turn = Quaternion(shape.Turn.w, shape.Turn.x, -shape.Turn.y, -shape.Turn.z);
  if (_skeleton) shape.Bone = _skeleton->Mirrored(shape.Bone);
  _flesh.Shapes.push_back(shape);
}

void Modeler::AddRing(const Line& line) {
  if (!_group || !_group->Is("tube")) line.Fail("stands outside of any tube");
  Ring ring;
  int bone = BoneOf(line);
  _sided |= _skeleton && _skeleton->Mirrored(bone) != bone;
  ring.Centre = PlaceOf(bone) + line.Triple("at", Vector3(0));
  auto size = line.Numbers("size");
  if (size.empty()) line.Fail("needs a size");
  ring.Size = {size[0], size.size() > 1 ? size[1] : size[0]};
  ring.Turn = FromEuler(line.Triple("turn", Vector3(0)));
  ring.Bones[0] = static_cast<uint8_t>(bone);
  if (line.Has("with")) {
    ring.Bones[1] = static_cast<uint8_t>(Needed(_skeleton, line).Find(line.Text("with", ""), line));
    ring.Weights[1] = line.Number("share", 0.5f);
    // The two weights must add up to 1: a share of 0.3 leaves 0.7 to the ring's own bone.
    ring.Weights[0] = 1 - ring.Weights[1];
  }
  ring.Tint = _palette.Find(line.Text("color", _group->Text("color", "white")), line);
  _rings.push_back(ring);
}

void Modeler::Finish() {
  if (!_group) return;
  Line line = *_group;
  Mesh mesh;
  if (line.Is("flesh")) {
    if (_flesh.Shapes.empty()) line.Fail("has no shapes");
    _flesh.Tint = _palette.Find(line.Text("color", "white"), line);
    _flesh.Triangles = static_cast<size_t>(line.Number("tris", 200));
    _flesh.Sharp = line.Has("sharp");
    _flesh.Softness = line.Number("soft", 0.06f);
    _flesh.Cell = line.Number("cell", 0.018f);
    mesh = _flesh.Build();
  } else {
    if (_rings.size() < 2) line.Fail("needs two rings");
    mesh = MakeTube(_rings, static_cast<int>(line.Number("sides", 10)), line.Number("square", 0), line.Has("open"));
    // Only a tube that no ring hangs on one side spans both. This comes before ComputeNormals,
    // which keeps vertices with different bones apart.
    if (!_sided) ShareSides(mesh);
    mesh.ComputeNormals(line.Number("crease", 50));
  }
  for (auto& vertex : mesh.Vertices) vertex.Glow = line.Number("glow", 0);
  _model.Meshes.back().Append(mesh);
  // A group on one side gets its twin unless the line says single; one in the middle gets it only
  // on request.
  if ((_sided && !line.Has("single")) || line.Has("both")) AddMirrored(mesh);
  _group.reset();
}

void Modeler::ShareSides(Mesh& mesh) const {
  // A skirt follows the thigh of either side, and neither of them in its middle.
  if (!_skeleton) return;
  for (auto& vertex : mesh.Vertices) {
    int other = _skeleton->Mirrored(vertex.Bones[1]);
    if (vertex.Weights[1] == 0 || other == vertex.Bones[1]) continue;
    // The ring names the bone of the side where x is positive; vertices on the other side take its
    // counterpart.
    if (vertex.Position.x < 0) vertex.Bones[1] = static_cast<uint8_t>(other);
    // Fades the second bone out towards the middle, within 0.08 of it. At x = 0.04 a weight of 0.5
    // becomes 0.25, and the first bone takes the other 0.75.
    vertex.Weights[1] *= std::min(std::abs(vertex.Position.x) / 0.08f, 1.0f);
    vertex.Weights[0] = 1 - vertex.Weights[1];
  }
}

void Modeler::AddSolid(const Line& line) {
  Mesh mesh;
  int sides = static_cast<int>(line.Number("sides", 8));
  if (line.Is("block")) {
    auto taper = line.Numbers("taper");
    if (taper.empty()) taper = {1};
    mesh = MakeBlock(line.Triple("size", Vector3(0.1f)) / 2.0f, line.Number("bevel", 0), {taper[0], taper.back()});
  } else if (line.Is("orb")) {
    mesh = MakeBall(line.Triple("size", Vector3(0.1f)), sides);
  } else if (line.Is("lathe")) {
    mesh = MakeLathe(line.Numbers("profile"), sides, line.Has("open"));
  } else if (line.Is("plate")) {
    mesh = MakePlate(line.Numbers("outline"), line.Number("thick", 0.02f), line.Number("bevel", 0));
  } else if (line.Is("blades")) {
    mesh = MakeBlades(line.Numbers("feet"), line.Numbers("tips"));
  } else {
    line.Fail("unknown in a model");
  }
  // At 180 degrees nearly all faces that meet count as smooth, which an orb needs; other solids
  // keep edges sharper than 40 degrees.
  mesh.ComputeNormals(line.Number("crease", line.Is("orb") ? 180 : 40));
  Add(std::move(mesh), line, BoneOf(line));
}

void Modeler::Add(Mesh mesh, const Line& line, int bone) {
  Quaternion turn = FromEuler(line.Triple("turn", Vector3(0)));
  Vector3 bonePlace = PlaceOf(bone), place = line.Triple("at", Vector3(0)), centre = line.Triple("about", Vector3(0));
  Vector3 step = line.Triple("step", Vector3(0)), spin = line.Triple("spin", Vector3(0));
  LinearColor tint = _palette.Find(line.Text("color", "white"), line);
  // Repeats a part in rows or rings: each copy is moved by a step and rotated a little more. Further rows are staggered
  // like bricks.
  int length = static_cast<int>(line.Number("times", 1)), rows = static_cast<int>(line.Number("rows", 1));
  Vector3 climb = line.Triple("climb", Vector3(0));
  Mesh all;
  for (int i = 0; i < length * rows; i++) {
    float row = static_cast<float>(i / length), count = static_cast<float>(i % length);
    Quaternion around = FromEuler(spin * count);
    // With several rows, odd ones shift forwards and even ones back by 0.17 of a step. With times
    // 3 and rows 2, copy 4 is the second of the second row and moves by one climb and 1.17 steps.
    Vector3 offset = climb * row + step * (count + (rows == 1 ? 0 : i / length % 2 ? 0.17f : -0.17f));
    // Scatters the copies over 13 shades from 1 - vary to 1 + vary, the same in every build. With
    // vary 0.1 the first copy gets 0.9 and the second about 0.93.
    float shade = 1 + line.Number("vary", 0) * (static_cast<float>(i * 7919 % 13) / 6 - 1);
    Mesh copy = mesh;
    for (auto& vertex : copy.Vertices) {
      // The order matters: the part turns around its own origin, moves to its place, spins around
      // the "about" point, and only then shifts by the bone and the step, so that steps keep their
      // direction however far the copy has spun.
      vertex.Position = bonePlace + centre + around * (turn * vertex.Position + place - centre) + offset;
      vertex.Normal = around * turn * vertex.Normal;
      vertex.Tint = tint * shade;
      vertex.Glow = line.Number("glow", 0);
      vertex.Bones[0] = static_cast<uint8_t>(bone);
    }
    all.Append(copy);
  }
  _model.Meshes.back().Append(all);
  bool sided = _skeleton && _skeleton->Mirrored(bone) != bone;
  if (line.Has("both") || (sided && !line.Has("single"))) AddMirrored(all);
}

void Modeler::AddMirrored(const Mesh& mesh) {
  Mesh other = mesh;
  for (auto& vertex : other.Vertices) {
    vertex.Position = Mirrored(vertex.Position);
    vertex.Normal = Mirrored(vertex.Normal);
    if (_skeleton)
      for (auto& bone : vertex.Bones) bone = static_cast<uint8_t>(_skeleton->Mirrored(bone));
  }
  // Mirroring reverses the order of corners, which would turn the faces inside out; swapping two
  // of them restores it.
  for (size_t i = 0; i < other.Triangles.size(); i += 3) std::swap(other.Triangles[i + 1], other.Triangles[i + 2]);
  _model.Meshes.back().Append(other);
}

void Modeler::AddMark(const Line& line) {
  // Its outline is projected onto whatever the mesh has so far: eyes, brows, emblems lie on the surface.
  Vector3 place = PlaceOf(BoneOf(line)) + line.Triple("at", Vector3(0));
  Quaternion turn = FromEuler(line.Triple("turn", Vector3(0)));
  RayTree surface(_model.Meshes.back());
  Mesh mark;
  Vector3 toward = turn * Vector3(0, 0, -1);  // a mark without a rotation sits on the front
  auto add = [&](glm::vec2 point) {
    // Starts half a unit in front of the mark's plane, so that the place may lie somewhat below
    // the surface and the ray still meets it from outside.
    Vector3 from = place + turn * Vector3(point, 0) - toward * 0.5f;
    auto hit = surface.Cast(from, toward, 2);
    if (!hit) line.Fail("hangs over the edge of the surface");
    Vertex vertex = surface.Surface(*hit);
    // Lifts the mark off the skin, since faces at the same depth would flicker through each other.
    // The remaining values come from the surface, so that the mark is lit and moves with it.
    vertex.Position += vertex.Normal * line.Number("lift", 0.003f);
    vertex.Tint = _palette.Find(line.Text("color", "white"), line);
    vertex.Glow = line.Number("glow", 0);
    mark.Vertices.push_back(vertex);
  };
  std::vector<glm::vec2> outline = OutlineOf(line);
  auto count = static_cast<uint32_t>(outline.size());
  // The triangles fan out from this average, so it should have a free line to each point of the
  // outline.
  glm::vec2 centre = std::accumulate(outline.begin(), outline.end(), glm::vec2(0)) / static_cast<float>(count);
  // Large marks need rings between their middle and their rim to follow the surface.
  auto rings = static_cast<uint32_t>(line.Number("rings", 1));
  // The centre is vertex 0, and point i of a ring is vertex 1 + (ring - 1) * count + i: with 10
  // points the second ring starts at 11. The triangles below rely on this order.
  add(centre);
  for (uint32_t ring = 1; ring <= rings; ring++)
    for (glm::vec2 point : outline) add(glm::mix(centre, point, static_cast<float>(ring) / static_cast<float>(rings)));
  auto triangle = [&](uint32_t a, uint32_t b, uint32_t c) {
    Vector3 normal = glm::cross(mark.Vertices[b].Position - mark.Vertices[a].Position,
                                mark.Vertices[c].Position - mark.Vertices[a].Position);
    // Outlines may run either way round, so each triangle is turned to face against the ray.
    if (glm::dot(normal, toward) > 0) std::swap(b, c);
    mark.Triangles.insert(mark.Triangles.end(), {a, b, c});
  };
  for (uint32_t i = 0; i < count; i++) {
    uint32_t next = (i + 1) % count;
    triangle(0, 1 + i, 1 + next);
    for (uint32_t ring = 1; ring < rings; ring++) {
      uint32_t inner = 1 + (ring - 1) * count, outer = inner + count;
      triangle(inner + i, outer + i, outer + next);
      triangle(inner + i, outer + next, inner + next);
    }
  }
  _model.Meshes.back().Append(mark);
  if (line.Has("both")) AddMirrored(mark);
}

void Modeler::AddLeaves(const Line& line) {
  // They sit on every triangle that is soft enough to bear them, more on larger ones, and take its colour and light.
  Mesh& mesh = _model.Meshes.back();
  float size = line.Number("size", 0.2f), vary = line.Number("vary", 0.15f);
  float left = 0;  // share of a leaf that the last triangle had no room for
  // Kept apart until the end: growing the mesh inside the loop would put leaves on leaves and
  // invalidate the pointers to its corners.
  Mesh leaves;
  for (size_t i = 0; i < mesh.Triangles.size(); i += 3) {
    std::array<const Vertex*, 3> corners;
    for (size_t corner = 0; corner < 3; corner++) corners[corner] = &mesh.Vertices[mesh.Triangles[i + corner]];
    // Half the length of the normal is the area, and dense is the number of leaves per unit of it.
    // The remainder carries over: triangles worth 0.3 leaves each bear the first one on the
    // fourth, with 0.2 left.
    left += glm::length(mesh.FaceNormal(i / 3)) / 2 * line.Number("dense", 10);
    for (; left >= 1; left--) {
      auto chance = [&, seed = static_cast<int>(leaves.Vertices.size())](int what) { return Chance(seed, what); };
      float u = chance(0), v = chance(1);
      // Folds points of the other half of the parallelogram back into the triangle: 0.8 and 0.7
      // become 0.2 and 0.3.
      if (u + v > 1) u = 1 - u, v = 1 - v;
      auto blend = [&](auto member) {
        return corners[0]->*member * (1 - u - v) + corners[1]->*member * u + corners[2]->*member * v;
      };
      Vector3 normal = Normalize(blend(&Vertex::Normal)), place = blend(&Vertex::Position);
      // A little more upright than the skin below it, with its tip hanging or standing out.
      Quaternion turn = LookRotation(normal + Vector3(chance(2), chance(3), chance(4)) * 1.2f - 0.6f) *
                        FromEuler({0, 0, chance(5) * 360});
      float length = size * glm::mix(0.7f, 1.3f, chance(6));
      auto first = static_cast<uint32_t>(leaves.Vertices.size());
      for (glm::vec2 corner : {glm::vec2(0, -0.5f), {0.32f, 0.05f}, {0, 0.5f}, {-0.32f, 0.05f}}) {
        // All four corners take bones and weights from the same vertex, so a leaf moves without
        // being distorted.
        Vertex vertex = *corners[0];
        vertex.Position = place + normal * (length * 0.15f) + turn * Vector3(corner * length, 0);
        // Uses the normal of the skin rather than of the tilted leaf, so that the foliage is
        // shaded as one body.
        vertex.Normal = normal;
        vertex.Tint = blend(&Vertex::Tint) * (1 + vary * (chance(7) * 2 - 1));
        leaves.Vertices.push_back(vertex);
      }
      for (uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) leaves.Triangles.push_back(first + corner);
    }
  }
  // Must come after the loop, which blends the leaves' colour from these tints, and before the
  // leaves are appended, or they would darken too.
  for (auto& vertex : mesh.Vertices) vertex.Tint *= 0.6f;  // it is dark between them
  mesh.Append(leaves);
}

void Modeler::Paint(const Line& line) {
  LinearColor tint = _palette.Find(line.Text("color", "white"), line);
  Vector3 centre = PlaceOf(BoneOf(line)) + line.Triple("at", Vector3(0)), size = line.Triple("size", Vector3(0.1f));
  float strength = line.Number("strength", 1);
  // Reaches only the vertices that the mesh has so far; parts described later keep their own
  // colour.
  for (auto& vertex : _model.Meshes.back().Vertices)
    for (Vector3 at : {centre, Mirrored(centre)}) {
      // Measured in units of the size, so the spot is an ellipsoid. It has full strength up to
      // half its radius and none at the rim: with a size of 0.1, a vertex 0.075 away gets half the
      // strength.
      float distance = glm::length((vertex.Position - at) / size);
      vertex.Tint = glm::mix(vertex.Tint, tint, strength * (1 - glm::smoothstep(0.5f, 1.0f, distance)));
      if (!line.Has("both")) break;
    }
}

}  // namespace Art
