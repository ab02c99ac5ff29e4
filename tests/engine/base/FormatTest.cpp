/*
 * Pins down the texts and colours made from content, including malformed input, which has to give
 * a plain result instead of an error.
 */
#include "engine/base/Format.h"

#include <gtest/gtest.h>

#include "engine/base/Color.h"

namespace Engine {
namespace {

TEST(FormatTest, FillsPatternsFromContent) {
  EXPECT_EQ(Format("{0} of {1}", 3, "ten"), "3 of ten");
  EXPECT_EQ(Format("{{{0}}}", 1.5f), "{1.5}");
  EXPECT_EQ(Format("{0:F1} {1:N1} {2:D2}", 1.25f, 1234567.0f, 5), "1.2 1,234,567.0 05");
}

TEST(FormatTest, NothingInAPatternIsAnError) {
  // An index without an argument leaves nothing behind, while braces without a usable index stay
  // as written.
  EXPECT_EQ(Format("a{1}b", 1), "ab");
  EXPECT_EQ(Format("50 {percent} {", 1), "50 {percent} {");
  EXPECT_EQ(Format("{99999999999999999999}", 1), "{99999999999999999999}");
}

TEST(FormatTest, NumbersAreShort) {
  EXPECT_EQ(NumberText(0.1f), "0.1");
  EXPECT_EQ(NumberText(150.0f), "150");
  EXPECT_EQ(NumberText(1.0f / 3), "0.3333333");
}

TEST(ColorTest, ReadsTheWaysContentWritesColours) {
  EXPECT_EQ(ParseColor("#f00"), (Color{1, 0, 0, 1}));
  // Eight digits end with the alpha, here 00.
  EXPECT_EQ(ParseColor("#00ff0000"), (Color{0, 1, 0, 0}));
  EXPECT_EQ(ParseColor("white"), Color());
  // "#-12345" has the right length, but a sign is no digit.
  for (auto bad : {"", "#12345", "#gggggg", "nocolour", "#-12345"}) EXPECT_EQ(ParseColor(bad), (Color{0, 0, 0, 0}));
}

}  // namespace
}  // namespace Engine
