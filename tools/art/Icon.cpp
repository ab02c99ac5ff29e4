#include "Icon.h"

namespace Art {

namespace {

/// The background of skill icons: a rounded square, lighter in the middle. The largest corner radius gives a disc.
Picture PaintBack(LinearColor color, float corner) {
  constexpr float Rim = 5, Half = IconSize / 2.0f;
  Picture back(IconSize, IconSize);
  for (int y = 0; y < IconSize; y++)
    for (int x = 0; x < IconSize; x++) {
      glm::vec2 place(static_cast<float>(x) + 0.5f - Half, static_cast<float>(y) + 0.5f - Half);
      glm::vec2 beyond = glm::abs(place) - (Half - corner);
      float outside = glm::length(glm::max(beyond, 0.0f)) + std::min(std::max(beyond.x, beyond.y), 0.0f) - corner;
      float light = 1.25f - 0.9f * glm::length(place + glm::vec2(0, 14)) / Half;
      LinearColor tint = outside > -Rim ? color * 1.6f + 0.05f : color * std::max(light, 0.2f);
      back.At(x, y) = glm::vec4(tint, Clamp01(-outside));
    }
  return back;
}

/// The model's mesh, arranged for rendering.
Mesh Arrange(const Figure& figure, const Line& line) {
  Mesh mesh = figure.Model.Whole();
  if (line.Has("face") && figure.Motion)
    mesh = Posed(mesh, Needed(figure.Model.Bones, line), figure.Motion->Find("Idle", 0));
  Quaternion turn = FromEuler(line.Triple("turn", Vector3(0)));
  float broad = line.Number("broad", 1);
  for (auto& vertex : mesh.Vertices) {
    vertex.Position = turn * (vertex.Position * Vector3(broad, 1, broad));
    vertex.Normal = turn * glm::normalize(vertex.Normal * Vector3(1, broad, 1));
  }
  return mesh;
}

/// The view in which the model, or its head, fills a frame whose height is `shape` times its width.
View Frame(const Mesh& mesh, const std::shared_ptr<const Skeleton>& bones, const Line& line, float shape) {
  View view{
      .Yaw = line.Number("yaw", 25), .Pitch = line.Number("pitch", 12), .Samples = 4, .Outline = FromHex("#2b2230")};
  int head = line.Has("face") ? Needed(bones, line).Find("Head", line) : -1;
  if (head >= 0 && line.Has("near")) {
    const Bone& bone = bones->Bones()[head];
    view.Centre = (bone.Position + bone.End) / 2.0f;
    view.Height = glm::distance(bone.Position, bone.End) * line.Number("near", 1);
    return view;
  }
  Quaternion from = ViewTurn(view);
  Vector3 low(1e9f), high(-1e9f);
  for (const Vertex& vertex : mesh.Vertices) {
    if (head >= 0 && vertex.Bones[0] != head) continue;
    Vector3 seen = glm::inverse(from) * vertex.Position;
    low = glm::min(low, seen);
    high = glm::max(high, seen);
  }
  if (head >= 0) low.y -= (high.y - low.y) * 0.12f;  // and a little of the shoulders
  view.Centre = from * ((low + high) / 2.0f);
  view.Height = std::max((high.x - low.x) * shape, high.y - low.y) * (line.Has("cells") ? 1.05f : 1.1f);
  return view;
}

}  // namespace

Picture PaintIcon(const Figure& figure, const Line& line, const Palette& palette) {
  int width = IconSize, height = IconSize;
  if (auto cells = line.Numbers("cells"); cells.size() == 2) {
    width = static_cast<int>(cells[0]) * CellSize;
    height = static_cast<int>(cells[1]) * CellSize;
  }
  Mesh mesh = Arrange(figure, line);
  View view = Frame(mesh, figure.Model.Bones, line, static_cast<float>(height) / static_cast<float>(width));
  if (!line.Has("back")) return Paint(mesh, view, width, height);
  constexpr float Corner = 22, Disc = IconSize / 2.0f;
  bool isRound = line.Has("round");
  view.Height *= isRound ? 1.45f : 1.25f;
  Picture icon = PaintBack(palette.Find(line.Text("back", ""), line), isRound ? Disc : Corner);
  icon.Draw(Paint(mesh, view, IconSize, IconSize), 0, 0);
  return icon;
}

}  // namespace Art
