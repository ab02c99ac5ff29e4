#include <gtest/gtest.h>

#include "engine/assets/AssetFiles.h"
#include "engine/input/Input.h"
#include "engine/input/Keys.h"
#include "engine/platform/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/CanvasMesh.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/DropDown.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/TextField.h"
#include "engine/ui/layout/LineLayout.h"
#include "engine/ui/pointer/Pointers.h"
#include "engine/ui/UiClasses.h"
#include "engine/ui/UserInterface.h"

namespace Engine {
namespace {

class ControlsTest : public testing::Test {
protected:
  void SetUp() override {
    static const std::unique_ptr<Font> font = Font::Read(AssetFiles({"build/assets"}), "Fonts/Main");
    TextLabel::SetDefaultFont(font.get());
    AddUiClasses();
    Screen::Set({1920, 1080}, 96);
    _canvas = &SceneObject::Make("Canvas").Add<Canvas>();
  }
  void TearDown() override { Scenes::Clear(); }

  template <class T>
  static T& Make(Component& parent, Vector2 size) {
    SceneObject& object = SceneObject::Make("Element", &parent.GetTransform());
    RectTransform& rect = RectTransform::Of(object);
    rect.SetAnchors(Vector2(0.5f), Vector2(0.5f));
    rect.SetSize(size);
    return object.Add<T>();
  }

  /// A window of 200 by 200 units in the middle of the screen, at the top of content that is 600 high.
  ScrollView& MakeScrollView() {
    auto& view = Make<Image>(*_canvas, {200, 200}).GetObject().Add<ScrollView>();
    view.Content = Handle(Make<Image>(view, {200, 600}).GetRect());
    view.SetNormalizedPosition({0, 1});
    return view;
  }

  void Touch(FingerPhase phase, Vector2 position, int finger = 1) { _pointers.Process({finger, phase, position}); }
  void Click(Vector2 position) {
    Touch(FingerPhase::Down, position);
    Touch(FingerPhase::Up, position);
  }

  Pointers _pointers;
  Canvas* _canvas = nullptr;
};

TEST_F(ControlsTest, AButtonShowsWhetherItIsHeldAndSwitchedOff) {
  Make<Image>(*_canvas, {200, 100}).GetObject().Add<Button>();
  auto& button = *Scenes::FindFirst<Button>();
  auto& image = button.GetObject().Get<Image>();
  Sprite pressed;
  button.Looks.Pressed.Picture = &pressed;
  EXPECT_EQ(button.State(), SelectionState::Normal);
  Touch(FingerPhase::Down, {960, 540});
  EXPECT_EQ(button.State(), SelectionState::Pressed);
  Frame::Run(0.02);
  EXPECT_EQ(image.StatePicture, &pressed);
  Touch(FingerPhase::Held, {100, 100});
  Frame::Run(0.02);
  EXPECT_EQ(image.StatePicture, nullptr);
  EXPECT_EQ(button.State(), SelectionState::Selected);
  Touch(FingerPhase::Cancelled, {100, 100});
  Click({100, 100});
  EXPECT_EQ(button.State(), SelectionState::Normal);
  _canvas->GetObject().Add<CanvasGroup>().Interactable = false;
  EXPECT_EQ(button.State(), SelectionState::Disabled);
  EXPECT_TRUE(button.Interactable);
}

TEST_F(ControlsTest, TouchesAndKeysPressTwoButtonsAtOnce) {
  Input input;
  UserInterface userInterface(nullptr);
  input.SetKeyFingers(KeyFingers({{Key::Space, "Leap", {20, 0}}}, &UserInterface::FindPoint));
  auto& strike = Make<Image>(*_canvas, {200, 100}).GetObject().Add<Button>();
  auto& leap = Make<Image>(*_canvas, {200, 100}).GetObject().Add<Button>();
  leap.GetObject().SetName("Leap");
  leap.GetTransform().SetPosition({300, 300, 0});
  int strikes = 0;
  Subscriptions listeners;
  strike.Clicked.Subscribe(listeners, [&] { strikes++; });

  SystemEvents::Touched().Raise({7, TouchKind::Down, {960, 540}});
  SystemEvents::KeyChanged().Raise({Key::Space, true});
  for (int i = 0; i < 2; i++) Frame::Run(0.02);
  EXPECT_EQ(strike.State(), SelectionState::Pressed);
  EXPECT_EQ(leap.State(), SelectionState::Pressed);
  SystemEvents::Touched().Raise({7, TouchKind::Up, {960, 540}});
  Frame::Run(0.02);
  EXPECT_EQ(strikes, 1);
  EXPECT_EQ(leap.State(), SelectionState::Pressed);

  _canvas->GetObject().SetActive(false);
  EXPECT_FALSE(UserInterface::FindPoint("Leap", {0, 0}));
}

TEST_F(ControlsTest, AScrollViewFollowsTheFingerAndSwingsBack) {
  ScrollView& view = MakeScrollView();
  RectTransform& content = *view.Content;
  EXPECT_EQ(content.AnchoredPosition(), Vector2(0, -200));
  view.SetNormalizedPosition({0, 0.25f});
  EXPECT_EQ(view.NormalizedPosition(), Vector2(0, 0.25f));

  view.SetNormalizedPosition({0, 1});
  Touch(FingerPhase::Down, {960, 540});
  Touch(FingerPhase::Held, {960, 560});
  EXPECT_EQ(content.AnchoredPosition(), Vector2(0, -190)) << "all but the ten pixels that make it a drag";
  Touch(FingerPhase::Held, {990, 620});
  EXPECT_EQ(content.AnchoredPosition(), Vector2(0, -130));
  // Beyond its end the content comes along less and less, and goes back when it is let go.
  Touch(FingerPhase::Held, {960, 400});
  EXPECT_LT(content.AnchoredPosition().y, -200);
  EXPECT_GT(content.AnchoredPosition().y, -360);
  Touch(FingerPhase::Cancelled, {960, 400});
  for (int i = 0; i < 60; i++) Frame::Run(0.02);
  EXPECT_NEAR(view.NormalizedPosition().y, 1, 1e-5f);

  content.SetSize({100, 100});
  view.SetNormalizedPosition({0, 0});
  EXPECT_NEAR(content.AnchoredPosition().y, 50, 0.001f) << "content that fits lies at the top";
  EXPECT_EQ(content.AnchoredPosition().x, 0) << "and stays in the middle when only up and down is scrolled";
}

TEST_F(ControlsTest, AFlickedListGlidesOnUntilAFingerHoldsIt) {
  RectTransform& content = *MakeScrollView().Content;
  Touch(FingerPhase::Down, {960, 540});
  for (float y : {560.f, 580.f, 600.f}) {
    Touch(FingerPhase::Held, {960, y});
    Frame::Run(0.02);
  }
  Touch(FingerPhase::Up, {960, 600});
  float released = content.AnchoredPosition().y;
  Frame::Run(0.02);
  EXPECT_GT(content.AnchoredPosition().y, released + 1);
  Touch(FingerPhase::Down, {960, 540});
  float held = content.AnchoredPosition().y;
  Frame::Run(0.02);
  EXPECT_EQ(content.AnchoredPosition().y, held);
}

TEST_F(ControlsTest, TheLastOfTwoFingersScrolls) {
  RectTransform& content = *MakeScrollView().Content;
  Touch(FingerPhase::Down, {960, 540}, 1);
  Touch(FingerPhase::Held, {960, 560}, 1);
  Touch(FingerPhase::Down, {960, 500}, 2);
  Touch(FingerPhase::Held, {960, 520}, 2);
  Touch(FingerPhase::Held, {960, 600}, 1);
  Touch(FingerPhase::Held, {960, 530}, 2);
  EXPECT_EQ(content.AnchoredPosition(), Vector2(0, -170));
}

TEST_F(ControlsTest, ADropDownOffersItsOptionsInTheirOrder) {
  auto& choice = Make<Image>(*_canvas, {200, 50}).GetObject().Add<DropDown>();
  Image& list = Make<Image>(choice, {200, 100});
  list.GetObject().Add<ColumnLayout>();
  Image& item = Make<Image>(list, {200, 50});
  item.GetObject().Add<Button>();
  Make<TextLabel>(item, {200, 50}).CatchesPointers = false;
  list.GetObject().SetActive(false);
  choice.List = list.GetRect();
  choice.Item = item.GetRect();
  std::vector<int> chosen;
  Subscriptions listeners;
  choice.ValueChanged.Subscribe(listeners, [&](int value) { chosen.push_back(value); });
  choice.SetOptions({"one", "two"});
  choice.SetValue(1);
  choice.SetOptions({"uno", "dos"});
  EXPECT_EQ(choice.Value(), 1);

  Click({960, 540});
  EXPECT_TRUE(choice.IsOpen());
  std::vector<std::string> texts;
  for (TextLabel* label : list.GetObject().FindAllInChildren<TextLabel>()) texts.push_back(label->Text);
  EXPECT_EQ(texts, (std::vector<std::string>{"uno", "dos"}));
  RectTransform::Of(choice.GetObject()).SetAnchoredPosition({100, 0});
  Frame::Run(0.02);
  EXPECT_EQ(list.GetTransform().Position(), choice.GetTransform().Position()) << "the list stays at the control";
  RectTransform::Of(choice.GetObject()).SetAnchoredPosition({0, 0});
  Frame::Run(0.02);
  Click({960, 565});  // the upper half of the list
  EXPECT_FALSE(choice.IsOpen());
  EXPECT_EQ(chosen, (std::vector{1, 0}));
  for (int i = 0; i < 20; i++) Frame::Run(0.02);
  EXPECT_FALSE(list.GetObject().IsActive());
  EXPECT_EQ(list.GetTransform().Parent(), &choice.GetTransform());
  EXPECT_EQ(list.GetRect().AnchoredPosition(), Vector2(0, 0));
  EXPECT_EQ(list.GetTransform().Children().size(), 1u);

  Click({960, 540});
  Click({100, 100});  // the blocker
  EXPECT_FALSE(choice.IsOpen());
  EXPECT_EQ(chosen.size(), 2u);
}

TEST_F(ControlsTest, ATextFieldTakesWhatIsTyped) {
  auto& field = Make<Image>(*_canvas, {300, 50}).GetObject().Add<TextField>();
  field.Label = Make<TextLabel>(field, {280, 50});
  field.Label->CatchesPointers = false;
  field.MaxLength = 5;
  auto type = [](std::string_view letters, Key key = Key::None) {
    Keys::Write(letters);
    if (key != Key::None) Keys::Change({key, true});
    Keys::Advance();
    Frame::Run(0.02);
    if (key != Key::None) Keys::Change({key, false});
  };
  type("x");
  EXPECT_EQ(field.Value(), "");
  Click({960, 540});
  type("Щит");
  type("", Key::Left);
  type("", Key::Backspace);
  type("a");
  EXPECT_EQ(field.Value(), "Щaт");
  type("bcd");
  EXPECT_EQ(field.Value(), "Щaт") << "no more than five letters";
  Click({975, 540});
  type("б");
  EXPECT_EQ(field.Value(), "Щaбт") << "the finger puts the cursor between the letters";

  // Several keystrokes within one frame apply in their order.
  field.SetValue("abc");
  for (int repeat = 0; repeat < 2; repeat++) Keys::Change({Key::Backspace, true});
  Keys::Change({Key::Backspace, false});
  type("x");
  EXPECT_EQ(field.Value(), "ax");
  type("yz", Key::Backspace);
  EXPECT_EQ(field.Value(), "axy");

  field.Content = TextContent::WholeNumber;
  field.SetValue("12");
  type("x");
  type("3", Key::Enter);
  type("4");
  EXPECT_EQ(field.Value(), "123");
  EXPECT_EQ(field.Label->Text, "123");
}

TEST_F(ControlsTest, ACanvasIsBuiltAnewOnlyWhenItLooksDifferent) {
  TextLabel& label = Make<TextLabel>(*_canvas, {300, 50});
  Image& image = Make<Image>(*_canvas, {300, 50});
  CanvasMesh mesh;
  auto changes = [&] {
    uint64_t before = mesh.Triangles().Revision;
    mesh.Update(_canvas->GetRect());
    return mesh.Triangles().Revision != before;
  };
  EXPECT_TRUE(changes());
  EXPECT_FALSE(changes());
  const std::pair<const char*, std::function<void()>> changed[] = {
      {"text", [&] { label.Text = "Level 2"; }},
      {"text that a layout has measured", [&] { label.Text = "Level 3", label.PreferredSize(); }},
      {"fill", [&] { image.FillMethod = ImageFill::Radial, image.FillAmount = 0.4f; }},
      {"tint", [&] { image.Tint.A = 0.5f; }},
      {"place",
       [&] {
         image.GetTransform().SetPosition({5, 5, 0});
       }},
      {"size",
       [&] {
         label.GetRect().SetSize({200, 50});
       }},
      {"material", [&] { image.OwnMaterial(); }},
      {"active", [&] { label.GetObject().SetActive(false); }},
  };
  for (auto& [what, change] : changed) {
    change();
    EXPECT_TRUE(changes()) << what;
    EXPECT_FALSE(changes()) << what;
  }
}

}  // namespace
}  // namespace Engine
