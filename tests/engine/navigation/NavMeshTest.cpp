/*
 * Builds meshes from simple floors and walls and asks them for the nearest place, straight traces,
 * paths and a painted picture. The expected numbers follow from the geometry and from the half
 * metre the mesh keeps to edges and walls, so a floor ending at 10 gives ground up to about 9.5.
 */
#include "engine/navigation/NavMesh.h"

#include <gtest/gtest.h>

#include "Ground.h"

namespace Engine {
namespace {

TEST(NavMeshTest, LiesOnItsTriangles) {
  for (float slope : {0.0f, 0.3f, -0.7f}) {
    NavMesh mesh(Ground().Floor({-10, -10}, {10, 10}, slope), {});
    for (Vector2 at : {Vector2(0, 0), Vector2(-7.3f, 4.1f), Vector2(8.2f, -8.9f)}) {
      auto place = mesh.Nearest({at.x, at.x * slope, at.y}, 0.5f);
      ASSERT_TRUE(place) << slope;
      // Compared at the x that was found, since the nearest place may lie a little beside the one
      // asked for.
      EXPECT_NEAR(place->y, place->x * slope, 0.01f);
    }
  }
  EXPECT_EQ(NavMesh(Ground().Floor({-10, -10}, {10, 10}, 1.2f), {}).Area(), 0);  // too steep to stand on
}

TEST(NavMeshTest, FindsGroundWithinASphere) {
  NavMesh mesh(Ground().Floor({-10, -10}, {10, 10}), {});
  float edge = mesh.Nearest({12, 0, 0}, 5)->x;
  EXPECT_NEAR(edge, 9.5f, 0.35f);  // half a metre of body stays between a unit and the edge
  struct Case {
    Vector3 Point;
    bool Found;
  };
  // The last case is within reach along each axis, but 0.9 aside and 0.9 up make about 1.27
  // together, which is outside the sphere.
  for (const Case& it : {Case{{0, 0.9f, 0}, true}, Case{{0, 1.1f, 0}, false}, Case{{0, -0.9f, 0}, true},
                         Case{{edge + 0.9f, 0, 0}, true}, Case{{edge + 0.9f, 0.9f, 0}, false}})
    EXPECT_EQ(mesh.Nearest(it.Point, 1).has_value(), it.Found) << it.Point.x << " " << it.Point.y;
}

TEST(NavMeshTest, LeavesOutWhatCannotBeReached) {
  // A house is a hollow box: there is ground inside it and on its roof.
  NavMesh mesh(Ground().Floor({-20, -20}, {20, 20}).Wall({-4, -4}, {4, 4}), {});
  // The ground outside begins about 4.5 from the middle: too far for 3, near enough for 5.
  EXPECT_FALSE(mesh.Nearest({0, 0, 0}, 3));
  EXPECT_FALSE(mesh.Nearest({0, 3, 0}, 2));
  EXPECT_TRUE(mesh.Nearest({0, 0, 0}, 5));
}

TEST(NavMeshTest, TracesToTheEdge) {
  NavMesh mesh(Ground().Floor({-10, -10}, {10, 10}).Wall({2, -5}, {3, 5}), {});
  NavTrace free = mesh.Trace({-5, 0, 0}, {-5, 0, 7});
  EXPECT_FALSE(free.Blocked);
  EXPECT_NEAR(glm::distance(free.End, Vector3(-5, 0, 7)), 0, 0.01f);

  NavTrace blocked = mesh.Trace({-5, 0, 0}, {9, 0, 1});
  EXPECT_TRUE(blocked.Blocked);
  // The wall begins at x = 2 and half a metre is kept; the normal points back to where the trace
  // came from.
  EXPECT_NEAR(blocked.End.x, 1.5f, 0.35f);
  EXPECT_NEAR(blocked.Normal.x, -1, 0.01f);
  // A trace that starts beside the ground counts as blocked.
  EXPECT_TRUE(mesh.Trace({50, 0, 0}, {0, 0, 0}).Blocked);
}

TEST(NavMeshTest, FindsWholePathsAndPartsOfThem) {
  NavSettings settings;
  // Lets small separate pieces stay, so the floor beyond the gap from 10 to 14 can serve as a goal
  // that cannot be reached.
  settings.SmallestIsland = 0;
  NavMesh mesh(Ground().Floor({-10, -10}, {10, 10}).Wall({-1, -6}, {1, 10}).Floor({14, -10}, {20, 10}), settings);
  NavPath path;
  mesh.FindPath({-5, 0, 5}, {5, 0, 5}, path);
  EXPECT_EQ(path.Status, PathStatus::Complete);
  EXPECT_GT(path.Corners.size(), 2u);
  // The path bends half a metre off the wall's end, at (-1.5, -6.5) and (1.5, -6.5): two legs of
  // 3.5 by 11.5 and 3 metres between them, about 27.
  EXPECT_NEAR(path.Length(), 2 * std::hypot(3.5f, 11.5f) + 3, 1);

  mesh.FindPath({-5, 0, 5}, {15, 0, 5}, path);
  EXPECT_EQ(path.Status, PathStatus::Partial);
  // A partial path ends at the edge nearest to the goal.
  EXPECT_NEAR(path.Corners.back().x, 9.5f, 0.35f);

  mesh.FindPath({-5, 0, 5}, {15, 30, 5}, path);
  EXPECT_EQ(path.Status, PathStatus::Invalid);
  EXPECT_EQ(path.Length(), 0);
}

TEST(NavMeshTest, PaintsWhatNearestFinds) {
  NavMesh mesh(Ground().Floor({-10, -10}, {10, 10}, 0.2f).Wall({2, -5}, {5, 5}), {});
  constexpr int Size = 48;
  constexpr float Radius = 1.05f;  // no edge is exactly this far from a cell
  std::vector<uint8_t> picture(Size * Size);
  mesh.Paint({{1, 0.3f, 0}, {12, 50, 12}}, Size, Radius, picture);
  int painted = 0, different = 0;
  for (int row = 0; row < Size; row++)
    for (int column = 0; column < Size; column++) {
      // 24 metres over 48 cells are 0.5 each, counted from the corner at 1 - 12 = -11 and 0 - 12 =
      // -12.
      Vector3 point(-11 + 0.5f * column, 0.3f, -12 + 0.5f * row);
      // Relies on cells being 0 or 1, both for this sum and for the comparison with a bool.
      painted += picture[row * Size + column];
      different += picture[row * Size + column] != mesh.Nearest(point, Radius).has_value();
    }
  // Without this an empty picture might be compared with nothing found and pass.
  EXPECT_GT(painted, 300);
  EXPECT_LE(different, 5);
}

}  // namespace
}  // namespace Engine
