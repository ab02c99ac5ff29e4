#include <gtest/gtest.h>

#include "engine/scene/SceneClasses.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiClasses.h"
#include "TemporaryFolder.h"
#include "units/hero/PlayerInput.h"
#include "units/UnitClasses.h"

namespace Features::Player {
namespace {

class ControlPadTest : public testing::Test {
protected:
  ControlPadTest() {
    AddSceneClasses();
    AddUiClasses();
    Units::AddUnitClasses();
    _content.Write("Pad.template.json", R"({ "name": "Pad", "components": { "ControlPad": { "Trail": "Trail" } },
      "children": [{ "name": "Trail", "size": [40, 100], "components": { "Image": {} } }] })");
    Assets::Open({_content.Path});
    auto& canvas = SceneObject::Make("Canvas").Add<Canvas>();
    _pad = Instantiate(*Assets::Load<ControlPad>("Pad"), canvas.GetTransform());
  }
  ~ControlPadTest() override {
    Scenes::Clear();
    Assets::Close();
  }

  static void Run(float seconds) {
    for (float time = 0; time < seconds; time += 0.02f) Frame::Run(0.02);
  }
  static PointerEvent At(Vector2 position) {
    PointerEvent event;
    event.Position = position;
    return event;
  }

  TemporaryFolder _content;
  Handle<ControlPad> _pad;
};

TEST_F(ControlPadTest, OneThumbWalksTapsAndSwipes) {
  PlayerInput input;
  std::string told;
  Subscriptions subscriptions;
  input.OnAction.Subscribe(subscriptions, [&] { told += "strike "; });
  input.OnAction2.Subscribe(subscriptions, [&] { told += "turn "; });
  input.OnDirectionalAction.Subscribe(subscriptions, [&](Vector2 way) { told += fmt::format("{},{} ", way.x, way.y); });
  auto press = [&](std::optional<Vector2> drag, float seconds) {
    told.clear();
    _pad->OnPointerDown(At({300, 300}));
    if (drag) _pad->OnDrag(At(Vector2(300) + *drag));
    Run(seconds);
    Vector2 walked = input.Input();
    _pad->OnPointerUp(At({0, 0}));
    EXPECT_EQ(input.Input(), Vector2(0));
    return walked;
  };
  EXPECT_EQ(press(std::nullopt, 0.3f), Vector2(0));
  EXPECT_EQ(told, "strike turn ");
  press(std::nullopt, 0.4f);
  EXPECT_EQ(told, "");
  EXPECT_EQ(press(Vector2(-300, 0), 0.2f), Vector2(-1, 0));
  EXPECT_EQ(told, "-1,0 ");
  press(Vector2(-300, 0), 0.4f);
  EXPECT_EQ(told, "");
}

}  // namespace
}  // namespace Features::Player
