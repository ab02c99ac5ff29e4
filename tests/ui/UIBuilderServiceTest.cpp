#include "ui/builder/UIBuilderService.h"

#include "engine/scene/ComponentClasses.h"
#include "engine/scene/PartField.h"
#include "Screen.h"
#include "TemporaryFolder.h"
#include "ui/animations/UIAnimations.h"
#include "ui/dialogs/AcceptWindow.h"

namespace Features::UIBuilder {
namespace {

using UniversalAccept::AcceptWindow;

class Bars : public WidgetBase {
public:
  using SetupData = std::string;
  static inline std::string Told;
  void OnHidden() override { Told += "hidden "; }
  void Setup(const SetupData& data) { Told += data + " "; }
  void Dispose() override { Told += "disposed "; }
  RECORD()
};
DESCRIBE(Bars)

class UIBuilderServiceTest : public ScreenTest {
protected:
  UIBuilderServiceTest() {
    ComponentClasses::Add<Bars>();
    _content.Write("Prefabs/UI/Widgets/Bars.template.json",
                   R"({ "name": "Bars", "size": [10, 10], "components": { "CanvasGroup": {}, "Bars": {} } })");
    Assets::Open({_content.Path, "assets", "build/assets"});
    TextLabel::SetDefaultFont(Assets::Load<Font>("Fonts/Main"));
    Bars::Told.clear();
  }

  AcceptWindow& Show(WindowOptions options = {}) {
    return _builder->ShowWindow<AcceptWindow>("AcceptWindow", {.Title = "Title"}, 0, options);
  }

  TemporaryFolder _content;
};

TEST_F(UIBuilderServiceTest, AWidgetOfAHiddenGroupStartsHiddenAndFadesInWithIt) {
  _builder->SetWidgetGroupActive(WidgetGroup::HUD, false);
  Bars& bars = _builder->BuildWidget<Bars>("Bars", WidgetGroup::HUD, "set up");
  EXPECT_EQ(Bars::Told, "hidden set up ");
  EXPECT_EQ(bars.CanvasGroup().Alpha, 0);
  _builder->SetWidgetGroupActive(WidgetGroup::HUD, true);
  RunFrames(5);
  EXPECT_GT(bars.CanvasGroup().Alpha, 0);
  EXPECT_FALSE(bars.CanvasGroup().Interactable);
  RunFrames(8);
  EXPECT_EQ(bars.CanvasGroup().Alpha, 1);
  EXPECT_TRUE(bars.CanvasGroup().Interactable);
  _builder->Dispose();
  EXPECT_EQ(Bars::Told, "hidden set up disposed ");
}

TEST_F(UIBuilderServiceTest, WidgetsOfOneOrderShareACanvas) {
  Bars& first = _builder->BuildWidget<Bars>("Bars", WidgetGroup::HUD, 2);
  Bars& second = _builder->BuildWidget<Bars>("Bars", WidgetGroup::Belt, 2);
  EXPECT_EQ(&first.Canvas(), &second.Canvas());
  EXPECT_EQ(first.Canvas().GetObject().Name(), "WidgetCanvas2");
  EXPECT_LT(first.GetTransform().SiblingIndex(), second.GetTransform().SiblingIndex());
}

TEST_F(UIBuilderServiceTest, TheWorldIsBackAfterAWindowHoweverSoonItCloses) {
  for (int framesOpen : {0, 1, 10}) {
    AcceptWindow& window = Show({.FullScreen = true});
    Handle<AcceptWindow> shown = window;
    EXPECT_FALSE(Fingers::MultiTouch());
    RunFrames(framesOpen);
    EXPECT_EQ(_camera.IsRenderingLayers(), framesOpen < 10);
    _builder->HideWindow(window);
    _builder->HideWindow(window);
    EXPECT_FALSE(_builder->IsAnyWindowOpened());
    RunFrames(10);
    EXPECT_TRUE(_camera.IsRenderingLayers()) << "open for " << framesOpen;
    EXPECT_TRUE(Fingers::MultiTouch());
    EXPECT_FALSE(shown);
  }
}

TEST_F(UIBuilderServiceTest, AWindowOverAnotherGivesBackWhatItFound) {
  Bars& bars = _builder->BuildWidget<Bars>("Bars", WidgetGroup::HUD, 2);
  AcceptWindow& lower = Show({.FullScreen = true});
  RunFrames(15);
  EXPECT_EQ(bars.CanvasGroup().Alpha, 0);
  AcceptWindow& upper = _builder->ShowModalWindow<AcceptWindow>("AcceptWindow", {});
  RunFrames(15);
  EXPECT_TRUE(_camera.IsRenderingLayers());
  _builder->HideModalWindow(upper);
  EXPECT_FALSE(_camera.IsRenderingLayers());
  EXPECT_TRUE(_builder->IsAnyWindowOpened());
  _builder->HideWindow(lower);
  RunFrames(15);
  EXPECT_TRUE(_camera.IsRenderingLayers());
  EXPECT_EQ(bars.CanvasGroup().Alpha, 1);
}

TEST_F(UIBuilderServiceTest, AMissingWindowChangesNothing) {
  EXPECT_THROW(_builder->ShowWindow<AcceptWindow>("NoWindow", {}), std::runtime_error);
  EXPECT_TRUE(Fingers::MultiTouch());
  EXPECT_FALSE(_builder->IsAnyWindowOpened());
}

TEST_F(UIBuilderServiceTest, AFadeEndsExactlyAndNeverOutlivesItsTarget) {
  auto& group = SceneObject::Make("Group").Add<CanvasGroup>();
  Tasks tasks;
  TaskHandle fade = tasks.Run(UIAnimations::Fade(group, 0, 1, 1));
  for (float expected : {0.0f, 0.25f, 0.5f, 1.0f}) {
    EXPECT_TRUE(fade.IsRunning());
    Frame::Run(0.25);
    EXPECT_FLOAT_EQ(group.Alpha, expected);
  }
  EXPECT_FALSE(fade.IsRunning());

  fade = tasks.Run(UIAnimations::Fade(group, 1, 0, 1));
  group.GetObject().Destroy();
  RunFrames(2, 0.25f);
  EXPECT_FALSE(fade.IsRunning());
}

/// A group that other code has hidden stays hidden.
TEST_F(UIBuilderServiceTest, WidgetsMakeRoomForAWindowAndComeBackWithItsEnd) {
  Bars& belt = _builder->BuildWidget<Bars>("Bars", WidgetGroup::Belt, 2);
  Bars& slots = _builder->BuildWidget<Bars>("Bars", WidgetGroup::ActionSlots, 2);
  _builder->SetWidgetGroupActive(WidgetGroup::ActionSlots, false);
  AcceptWindow& window = Show({.Hides = {WidgetGroup::Belt, WidgetGroup::ActionSlots}});
  RunFrames(15);
  EXPECT_EQ(belt.CanvasGroup().Alpha, 0);
  _builder->HideWindow(window);
  RunFrames(15);
  EXPECT_EQ(belt.CanvasGroup().Alpha, 1);
  EXPECT_EQ(slots.CanvasGroup().Alpha, 0);
}

}  // namespace
}  // namespace Features::UIBuilder
