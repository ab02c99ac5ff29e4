#include "Icon.h"

namespace Art {

Picture PaintIcon(const Figure& figure, const Line& line) {
  Mesh mesh = figure.Model.Whole();
  bool isFace = line.Has("face");
  std::vector<bool> shown(mesh.Vertices.size(), true);
  if (isFace) {
    int head = figure.Model.Bones->Find("Head", line);
    for (size_t i = 0; i < shown.size(); i++) shown[i] = mesh.Vertices[i].Bones[0] == head;
    if (figure.Motion) mesh = Posed(mesh, *figure.Model.Bones, figure.Motion->Find("Idle", 0));
  }
  if (line.Has("one"))
    for (size_t i = 0; i < shown.size(); i++) shown[i] = mesh.Vertices[i].Position.x > 0;
  Quaternion turn = FromEuler(line.Triple("turn", Vector3(0)));
  for (auto& vertex : mesh.Vertices) {
    vertex.Position = turn * vertex.Position;
    vertex.Normal = turn * vertex.Normal;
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
  view.Height = std::max(high.x - low.x, high.y - low.y) * 1.1f;
  return Paint(mesh, view, IconSize, IconSize);
}

}  // namespace Art
