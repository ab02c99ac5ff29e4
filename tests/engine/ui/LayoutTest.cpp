#include "engine/ui/layout/Layout.h"

#include <gtest/gtest.h>

#include "engine/platform/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/layout/ContentFitter.h"
#include "engine/ui/layout/GridLayout.h"
#include "engine/ui/layout/LayoutElement.h"
#include "engine/ui/layout/LineLayout.h"

namespace Engine {
namespace {

class LayoutTest : public testing::Test {
protected:
  void SetUp() override {
    Screen::Set({1920, 1080}, 96);
    _canvas = &SceneObject::Make("Canvas").Add<Canvas>();
  }
  void TearDown() override { Scenes::Clear(); }

  static RectTransform& MakeElement(Component& parent, Vector2 size) {
    RectTransform& rect = RectTransform::Of(SceneObject::Make("Element", &parent.GetTransform()));
    rect.SetAnchors(Vector2(0.5f), Vector2(0.5f));
    rect.SetSize(size);
    return rect;
  }

  // The place of an element's upper left corner and its size, seen from the upper left corner of its parent.
  static Vector4 PlaceOf(RectTransform& element) {
    Rect parent = element.ParentRect()->Area();
    Vector2 corner =
        Vector2(element.GetTransform().LocalPosition()) + Vector2(element.Area().Min().x, element.Area().Max().y);
    return {corner.x - parent.Min().x, parent.Max().y - corner.y, element.Size().x, element.Size().y};
  }

  Canvas* _canvas = nullptr;
};

TEST_F(LayoutTest, ElementsHangOnTheirAnchorsWhateverTheScreen) {
  RectTransform& panel = MakeElement(*_canvas, {400, 200});
  panel.SetAnchors({1, 0}, {1, 0});
  panel.SetPivot({1, 0});
  panel.SetAnchoredPosition({-10, 20});
  RectTransform& bar = MakeElement(panel, {-20, 30});
  bar.SetAnchors({0, 1}, {1, 1});
  bar.SetPivot({0.5f, 1});
  bar.SetSizeDelta({-20, 30});
  bar.SetAnchoredPosition({0, -5});

  EXPECT_EQ(panel.GetTransform().Position(), Vector3(1910, 20, 0));
  EXPECT_EQ(PlaceOf(bar), Vector4(10, 5, 380, 30));
  panel.SetSize({600, 200});
  EXPECT_EQ(PlaceOf(bar), Vector4(10, 5, 580, 30));

  // Twice as many pixels and a taller screen: the canvas grows upwards.
  Screen::Set({3840, 3000}, 96);
  Canvas::FollowScreen();
  EXPECT_EQ(_canvas->GetTransform().LocalScale().x, 2);
  EXPECT_EQ(_canvas->GetRect().Size(), Vector2(1920, 1500));
  EXPECT_EQ(panel.GetTransform().Position(), Vector3(3820, 40, 0));
  EXPECT_TRUE(panel.Covers({3000, 200}));
  EXPECT_FALSE(panel.Covers({3000, 450}));
}

TEST_F(LayoutTest, AnElementKeepsItsPlaceOrItsAnchorsInANewParent) {
  RectTransform& first = MakeElement(*_canvas, {400, 200});
  RectTransform& second = MakeElement(*_canvas, {800, 800});
  RectTransform& element = MakeElement(first, {50, 50});
  element.SetAnchors({0, 0}, {0, 0});
  element.SetAnchoredPosition({30, 30});
  Vector3 place = element.GetTransform().Position();
  element.GetTransform().SetParent(&second.GetTransform());
  EXPECT_EQ(element.GetTransform().Position(), place);
  element.GetTransform().SetParent(&first.GetTransform());
  EXPECT_EQ(element.AnchoredPosition(), Vector2(30, 30));
  element.GetTransform().SetParent(&second.GetTransform(), Keep::Local);
  EXPECT_EQ(element.AnchoredPosition(), Vector2(30, 30));
  EXPECT_EQ(element.GetTransform().LocalPosition(), Vector3(-370, -370, 0));
}

TEST_F(LayoutTest, AGridOfSlotsCanBeReadAtOnce) {
  for (Vector2Int screen : {Vector2Int(1920, 1080), Vector2Int(1280, 800)}) {
    Screen::Set(screen, 96);
    Canvas::FollowScreen();
    float scale = Canvas::ScaleFactor();
    RectTransform& board = MakeElement(*_canvas, {894, 534});
    auto& grid = board.GetObject().Add<GridLayout>();
    grid.CellSize = {84, 84};
    grid.Spacing = {6, 6};
    grid.Columns = 10;
    grid.Direction = GridDirection::Columns;
    std::vector<RectTransform*> slots;
    for (int i = 0; i < 60; i++) slots.push_back(&MakeElement(board, {10, 10}));
    Layout::RebuildNow(board);
    for (int x = 0; x < 10; x++) {
      for (int y = 0; y < 6; y++) {
        Vector3 expected = board.GetTransform().Position() + scale * Vector3(-447 + 42 + 90 * x, 267 - 42 - 90 * y, 0);
        Vector3 slot = slots[x * 6 + y]->GetTransform().Position();
        EXPECT_NEAR(glm::length(slot - expected), 0, 0.001f) << x << " " << y;
      }
    }
  }
}

TEST_F(LayoutTest, ALineSharesItsRoom) {
  RectTransform& row = MakeElement(*_canvas, {500, 100});
  auto& layout = row.GetObject().Add<RowLayout>();
  layout.Padding = {.Left = 10, .Right = 10, .Top = 5, .Bottom = 5};
  layout.Spacing = 10;
  RectTransform& fixed = MakeElement(row, {100, 40});
  RectTransform& modest = MakeElement(row, {0, 0});
  auto& wish = modest.GetObject().Add<LayoutElement>();
  wish.MinSize = {50, 30};
  wish.PreferredSize = {150, 30};
  RectTransform& hidden = MakeElement(row, {300, 40});
  hidden.GetObject().SetActive(false);

  Layout::RebuildNow(row);
  EXPECT_EQ(PlaceOf(fixed), Vector4(10, 5, 100, 40));
  EXPECT_EQ(PlaceOf(modest), Vector4(120, 5, 150, 30));
  layout.Align = Alignment::BottomRight;
  Layout::RebuildNow(row);
  EXPECT_EQ(PlaceOf(fixed), Vector4(230, 55, 100, 40));
  row.SetSize({220, 100});
  Layout::RebuildNow(row);
  EXPECT_EQ(PlaceOf(modest), Vector4(120, 65, 90, 30));
}

TEST_F(LayoutTest, IsWorkedOutOnceAfterAChange) {
  RectTransform& column = MakeElement(*_canvas, {200, 10});
  column.GetObject().Add<ColumnLayout>().Spacing = 4;
  column.GetObject().Add<ContentFitter>();
  RectTransform& toast = MakeElement(column, {200, 50});
  RectTransform& other = MakeElement(column, {200, 50});
  Layout::Update();
  EXPECT_EQ(column.Size(), Vector2(200, 104));

  uint64_t count = Layout::Count();
  Layout::Update();
  EXPECT_EQ(Layout::Count(), count);
  toast.SetSize({200, 20});
  Layout::Update();
  EXPECT_EQ(Layout::Count(), count + 1);
  EXPECT_EQ(PlaceOf(other), Vector4(0, 24, 200, 50));
}

TEST_F(LayoutTest, AChildThatLeavesAndComesBackInOneFrameIsPlaced) {
  RectTransform& column = MakeElement(*_canvas, {200, 300});
  column.GetObject().Add<ColumnLayout>();
  RectTransform& line = MakeElement(column, {200, 50});
  Layout::Update();
  line.GetTransform().SetParent(&_canvas->GetTransform());
  line.GetTransform().SetPosition({5, 5, 0});
  line.GetTransform().SetParent(&column.GetTransform());
  Layout::Update();
  EXPECT_EQ(PlaceOf(line), Vector4(0, 0, 200, 50));
}

TEST_F(LayoutTest, WhatALayoutLeavesAloneMayHaveOneOfItsOwn) {
  RectTransform& column = MakeElement(*_canvas, {200, 300});
  column.GetObject().Add<ColumnLayout>();
  RectTransform& badge = MakeElement(column, {80, 40});
  badge.GetObject().Add<LayoutElement>().Ignored = true;
  badge.GetObject().Add<RowLayout>();
  MakeElement(badge, {30, 40});
  RectTransform& sign = MakeElement(badge, {30, 40});
  Layout::Update();
  EXPECT_EQ(PlaceOf(badge), Vector4(60, 130, 80, 40));
  EXPECT_EQ(PlaceOf(sign), Vector4(30, 0, 30, 40));
}

}  // namespace
}  // namespace Engine
