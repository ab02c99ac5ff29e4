/*
 * Checks small helpers one by one: short number texts, a facing test, weighted picking, and tasks
 * that run in a slot or wait for a later frame. The cases share no fixture, so each builds the
 * state it needs. Time stands still in the task cases unless a case calls Frame::Run itself.
 */
#include <gtest/gtest.h>

#include "core/helpers/AMath.h"
#include "core/helpers/Collections.h"
#include "core/helpers/TaskSlot.h"
#include "engine/tasks/Frame.h"

namespace Core {
namespace {

TEST(AMathTest, NumbersAreShortened) {
  // Halves end on the even digit: 1.25 gives 1.2 and 1.35 gives 1.4. The unit is chosen before
  // rounding, so 999999 stays in thousands and reads 1,000.0K.
  for (auto& [number, text] : std::map<int64_t, std::string>{{0, "0"},
                                                             {-999, "-999"},
                                                             {1000, "1.0K"},
                                                             {1250, "1.2K"},
                                                             {1350, "1.4K"},
                                                             {-1500, "-1.5K"},
                                                             {999999, "1,000.0K"},
                                                             {1000000, "1.0M"},
                                                             {std::numeric_limits<int32_t>::min(), "-2,147.5M"}}) {
    EXPECT_EQ(AMath::FormatToShort(number), text);
    // Each number in the table fits into 32 bits, so the cast loses nothing and both overloads
    // must agree.
    EXPECT_EQ(AMath::FormatToShort(int32_t(number)), text);
  }
  EXPECT_EQ(AMath::FormatToShort(int64_t(1'500'000'000'000)), "1,500,000.0M");
  EXPECT_FALSE(AMath::IsShort(std::numeric_limits<int32_t>::min()));
}

TEST(AMathTest, FacingIsMeasuredOnTheGround) {
  Vector3 at{5, 1, 5};
  // Heights must not count: without them both directions run along +z, the angle is 0 and even a
  // limit of 0 holds.
  EXPECT_TRUE(AMath::IsFacing({0, -3, 1}, at, at + Vector3(0, 9, 2), 0));
  // A target straight overhead leaves no direction on the ground and counts as faced.
  EXPECT_TRUE(AMath::IsFacing({0, 0, 1}, at, at + Vector3(0, 9, 0), 0));
  // The offset (1, 0, 1) lies 45 degrees off +z, so the limit is measured to one side and not
  // across the whole cone.
  EXPECT_FALSE(AMath::IsFacing({0, 0, 1}, at, at + Vector3(1, 0, 1), 44));
  EXPECT_TRUE(AMath::IsFacing({0, 0, 1}, at, at + Vector3(1, 0, 1), 46));
  EXPECT_TRUE(AMath::IsFacing({0, 0, 1}, at, at - Vector3(0, 0, 1), 180));
}

TEST(CollectionsTest, HeavierElementsComeUpMoreOften) {
  std::vector<float> weights{3, 0, 1};
  std::map<float, int> picks;
  for (int i = 0; i < 4000; i++) picks[*GetByWeights(weights, [](float weight) { return weight; })]++;
  // Three parts of four give 3000 of 4000 draws; the tolerance is over five standard deviations,
  // so chance hardly ever breaks it.
  EXPECT_NEAR(picks[3], 3000, 150);
  EXPECT_LT(picks[0], 3);
  weights.clear();
  EXPECT_EQ(GetByWeights(weights, [](float weight) { return weight; }), nullptr);
}

TEST(TaskSlotTest, ASlotEndsItsTaskBeforeItStartsTheNext) {
  std::string told;
  Tasks tasks;
  TaskSlot slot;
  auto fill = [](std::string& story, char name) -> Task<> {
    story += name;
    try {
      co_await Delay(100);
    } catch (const Cancelled&) {
      story += "x ";
      throw;
    }
  };
  // The first body runs up to its delay and writes "a". The second Start cancels it, which adds "x
  // " before "b" is written, and the second Stop finds nothing to end.
  slot.Start(tasks, [&] { return fill(told, 'a'); });
  slot.Start(tasks, [&] { return fill(told, 'b'); });
  slot.Stop();
  slot.Stop();
  EXPECT_EQ(told, "ax bx ");
}

TEST(TaskSlotTest, SkipFrameCallsBackInTheSecondFrame) {
  Tasks tasks;
  int calls = 0;
  SkipFrame(tasks, [&] { calls++; });
  Frame::Run(0.01);
  EXPECT_EQ(calls, 0);
  Frame::Run(0.01);
  EXPECT_EQ(calls, 1);
}

}  // namespace
}  // namespace Core
