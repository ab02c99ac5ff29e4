#include "Battlefield.h"
#include "units/sound/MovementSoundsController.h"

namespace Features::Player {
namespace {

class MovementSoundsTest : public Battlefield {
protected:
  MovementSoundsTest() { _container.Register<Sounds::MovementSoundsController>(); }

  /// Lets a unit's movement make a sound and tells where it is heard.
  std::optional<Vector3> Step(const char* unit) {
    Get<UnitsService>().GetUnitView(unit).AnimationEvents().OnAnimationEvent("Sounds/StepLeft");
    std::optional<Vector3> place;
    Scenes::VisitRoots([&](SceneObject& root) {
      if (root.Name() != "Sound" || root.IsDestroyed()) return false;
      place = root.GetTransform().Position();
      root.Destroy();
      return true;
    });
    return place;
  }
};

TEST_F(MovementSoundsTest, AStepIsHeardWhereItFalls) {
  Spawn("before", "Knight", {1, 0, 0});
  Get<Sounds::MovementSoundsController>();
  Spawn("after", "Knight", {2, 0, 0});
  EXPECT_EQ(Step("before"), Vector3(1, 0, 0));
  EXPECT_EQ(Step("after"), Vector3(2, 0, 0));

  Get<Sounds::SoundService>().EnableSound = false;
  EXPECT_FALSE(Step("after"));
}

}  // namespace
}  // namespace Features::Player
