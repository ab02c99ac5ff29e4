#include "world/arena/LeaderboardWidget.h"

#include "engine/scene/Template.h"
#include "UnitsScene.h"
#include "world/WorldClasses.h"

namespace Features::Leaderboard {
namespace {

class LeaderboardWidgetTest : public testing::Test, protected UnitsScene {
protected:
  LeaderboardWidgetTest() { World::AddWorldClasses(); }
};

TEST_F(LeaderboardWidgetTest, ABoardThatAnAnswerLacksStaysAsItWas) {
  ReactiveValue<LeaderboardData> data;
  ReactiveValue<std::string> timer;
  auto& board = Instantiate(*Assets::Load<LeaderboardWidget>("Prefabs/UI/Arena/Board"));
  auto isShown = [&](const char* part) { return board.GetTransform().Find(part)->GetObject().IsActive(); };
  board.Setup({data, timer, "Rewards", [] {}});
  EXPECT_TRUE(isShown("Progress"));
  EXPECT_FALSE(isShown("Player"));

  for (const LeaderboardData& answer : {LeaderboardData{{{"Anna", 1, 70}}, {"Berta", 2, 50}, 1}, LeaderboardData()}) {
    data.Set(answer);
    EXPECT_FALSE(isShown("Progress"));
    EXPECT_TRUE(isShown("Player"));
  }
}

}  // namespace
}  // namespace Features::Leaderboard
