/*
 * Fixes the conventions of the math helpers: which way angles turn, in which order they apply, how
 * they read back, and what happens to ties, huge numbers and vectors without a length.
 */
#include "engine/base/Math.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

void ExpectNear(Vector3 a, Vector3 b, const std::string& what) {
  EXPECT_LT(glm::length(a - b), 1e-3f) << what << ": " << a.x << " " << a.y << " " << a.z;
}

TEST(MathTest, TurnsTheWayTheHouseAgreed) {
  ExpectNear(FromEuler({0, 90, 0}) * Forward, Right, "yaw turns forward to the right");
  ExpectNear(FromEuler({90, 0, 0}) * Forward, -Up, "pitch looks down");
  // Pitch takes Up to Forward and yaw takes that to Right; the other order would end at Forward.
  ExpectNear(FromEuler({90, 90, 0}) * Up, Right, "pitch before yaw");
  ExpectNear(ToEuler(LookRotation(Up)), {270, 0, 0}, "straight up");
  ExpectNear(ToEuler(LookRotation({0, 0, 0})), {0, 0, 0}, "nowhere");
  ExpectNear(LookRotation({-3, 0, 0}) * Forward, -Right, "any length");
}

TEST(MathTest, AnglesReadBackAreStable) {
  for (Vector3 degrees : {Vector3(10, 200, 30), Vector3(350, 5, 180), Vector3(0, 359, 0), Vector3(89, 10, 300)}) {
    Vector3 read = ToEuler(FromEuler(degrees));
    ExpectNear(read, degrees, "read back");
    read.y += 10;
    // Adding to the yaw must leave the other two angles alone; 359 wraps round to 9.
    ExpectNear(ToEuler(FromEuler(read)), {degrees.x, std::fmod(degrees.y + 10, 360.0f), degrees.z}, "one turned on");
  }
}

TEST(MathTest, RoundsTiesToTheEvenNeighbour) {
  EXPECT_EQ(Round(2.5), 2);
  EXPECT_EQ(Round(3.5), 4);
  EXPECT_EQ(Round(-0.5), 0);
  EXPECT_EQ(Round(1e20), std::numeric_limits<int>::max());
  // 0.125 is exact in binary, so this is a true tie and goes to the even 0.12.
  EXPECT_DOUBLE_EQ(Round(0.125, 2), 0.12);
}

TEST(MathTest, ShortVectorsHaveNoDirection) {
  EXPECT_EQ(Normalize(Vector3(1e-6f, 0, 0)), Vector3(0));
  EXPECT_EQ(Angle(Vector3(0), Up), 0);
  EXPECT_NEAR(Angle(Up, -Up), 180, 1e-3);
}

}  // namespace
}  // namespace Engine
