#include "PlayedGame.h"
#include "PracticeContext.h"
#include "ui/dialogs/AcceptWindow.h"

namespace Wiring {
namespace {

class PracticeFieldTest : public PlayedGame {
protected:
  PracticeFieldTest() : PlayedGame(&PracticeContext::Make) {}
};

TEST_F(PracticeFieldTest, TheHeroTalksFightsTenEnemiesDiesAndComesBack) {
  TakePicture("practice-1-start");
  WalkTo(Get<Units::UnitsService>().GetUnitView("trainee").GetTransform().Position(), 1.6f);
  Run(0.2f);
  Tap("Interaction");
  auto isTalking = [this] { return Get<UIBuilder::UIBuilderService>().IsAnyWindowOpened(); };
  EXPECT_TRUE(isTalking());
  Run(1.5f);
  TakePicture("practice-2-talk");
  ASSERT_TRUE(RunUntil([&] { return !isTalking(); }, 60));
  Run(0.5f);

  auto& hero = Get<Units::UnitsService>().GetRuntimeStats("Hero");
  auto& health = hero[Units::RuntimeStatId::Health];
  auto& fighters = Get<Fighters>();
  Press("Attack");
  int frame = 0;
  EXPECT_TRUE(RunUntil(
      [&] {
        if (health.Value() < 0.3f * health.MaxValue()) health.Set(health.MaxValue());  // as if he drank a potion
        if (frame++ % 25 == 0 && frame < 1000) TakePicture(fmt::format("practice-3-fight-{:03}", frame));
        return fighters.Deaths() >= 10;
      },
      120));
  Release();

  health.Set(10);
  ASSERT_TRUE(RunUntil([&] { return !hero.Alive().Value(); }));
  auto findWindow = [] { return Scenes::FindFirst<UniversalAccept::AcceptWindow>(); };
  Run(1);
  TakePicture("practice-4-death");
  EXPECT_FALSE(findWindow());
  ASSERT_TRUE(RunUntil(findWindow));
  Run(0.5f);
  TakePicture("practice-5-window");
  Tap("Accept");
  EXPECT_TRUE(
      RunUntil([this] { return IsHeroThere() && Get<Units::UnitsService>().GetRuntimeStats("Hero").Alive().Value(); }));
  Run(1);
  TakePicture("practice-6-back");
}

}  // namespace
}  // namespace Wiring
