/*
 * Assembles figures from source files, choosing the reader by the file's ending. A model is built
 * from its lines and then gets its shading baked; a look reads several models and joins their
 * meshes on the skeleton of the first one that has bones.
 */
#include "Figures.h"

#include "Landscape.h"
#include "Shading.h"

namespace Art {

namespace {

/// Level ground round the origin.
Mesh MakeSquare(float side) {
  Mesh square;
  for (glm::vec2 corner : {glm::vec2(-1, -1), {1, -1}, {-1, 1}, {1, 1}})
    square.Vertices.push_back({.Position = Vector3(corner.x, 0, corner.y) * (side / 2)});
  // This winding is counterclockwise seen from above, so the square faces up.
  square.Triangles = {0, 2, 1, 2, 3, 1};
  return square;
}

}  // namespace

Figure Figures::Read(const std::string& source, SourceReader& reader) const {
  if (source.ends_with(".land")) return {Landscape(_palette, *this).Build(reader.Read(source), reader), {}, {}, {}};
  return source.ends_with(".look") ? ReadLook(source, reader) : ReadModel(source, reader);
}

Animator Figures::ReadMotion(const std::string& source, SourceReader& reader) const {
  auto lines = reader.Read(source);
  if (lines.empty() || !lines[0].Is("skeleton")) throw std::runtime_error(source + " has to begin with its skeleton");
  auto skeleton = std::make_shared<Skeleton>(Skeleton(reader.Read(lines[0].Word(1))).Scaled());
  // The animator gets only the lines after the skeleton.
  lines.erase(lines.begin());
  return Animator(skeleton, lines);
}

Figure Figures::ReadModel(const std::string& source, SourceReader& reader) const {
  auto lines = reader.Read(source);
  std::shared_ptr<const Skeleton> skeleton;
  Figure figure;
  // Collects these lines before building, so their place in the file does not matter. If one is
  // repeated, the last counts.
  for (auto& line : lines) {
    if (line.Is("skeleton")) skeleton = std::make_shared<Skeleton>(reader.Read(line.Word(1)));
    if (line.Is("icon")) figure.Icon = line;
    if (line.Is("animator")) figure.Animator = line.Word(1);
    if (line.Is("motion")) figure.Motion = ReadMotion(line.Word(1), reader);
  }
  figure.Model = Modeler(_palette, skeleton).Build(lines);
  Mesh ground;
  // Only world models are shaded with ground beneath them; for others the ground mesh stays empty.
  if (source.starts_with("Models/World/")) ground = MakeSquare(20);
  BakeShading(figure.Model, skeleton ? 0.35f : 0.6f, ground);
  return figure;
}

Figure Figures::ReadLook(const std::string& source, SourceReader& reader) const {
  Figure look;
  std::optional<Line> icon;
  for (auto& line : reader.Read(source)) {
    if (line.Is("icon")) {
      icon = line;
      continue;
    }
    Figure part = ReadModel(line.Word(line.Is("hold") ? 2 : 1), reader);
    if (line.Is("hold")) {
      // A held item needs the bones of an earlier part, so the body has to come before it.
      const Skeleton& bones = Needed(look.Model.Bones, line);
      const Bone& place = bones.Bones()[bones.Find(line.Word(1), line)];
      Quaternion turn = FromEuler(line.Triple("turn", Vector3(0)));
      for (auto& mesh : part.Model.Meshes)
        for (auto& vertex : mesh.Vertices) {
          // The item is turned and shifted in its own space first, then carried to the bone's
          // place. It follows the parent of that bone, whose index has to fit in a byte.
          vertex.Position = place.Position + place.Turn * (line.Triple("at", Vector3(0)) + turn * vertex.Position);
          vertex.Normal = place.Turn * turn * vertex.Normal;
          vertex.Bones[0] = static_cast<uint8_t>(place.Parent);
        }
    }
    // Until a part with bones has been read, each part replaces the one before. Later parts add
    // only their meshes, so motion and animator stay those of the body.
    if (!look.Model.Bones) {
      look = std::move(part);
    } else {
      for (auto& mesh : part.Model.Meshes) look.Model.Meshes.push_back(std::move(mesh));
    }
  }
  // Replaces the icon that came with the body, even when the look has none.
  look.Icon = icon;
  return look;
}

}  // namespace Art
