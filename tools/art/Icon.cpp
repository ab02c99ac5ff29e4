#include "Icon.h"

namespace Art {

namespace {

/// A plate with round corners, lighter in its middle, on which skills stand.
Picture PaintBack(LinearColor color) {
  constexpr float Corner = 22, Rim = 5, Half = IconSize / 2.0f;
  Picture back(IconSize, IconSize);
  for (int y = 0; y < IconSize; y++)
    for (int x = 0; x < IconSize; x++) {
      glm::vec2 place(static_cast<float>(x) + 0.5f - Half, static_cast<float>(y) + 0.5f - Half);
      glm::vec2 beyond = glm::abs(place) - (Half - Corner);
      float outside = glm::length(glm::max(beyond, 0.0f)) + std::min(std::max(beyond.x, beyond.y), 0.0f) - Corner;
      float light = 1.25f - 0.9f * glm::length(place + glm::vec2(0, 14)) / Half;
      LinearColor tint = outside > -Rim ? color * 1.6f + 0.05f : color * std::max(light, 0.2f);
      back.At(x, y) = glm::vec4(tint, Clamp01(-outside));
    }
  return back;
}

}  // namespace

Picture PaintIcon(const Figure& figure, const Line& line, const Palette& palette) {
  Mesh mesh = figure.Model.Whole();
  bool isFace = line.Has("face");
  std::vector<bool> shown(mesh.Vertices.size(), true);
  if (isFace) {
    int head = figure.Model.Bones->Find("Head", line);
    for (size_t i = 0; i < shown.size(); i++) shown[i] = mesh.Vertices[i].Bones[0] == head;
    if (figure.Motion) mesh = Posed(mesh, *figure.Model.Bones, figure.Motion->Find("Idle", 0));
  }
  Quaternion turn = FromEuler(line.Triple("turn", Vector3(0)));
  float broad = line.Number("broad", 1);
  for (auto& vertex : mesh.Vertices) {
    vertex.Position = turn * (vertex.Position * Vector3(broad, 1, broad));
    vertex.Normal = turn * glm::normalize(vertex.Normal * Vector3(1, broad, 1));
  }

  View view{
      .Yaw = line.Number("yaw", 25), .Pitch = line.Number("pitch", 12), .Samples = 4, .Outline = FromHex("#2b2230")};
  Quaternion from = ViewTurn(view);
  Vector3 low(1e9f), high(-1e9f);
  for (size_t i = 0; i < shown.size(); i++) {
    if (!shown[i]) continue;
    Vector3 seen = glm::inverse(from) * mesh.Vertices[i].Position;
    low = glm::min(low, seen);
    high = glm::max(high, seen);
  }
  if (isFace) low.y -= (high.y - low.y) * 0.12f;  // and a little of the shoulders
  view.Centre = from * ((low + high) / 2.0f);
  int width = IconSize, height = IconSize;
  if (auto cells = line.Numbers("cells"); cells.size() == 2) {
    width = static_cast<int>(cells[0]) * CellSize;
    height = static_cast<int>(cells[1]) * CellSize;
  }
  float shape = static_cast<float>(height) / static_cast<float>(width);
  view.Height = std::max((high.x - low.x) * shape, high.y - low.y) * (line.Has("cells") ? 1.05f : 1.1f);
  if (line.Has("near")) {
    const Bone& head = figure.Model.Bones->Bones()[figure.Model.Bones->Find("Head", line)];
    view.Centre = (head.Position + head.End) / 2.0f;
    view.Height = glm::distance(head.Position, head.End) * line.Number("near", 1);
  }
  if (!line.Has("back")) return Paint(mesh, view, width, height);
  view.Height *= 1.25f;
  Picture icon = PaintBack(palette.Find(line.Text("back", ""), line));
  icon.Draw(Paint(mesh, view, IconSize, IconSize), 0, 0);
  return icon;
}

}  // namespace Art
