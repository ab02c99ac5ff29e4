/*
 * Checks three debugging aids: the gizmo drawer, the drag handle of a panel and the component that
 * shows a unit's blackboard. The fixture adds a field with running services, from which the last
 * case takes its units. The handle and the component are called directly, without real pointer
 * input or an inspector.
 */
#include <gtest/gtest.h>

#include "ai/tree/UnitAIRoot.h"
#include "debug/AIDebugComponent.h"
#include "debug/DebugGizmoDrawer.h"
#include "debug/panel/DebugWidgetHandle.h"
#include "ThinkingField.h"

namespace Features::Debug {
namespace {

class DebugHelpersTest : public testing::Test, public ThinkingField {
protected:
  Subscriptions _subscriptions;
};

TEST_F(DebugHelpersTest, TheGizmoDrawerSurvivesASceneLoad) {
  int drawn = 0;
  DebugGizmoDrawer::Debug().DrawGizmos.Subscribe(_subscriptions, [&] { drawn++; });
  auto load = Scenes::Load("Practice");
  // The limit of 1000 frames turns a load that never ends into a finished loop instead of a
  // hanging test.
  for (int frame = 0; frame < 1000 && !load->IsDone(); frame++) Frame::Run(0.02);
  // Exactly one call shows that the subscription made before the load still holds and was not
  // doubled.
  DebugGizmoDrawer::Debug().OnDrawGizmos();
  EXPECT_EQ(drawn, 1);
}

TEST_F(DebugHelpersTest, TheHandleRelaysOnlyDragsThatHaveBegun) {
  auto& handle = SceneObject::Make("Handle").Add<DebugWidgetHandle>();
  std::string heard;
  handle.BeginDrag.Subscribe(_subscriptions, [&](const PointerEvent&) { heard += "begin "; });
  handle.Drag.Subscribe(_subscriptions, [&](const PointerEvent&) { heard += "drag "; });
  handle.EndDrag.Subscribe(_subscriptions, [&](const PointerEvent&) { heard += "end "; });
  // The first round drags and ends without a beginning and must stay silent; only the second round
  // is heard.
  for (bool begins : {false, true}) {
    if (begins) handle.OnBeginDrag({});
    handle.OnDrag({});
    handle.OnEndDrag({});
  }
  EXPECT_EQ(heard, "begin drag end ");
}

TEST_F(DebugHelpersTest, TheAIComponentShowsTheBlackboardAsItIsNow) {
  auto& units = Get<Units::UnitsService>();
  units.Spawn("imp", "Imp", {1, 0, 1}, {}, "Melee");
  // The cast to a reference throws if the unit has another kind of controller, so the case cannot
  // go on with a wrong one.
  AI::Blackboard& blackboard = dynamic_cast<AI::UnitAIRoot&>(units.GetUnitController("imp")).Blackboard;
  auto& component = SceneObject::Make("Inspector").Add<AI::AIDebugComponent>();
  component.Refresh();  // has no blackboard yet
  component.InjectBlackboard(blackboard);
  // The flag changes after the injection, so "true" can only appear if Refresh reads the
  // blackboard itself and not a copy taken earlier.
  blackboard.Enemy.AttackInProgress = true;
  component.Refresh();
  EXPECT_EQ(component.UnitId, "imp");
  EXPECT_EQ(component.AttackInProgress, "true");
}

}  // namespace
}  // namespace Features::Debug
