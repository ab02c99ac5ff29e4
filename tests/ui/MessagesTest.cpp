/*
 * Tests what the game tells its player: countdowns, the tutorial, the loading screen, short
 * messages and spoken dialogs. All share the fixture's translated texts. Much of it depends on
 * time, which passes only through RunFrames at 0.02 s a frame, so durations are checked by
 * counting frames. Several tests also destroy or hide a window midway, to see that the service
 * behind it copes.
 */
#include "core/context/ContextClasses.h"
#include "core/context/LoadingScreenReferenceContainer.h"
#include "Screen.h"
#include "ui/dialogs/DialogWidgetReferenceContainer.h"
#include "ui/notifications/NotificationsService.h"
#include "ui/notifications/TimersService.h"
#include "ui/tutorial/TutorialService.h"

namespace Features {
namespace {

using LocalizationConfig = LocalizationService::LocalizationConfig;

class MessagesTest : public ScreenTest {
protected:
  LocalizationService _texts{LocalizationConfig{{{"d", "д", "d"}, {"h", "ч", "h"}, {"m", "м", "m"}, {"s", "с", "s"}}}};
};

TEST_F(MessagesTest, ACountdownHasTwoUnitsAtMost) {
  Timers::TimersService timers(_texts, {"d", "h", "m", "s", 1});
  // The second unit is the one directly below the first. A day and half an hour is "1d", since the
  // hours are 0 and the minutes are not moved up. In the same way 7205 s is "2h" without its 5
  // seconds. Seconds are the exception: they are shown even when they are 0, as in "3m 0s".
  const std::pair<int, const char*> cases[] = {{86400 + 1800, "1d"}, {2 * 86400 + 3 * 3600 + 5, "2d 3h"},
                                               {7205, "2h"},         {7260, "2h 1m"},
                                               {180, "3m 0s"},       {0, "0s"}};
  for (auto [seconds, expected] : cases) EXPECT_EQ(timers.GetTimerFormat(std::chrono::seconds(seconds)), expected);
}

TEST_F(MessagesTest, TheTutorialTurnsItsPagesInARing) {
  using Network::Shared::Configs::Tutorial::TutorialConfig;
  // Two entries have the name "Move". The page must take its texts from the first, so "Never" must
  // not appear.
  TutorialConfig config{{}, {}, {{"Move", {{"Text", "Pull"}, {"Text", "Push"}}}, {"Move", {{"Text", "Never"}}}}};
  Tutorial::TutorialService tutorial(*_builder, config, _texts);
  // The first round closes the window on "Fight". The second shows that it opens on "Move" again.
  for (int opening = 0; opening < 2; opening++) {
    RunFrames(30);  // the second window's buttons lie where the first one's were tapped
    Click(tutorial.Widget().Button());
    RunFrames(5);
    auto* window = Scenes::FindFirst<Tutorial::TutorialWindow>();
    ASSERT_TRUE(window);
    // Looked up anew each time, because turning the page changes which widget is found.
    auto shownPage = [&] { return window->GetObject().FindInChildren<Tutorial::TutorialWidget>(); };
    EXPECT_EQ(shownPage()->Name, "Move");
    EXPECT_EQ(shownPage()->Texts.at(1)->Text->Text, "Pull");
    auto click = [&](const char* button) { Click(window->GetTransform().Find(button)->GetObject().Get<Button>()); };
    // Left from the first page leads round to the last. One step right returns to "Move", the next
    // reaches "Fight".
    click("Panel/Left");
    EXPECT_EQ(shownPage()->Name, "Company");
    click("Panel/Right");
    click("Panel/Right");
    EXPECT_EQ(shownPage()->Name, "Fight");
    click("Panel/Close");
    EXPECT_FALSE(_builder->IsAnyWindowOpened());
  }
}

TEST_F(MessagesTest, ALoadingScreenThatDissolvesIsInNobodysWayAndEnds) {
  using Core::LoadingScreenReferenceContainer;
  // The fixture does not register these classes, and the template of the loading screen needs
  // them.
  Core::AddContextClasses();
  auto& screen = LoadingScreenReferenceContainer::Show(
      _resources.NeedResource<LoadingScreenReferenceContainer>("Prefabs/UI/Widgets/LoadingScreen"));
  // The handle turns false once the object is destroyed, which lets the test watch the picture
  // after its component has gone.
  Handle<SceneObject> picture = screen.GetObject();
  RunFrames(1);
  Vector2 middle = Vector2(Screen::Size()) / 2.0f;
  EXPECT_TRUE(Pointers::HitTest(middle));
  screen.Remove();
  // One frame after the removal the component is gone and touches pass through, but the picture is
  // still there to fade. After 60 more frames, 1.2 s, it must be gone too.
  RunFrames(1);
  EXPECT_FALSE(Scenes::FindFirst<LoadingScreenReferenceContainer>());
  EXPECT_FALSE(Pointers::HitTest(middle));
  EXPECT_TRUE(picture);
  RunFrames(60);
  EXPECT_FALSE(picture);
}

TEST_F(MessagesTest, MessagesStackAndFindAPlaceWhenTheirWindowIsGone) {
  Notifications::NotificationsService service(_texts, _resources);
  auto& own = *Scenes::FindFirst<Notifications::NotificationsContainer>();
  auto& first = Instantiate(own, own.GetTransform());
  auto& second = Instantiate(own, own.GetTransform());
  auto textsIn = [](Component& container) {
    std::string texts;
    for (Transform* child : container.GetTransform().Children())
      if (child->GetObject().Find<Notifications::NotificationWidget>())
        texts += child->GetObject().FindInChildren<TextLabel>()->Text + " ";
    return texts;
  };
  service.RegisterNotificationContainer(first);
  service.RegisterNotificationContainer(second);
  // With no container named, a message goes to the one registered last.
  service.ShowNotification("one");
  service.ShowNotification("two", nullptr, 3);
  service.ShowNotification("three", &first);
  EXPECT_EQ(textsIn(second), "one two ");
  EXPECT_EQ(textsIn(first), "three ");
  // This is 2 s. "one" has run out by then, while "two" was given 3 s.
  RunFrames(100);
  EXPECT_EQ(textsIn(second), "two ");

  // Destroyed without being unregistered. The next message must go to the container found at the
  // start, not to the destroyed one, nor to the first copy, which is still registered.
  second.GetObject().Destroy();
  RunFrames(1);
  service.ShowNotification("four");
  EXPECT_EQ(textsIn(own), "four ");
  service.UnregisterNotificationContainer(first);
}

TEST_F(MessagesTest, APressHurriesASpeakerOnButNotInTheFirstMoment) {
  using Dialogs::DialogWidgetReferenceContainer;
  auto& window = _builder->ShowWindow<DialogWidgetReferenceContainer>("Dialog", {});
  Transform& panel = *window.GetTransform().Find("Panel/Sheet");
  auto& button = panel.Find("Skip")->GetObject().Get<Button>();
  RunFrames(5);
  Tasks tasks;
  auto speak = [&](float speed) { return tasks.Run(window.Speak({"Somebody speaks"}, speed, 2)); };
  auto framesUntilEnd = [&](const TaskHandle& speech) {
    int frames = 0;
    // The limit lets a speech that never ends fail the test instead of blocking it.
    for (; speech.IsRunning() && frames < 1000; frames++) RunFrames(1);
    return frames;
  };

  TaskHandle speech = speak(0);
  // The phrase stays for the 2 s passed to Speak, which is 100 frames, and one more ends the task.
  EXPECT_NEAR(framesUntilEnd(speech), 101, 2) << "without a speed the phrase stands at once";
  speech = speak(0);
  RunFrames(10);
  Click(button);
  // The press after 10 frames, 0.2 s, is ignored: 101 - 10 = 91 frames remain.
  EXPECT_NEAR(framesUntilEnd(speech), 91, 2) << "too soon after the phrase has come in";
  speech = speak(0);
  RunFrames(40);
  Click(button);
  // After 40 frames, 0.8 s, the press counts. Without it about 61 frames would remain.
  EXPECT_NEAR(framesUntilEnd(speech), 13, 2);

  speech = speak(60);
  RunFrames(10);
  float before = panel.Find("Text/Content")->Position().y;
  Click(button);
  RunFrames(1);
  // A press makes the moving text 25 times as fast: 60 * 25 * 0.02 = 30 in one frame instead of
  // 1.2. While the text moves, a press counts after just 10 frames.
  EXPECT_NEAR(panel.Find("Text/Content")->Position().y - before, 60 * 25 * 0.02f, 0.1f);

  _builder->HideWindow(window);
  RunFrames(10);
  EXPECT_FALSE(speech.IsRunning()) << "the window is gone";
}

}  // namespace
}  // namespace Features
