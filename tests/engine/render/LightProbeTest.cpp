#include "engine/render/LightProbe.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(LightProbeTest, LightComesFromItsDirection) {
  LightProbe probe;
  probe.AddDirectional(Up, {1, 0, 0, 1}, 2);
  EXPECT_NEAR(probe.Evaluate(Up).x, 2 * (0.25f + 0.5f + 5 / 64.0f + 15 / 64.0f), 1e-4f);
  EXPECT_LT(probe.Evaluate(-Up).x, 0.3f);
  EXPECT_EQ(probe.Evaluate(Up).y, 0);

  // The index is channel * 9 + term: red's first term, then its y term.
  EXPECT_NEAR(probe.Values[0], 0.5f, 1e-5f);
  EXPECT_NEAR(probe.Values[1], 1, 1e-5f);
  EXPECT_EQ(probe.Values[9], 0);

  probe.AddAmbient({0, 1, 0, 1});
  EXPECT_NEAR(probe.Evaluate(Right).y, 1, 1e-4f);
}

}  // namespace
}  // namespace Engine
