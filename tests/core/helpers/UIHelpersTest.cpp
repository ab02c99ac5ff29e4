/*
 * Checks two UI helpers on a real canvas: scrolling a view to one of its elements, and fitting a
 * rectangle to the usable part of the screen. The fixture sets a screen of 1920 by 1080 before it
 * builds the canvas, and clears the scenes after each case. A changed screen reaches the safe zone
 * when a frame runs.
 */
#include "core/helpers/UIExtensions.h"

#include <gtest/gtest.h>

#include "core/helpers/CanvasBuilder.h"
#include "core/helpers/SafeZone.h"
#include "engine/platform/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"

namespace Core {
namespace {

class UIHelpersTest : public testing::Test {
protected:
  void SetUp() override {
    Screen::Set({1920, 1080}, 96);
    _canvas = &CanvasBuilder::BuildDefaultCanvas(0);
  }
  void TearDown() override { Scenes::Clear(); }

  RectTransform& MakeElement(Component& parent, Vector2 size, Vector2 position = Vector2(0)) {
    // Both anchors sit in the parent's middle, so the position is an offset from there.
    RectTransform& rect = RectTransform::Of(SceneObject::Make("Element", &parent.GetTransform()));
    rect.SetAnchors(Vector2(0.5f), Vector2(0.5f));
    rect.SetSize(size);
    rect.SetAnchoredPosition(position);
    return rect;
  }

  Canvas* _canvas = nullptr;
};

TEST_F(UIHelpersTest, ScrollsAnElementToTheMiddleAsFarAsTheEndsAllow) {
  RectTransform& window = MakeElement(*_canvas, {200, 100});
  auto& view = window.GetObject().Add<ScrollView>();
  EXPECT_EQ(NormalizeScrollDistance(view, 0, 50), 0) << "nothing to scroll";
  RectTransform& content = MakeElement(window, {1000, 100});
  view.Content = Handle(content);
  RectTransform& middle = MakeElement(content, {50, 50}, {100, 0});
  RectTransform& last = MakeElement(content, {50, 50}, {475, 0});

  // Content of 1000 in a window of 200 hides 800, and 80 of those are 0.1.
  EXPECT_EQ(NormalizeScrollDistance(view, 0, 80), 0.1f);
  ScrollToCenter(view, middle);
  EXPECT_NEAR(middle.GetTransform().Position().x, window.GetTransform().Position().x, 0.01f);
  // The last element's middle is 975 from the left end. Centring it would take a scroll of 875,
  // but only 800 are there, so the view stops at 1.
  ScrollToCenter(view, last);
  EXPECT_EQ(view.NormalizedPosition().x, 1);
}

TEST_F(UIHelpersTest, ASafeZoneKeepsOffTheNotch) {
  RectTransform& zone = MakeElement(*_canvas, {0, 0});
  zone.SetAnchors({0, 0}, {1, 1});
  auto& safe = zone.GetObject().Add<SafeZone>();
  // The left inset is 96 / 1920 = 0.05. The 54 at the bottom change nothing until ApplyY is set.
  Screen::Set({1920, 1080}, 96, Rect{{96, 54}, {1728, 1026}});
  Frame::Run(0.02);
  EXPECT_EQ(zone.AnchorMin(), Vector2(0.05f, 0));
  EXPECT_EQ(zone.AnchorMax(), Vector2(0.95f, 1));
  safe.ApplyY = true;
  Screen::Set({1920, 1080}, 96, Rect{{96, 108}, {1728, 972}});
  Frame::Run(0.02);
  EXPECT_EQ(zone.AnchorMin(), Vector2(0.05f, 0.1f));
}

}  // namespace
}  // namespace Core
