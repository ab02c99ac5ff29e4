/*
 * Renders meshes into small pictures and arranges them on one sheet for viewing. Bounds of the
 * mesh decide how the camera is framed, then the pictures are rendered in parallel, each thread
 * writing only to its own cell or list entry. The size of a sheet is settled before anything is
 * drawn on it.
 */
#include "ContactSheet.h"

#include "Cores.h"

namespace Art {

namespace {

const glm::vec4 Floor(FromHex("#4a4450"), 1);

// An empty mesh returns the starting values, with low above high.
std::pair<Vector3, Vector3> BoundsOf(const Mesh& mesh) {
  Vector3 low(1e9f), high(-1e9f);
  for (auto& vertex : mesh.Vertices) {
    low = glm::min(low, vertex.Position);
    high = glm::max(high, vertex.Position);
  }
  return {low, high};
}

}  // namespace

Picture PaintSheet(const Figure& figure, const std::string& movements) {
  constexpr int Columns = 6, Frames = 12;
  Mesh whole = figure.Model.Whole();
  auto [low, high] = BoundsOf(whole);
  Vector3 size = high - low;
  int width = 264, height = size.y > size.x * 1.1f ? 352 : 264;
  View view;
  view.Centre = (low + high) / 2.0f;
  // Fits the height with a margin of 15%, or the wider side if that needs more. In a cell of 264
  // by 352 the width counts 1.2 * 352 / 264 = 1.6 times.
  view.Height = std::max(size.y * 1.15f,
                         std::max(size.x, size.z) * 1.2f * static_cast<float>(height) / static_cast<float>(width));
  view.Ground = true;

  struct Cell {
    View From;
    const Clip* Movement = nullptr;
    size_t Frame = 0;
    int Left = 0, Top = 0;
  };
  std::vector<Cell> cells;
  constexpr std::array<std::pair<float, float>, Columns> Sides{
      {{25, 15}, {90, 15}, {180, 15}, {-40, 15}, {30, 50}, {0, 5}}};
  for (auto [yaw, pitch] : Sides) {
    view.Yaw = yaw;
    view.Pitch = pitch;
    cells.push_back({view, nullptr, 0, static_cast<int>(cells.size()) * width, 0});
  }
  view.Yaw = 40;
  view.Pitch = 20;
  // Leaves room for limbs that swing beyond the resting pose.
  view.Height *= 1.25f;
  int top = height;
  if (figure.Motion)
    for (auto& clip : figure.Motion->Clips()) {
      if (clip.Name.find(movements) == std::string::npos) continue;
      // Spreads twelve frames evenly from the first to the last: a clip of 34 frames shows 0, 3, 6
      // and so on to 33. Cells are half as wide here, so all twelve fit under the six views.
      for (int i = 0; i < Frames; i++)
        cells.push_back({view, &clip, i * (clip.Frames.size() - 1) / (Frames - 1), i * width / 2, top});
      top += height / 2;
    }

  Picture sheet(width * Columns, top, Floor);
  OnAllCores(cells.size(), [&](size_t i) {
    const Cell& cell = cells[i];
    int part = cell.Movement ? 2 : 1;
    Mesh mesh = cell.Movement ? Posed(whole, *figure.Model.Bones, cell.Movement->Frames[cell.Frame]) : whole;
    sheet.Draw(Paint(mesh, cell.From, width / part, height / part), cell.Left, cell.Top);  // no two cells overlap
  });
  return sheet;
}

// The size has to be from 1 to 1540, or there would be no column to divide by. At 256 there are 6
// columns, and 13 pictures take 3 rows.
Picture JoinPictures(const std::vector<Picture>& pictures, int size) {
  int columns = 1540 / size, count = static_cast<int>(pictures.size());
  Picture sheet(size * columns, size * ((count + columns - 1) / columns), Floor);
  for (int i = 0; i < count; i++) sheet.Draw(pictures[i], i % columns * size, i / columns * size);
  return sheet;
}

Picture PaintParade(const std::vector<Mesh>& meshes, int size, float pitch) {
  // Created at full length, so that the threads can assign entries without the vector moving.
  std::vector<Picture> pictures(meshes.size(), Picture(0, 0));
  OnAllCores(meshes.size(), [&](size_t i) {
    View view{.Yaw = 25, .Pitch = pitch, .Centre = {0, 0.95f, 0}, .Height = 2.4f, .Ground = true};
    auto [low, high] = BoundsOf(meshes[i]);
    if (float length = glm::length(high - low); length > 3) {  // houses would not fit
      view.Centre = (low + high) / 2.0f;
      view.Height = length * 0.9f;
    }
    pictures[i] = Paint(meshes[i], view, size, size);
  });
  return JoinPictures(pictures, size);
}

}  // namespace Art
