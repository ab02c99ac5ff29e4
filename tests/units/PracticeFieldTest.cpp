#include "PracticeField.h"

#include <gtest/gtest.h>

#include "engine/base/Log.h"

namespace Features {
namespace {

/// Long enough for every way to start, break off and repeat an attack, under the eyes of the memory checkers.
TEST(PracticeFieldTest, TwoTeamsFightForTenMinutesWithoutAComplaint) {
  Subscriptions subscriptions;
  Log::OnLine().Subscribe(subscriptions, [](const LogLine& line) {
    if (line.Kind != LogKind::Information) ADD_FAILURE() << line.Text;
  });
  PracticeField field;
  for (const char* type : {"Footman", "Archer", "Skeleton", "SkeletonArcher"}) field.Add(2, type);
  for (float time = 0; time < 600; time += 0.05f) {
    field.Think();
    Frame::Run(0.05);
  }
  EXPECT_GT(field.Deaths(), 20);
}

}  // namespace
}  // namespace Features
