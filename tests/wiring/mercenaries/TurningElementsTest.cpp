#include "core/helpers/CanvasBuilder.h"
#include "mercenaries/formation/LockGlobalRotation.h"
#include "mercenaries/formation/RotatableTextPositionAdjuster.h"
#include "PlayedGame.h"

namespace Wiring {
namespace {

using TurningElementsTest = PlayedGame;

TEST_F(TurningElementsTest, ALabelOnATurningParentStaysUprightAndMovesItsPivot) {
  Transform& wheel =
      SceneObject::Make("Wheel", &Core::CanvasBuilder::BuildDefaultCanvas(0).GetTransform()).GetTransform();
  SceneObject& label = SceneObject::Make("Label", &wheel);
  label.Add<Mercenaries::LockGlobalRotation>();
  label.Add<Mercenaries::RotatableTextPositionAdjuster>();
  for (auto [degrees, pivot] : {std::pair(0.0f, 0.5f), {90.0f, 1.0f}, {-90.0f, 0.0f}, {30.0f, 0.75f}}) {
    SCOPED_TRACE(degrees);
    wheel.SetLocalRotation(FromEuler({0, 0, degrees}));
    label.GetTransform().SetLocalPosition({7, 7, 0});
    Run(0.02f);
    EXPECT_NEAR(label.GetTransform().Up().y, 1, 1e-4f);
    EXPECT_NEAR(RectTransform::Of(label).Pivot().x, pivot, 1e-4f);
    EXPECT_EQ(RectTransform::Of(label).Pivot().y, 0.5f);
    EXPECT_EQ(label.GetTransform().LocalPosition(), Vector3(0));
  }
}

}  // namespace
}  // namespace Wiring
