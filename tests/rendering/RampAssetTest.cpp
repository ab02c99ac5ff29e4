/*
 * Checks that a gradient is painted as a strip of pixels, and that saving respects an existing
 * file unless told to overwrite it.
 */
#include "rendering/captures/RampAsset.h"

#include <gtest/gtest.h>

#include "TemporaryFolder.h"

namespace Rendering {
namespace {

TEST(RampAssetTest, AStripRunsFromTheFirstColourToTheLast) {
  RampAsset ramp{.Gradient = {{{0, {1, 0, 0, 1}}, {1, {0, 0, 1, 1}}}}, .Size = 3};
  // The middle of three pixels lies at 0.5, where 127.5 is rounded up to 128.
  EXPECT_EQ(ramp.Paint().Pixels(), (std::vector<Pixel>{{255, 0, 0, 255}, {128, 0, 128, 255}, {0, 0, 255, 255}}));
  ramp.Up = true;
  EXPECT_EQ(ramp.Paint().Height(), 3);

  TemporaryFolder folder;
  folder.Write("Ramp.png", "mine");
  ramp.OverwriteExisting = false;
  ramp.Save(folder.Path / "Ramp.png");
  EXPECT_EQ(std::filesystem::file_size(folder.Path / "Ramp.png"), 4u);
  ramp.OverwriteExisting = true;
  ramp.Save(folder.Path / "Ramp.png");
  EXPECT_GT(std::filesystem::file_size(folder.Path / "Ramp.png"), 50u);
}

}  // namespace
}  // namespace Rendering
