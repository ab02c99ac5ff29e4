/*
 * Checks the meshes of the charts from two sides. One test assigns to the fields of a chart and
 * follows its revision number, which must rise after a change and stay the same otherwise. The
 * other builds an outline around a square and tests single points against its triangles.
 */
#include "ui/charts/Charts.h"

#include "Screen.h"
#include "ui/charts/UIMeshUtils.h"

namespace Features::UI {
namespace {

using ChartsTest = ScreenTest;

TEST_F(ChartsTest, AChartIsRebuiltWhenAValueChangesAndOnlyThen) {
  auto& frame = SceneObject::Make("Frame").Add<UIStats>();
  auto& fill = SceneObject::Make("Fill").Add<UIStatsFill>();
  auto& line = SceneObject::Make("Line").Add<UILineRenderer>();
  auto isRebuilt = [](Graphic& chart, auto& field, auto value) {
    // The first call brings the mesh up to date and the second must leave the revision alone. The
    // field is then set by plain assignment, so the chart has to notice the change by itself at
    // the next call. The new value must differ from the old one, or there is nothing to rebuild.
    chart.Triangles();
    uint64_t before = chart.TrianglesRevision();
    chart.Triangles();
    EXPECT_EQ(chart.TrianglesRevision(), before);
    field = value;
    chart.Triangles();
    return chart.TrianglesRevision() != before;
  };
  for (Color* color : {&frame.OutlineColor, &frame.LinesColor, &frame.CenterLinesColor})
    EXPECT_TRUE(isRebuilt(frame, *color, Color{1, 0, 1, 1}));
  for (Color* color : {&fill.OutlineColor, &fill.PointsColor})
    EXPECT_TRUE(isRebuilt(fill, *color, Color{1, 1, 1, 0.5f}));
  EXPECT_TRUE(isRebuilt(frame, frame.Cegments, 6));
  EXPECT_TRUE(isRebuilt(frame, frame.LinesCount, 3));
  EXPECT_TRUE(isRebuilt(fill, fill.Cegments, 3));
  EXPECT_TRUE(isRebuilt(fill, fill.CegmentsFill, std::vector{1.0f, 0.5f, 0.0f}));
  EXPECT_TRUE(isRebuilt(fill, fill.AddPoints, true));
  EXPECT_TRUE(isRebuilt(line, line.Points, std::vector<Vector2>{{0, 0}, {1, 1}}));
}

TEST_F(ChartsTest, AnOutlineHasNoNotchesAtItsOuterCorners) {
  VertexBuilder mesh;
  const std::vector<Vector2> square{{0, 0}, {10, 0}, {10, 10}, {0, 10}};
  UIMeshUtils::AddOutline(mesh, 2, {}, square);
  auto isCovered = [&](Vector2 point) {
    for (size_t first = 0; first < mesh.Indices().size(); first += 3) {
      int left = 0;
      for (size_t i = 0; i < 3; i++) {
        // Moves the triangle so that the point is the origin. The sign of the cross product then
        // tells on which side of each edge the point lies. It is inside when all three agree, so 0
        // and 3 both count and the winding order does not matter.
        Vector2 a = mesh.Vertices()[mesh.Indices()[first + i]].Position - point;
        Vector2 b = mesh.Vertices()[mesh.Indices()[first + (i + 1) % 3]].Position - point;
        left += a.x * b.y > a.y * b.x;
      }
      if (left == 0 || left == 3) return true;
    }
    return false;
  };
  // Goes 0.4 outwards along the diagonal: for the corner (10, 10) this is about (10.28, 10.28),
  // where a notch would show.
  for (Vector2 corner : square) EXPECT_TRUE(isCovered(corner + Normalize(corner - Vector2(5)) * 0.4f));
  // The inside of the square must stay free, so a mesh that simply covers everything fails.
  EXPECT_FALSE(isCovered({5, 4}));
}

}  // namespace
}  // namespace Features::UI
