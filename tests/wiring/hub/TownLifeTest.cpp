#include "ai/tree/UnitAIRoot.h"
#include "PlayedGame.h"
#include "shared/data/configs/SpawnConfigs.h"
#include "shared/data/NetworkTypesExtensions.h"
#include "ui/builder/UIBuilderService.h"

namespace Wiring {
namespace {

using Network::Shared::Configs::Routes::RoutesConfig;

class TownLifeTest : public PlayedGame {
protected:
  Vector3 Place(const char* id) { return Get<Units::UnitsService>().GetUnitInstance(id).Position(); }
};

/// Ten minutes in which nobody does anything for the people.
TEST_F(TownLifeTest, GuardsFinishTheirRoundsAndNobodyElseLeavesHisPlace) {
  std::map<Text, size_t> passed;  // patrol points passed, in order
  std::map<Text, Vector3> places;
  auto& units = Get<Units::UnitsService>();
  for (const Text& id : units.Units()) places[id] = Place(id.Value().c_str());
  for (int second = 0; second < 600; second++) {
    Run(1);
    if (second % 20 == 0) TakePicture(fmt::format("town-{:02}", second / 20));
    for (const auto& route : Get<RoutesConfig>().Routes) {
      auto& next = passed[route.Id];
      Vector3 point = Network::AsEngineVector(route.Points[(next + 1) % route.Points.size()]);
      if (glm::distance(Place(route.Id.Value().c_str()), point) < 1.5f) next++;
    }
  }
  for (const auto& route : Get<RoutesConfig>().Routes) {
    EXPECT_GE(passed[route.Id], 3 * route.Points.size())
        << dynamic_cast<AI::UnitAIRoot&>(units.GetUnitController(route.Id)).Blackboard.Describe();
    places.erase(route.Id);
  }
  for (const auto& [id, place] : places) EXPECT_LT(glm::distance(Place(id.Value().c_str()), place), 0.1f) << id.View();
}

TEST_F(TownLifeTest, AGuardStopsForATalkAndGoesOn) {
  auto& guard = Get<Units::UnitsService>().GetUnitView("guard_1");
  auto isTalking = [this] { return Get<UIBuilder::UIBuilderService>().IsAnyWindowOpened(); };
  auto looksAtHero = [&] {
    return Angle(guard.GetTransform().Forward(), OnGround(Hero().Position() - Place("guard_1"))) < 30;
  };
  ASSERT_TRUE(RunUntil([&] { return glm::distance(Place("guard_1"), Hero().Position()) < 3; }, 120)) << "he passes by";
  WalkTo(Place("guard_1"), 1.2f);
  Tap("Interaction");
  ASSERT_TRUE(isTalking());
  Vector3 place = Place("guard_1");
  Run(2);
  TakePicture("guard-1-talks");
  EXPECT_LT(glm::distance(Place("guard_1"), place), 0.3f);
  EXPECT_TRUE(looksAtHero());
  EXPECT_EQ(guard.IKController()->LookTarget, &Get<Units::UnitsService>().GetUnitView("Hero").HeadTransform());
  ASSERT_TRUE(RunUntil([&] { return !isTalking(); }, 60));
  EXPECT_TRUE(RunUntil([&] { return glm::distance(Place("guard_1"), place) > 4; }, 15)) << "he does not go on";
}

}  // namespace
}  // namespace Wiring
