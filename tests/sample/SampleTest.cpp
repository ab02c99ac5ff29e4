/*
 * Plays the sample scene for 3000 frames of 0.02 seconds and compares the log lines it leaves. The
 * same seed must give the same lines and another seed different ones, so no run may leave anything
 * behind that affects the next.
 */
#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/tasks/Frame.h"
#include "sample/SampleContent.h"

namespace Sample {
namespace {

using namespace Engine;

/// What a minute in the yard writes into the log.
std::vector<std::string> Watch(uint64_t seed) {
  std::vector<std::string> told;
  Subscriptions subscriptions;
  Log::OnLine().Subscribe(subscriptions, [&](const LogLine& line) { told.push_back(line.Text); });
  Random::Seed(seed);
  Scenes::Load("Sample");
  for (int frame = 0; frame < 3000; frame++) Frame::Run(0.02);
  Scenes::Clear();
  return told;
}

TEST(SampleTest, WalkersGoThroughTheGateAndArriveAlikeInEveryRun) {
  SampleContent content;
  std::vector<std::string> told = Watch(7);
  auto place = [&](const std::string& line) { return std::ranges::find(told, line) - told.begin(); };
  for (std::string walker : {"Walker 1", "Walker 10", "Walker 20"}) {
    EXPECT_LT(place(walker + " passes the gate"), place(walker + " has arrived"));
    // A line that is not found gets the index told.size(), so this proves that the arrival, and
    // thus the gate before it, was logged.
    EXPECT_LT(place(walker + " has arrived"), long(told.size()));
  }
  EXPECT_EQ(Watch(7), told);
  EXPECT_NE(Watch(8), told);
}

}  // namespace
}  // namespace Sample
