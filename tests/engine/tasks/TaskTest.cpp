#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/tasks/Clock.h"
#include "engine/tasks/Completion.h"
#include "engine/tasks/Frame.h"
#include "engine/tasks/Tasks.h"

namespace Engine {
namespace {

using Story = std::vector<std::string>;

/// Records when a coroutine's locals are destroyed.
struct Witness {
  Story& Told;
  std::string Name;
  ~Witness() { Told.push_back(Name + " gone"); }
};

void RunFrames(int count, double seconds = 0.1) {
  while (count-- > 0) Frame::Run(seconds);
}

TEST(TaskTest, WaitsEndInTheFrameThatTheirNamePromises) {
  std::map<std::string, int> framesWaited;
  bool isOpen = false;
  Tasks tasks;
  auto measure = [](std::map<std::string, int>& waited, std::string name, auto makeWait) -> Task<> {
    uint64_t begin = Clock::FrameNumber();
    auto wait = makeWait();
    co_await wait;
    waited[name] = int(Clock::FrameNumber() - begin);
  };
  FrameStep early(Phase::Update, "early", [&, done = false]() mutable {
    if (std::exchange(done, true)) return;
    tasks.Run(measure(framesWaited, "next frame", [] { return NextFrame(); }));
    tasks.Run(measure(framesWaited, "delay", [] { return Delay(0.25f); }));
    tasks.Run(measure(framesWaited, "no delay", [] { return Delay(0); }));
    tasks.Run(measure(framesWaited, "real delay", [] { return RealDelay(0.25f); }));
    tasks.Run(measure(framesWaited, "open door", [] { return Until([] { return true; }); }));
    tasks.Run(measure(framesWaited, "closed door", [&] { return Until([&] { return isOpen; }); }));
  });
  Clock::SetTimeScale(0.5f);
  RunFrames(5);
  isOpen = true;
  RunFrames(5);
  Clock::SetTimeScale(1);
  std::map<std::string, int> expected{{"next frame", 1}, {"delay", 5},     {"no delay", 1},
                                      {"real delay", 3}, {"open door", 0}, {"closed door", 5}};
  EXPECT_EQ(framesWaited, expected);
}

TEST(TaskTest, TasksGoOnInTheOrderInWhichTheyBeganToWait) {
  Story told;
  Tasks tasks;
  auto wait = [](Story& story, std::string name, float seconds) -> Task<> {
    co_await Delay(seconds);
    story.push_back(name);
    co_await NextFrame();
    story.push_back(name);
  };
  tasks.Run(wait(told, "a", 0.3f));
  tasks.Run(wait(told, "b", 0.1f));
  tasks.Run(wait(told, "c", 0.3f));
  Frame::Run(0.3);
  RunFrames(2);
  EXPECT_EQ(told, (Story{"a", "b", "c", "a", "b", "c"}));
}

TEST(TaskTest, AWaitThatHasANameCanBeAwaitedAgain) {
  Story told;
  Tasks tasks;
  auto count = [](Story& story, std::string name) -> Task<> {
    auto frame = NextFrame();
    for (int i = 1; i <= 3; i++) {
      co_await frame;
      story.push_back(name + std::to_string(i));
    }
  };
  tasks.Run(count(told, "a"));
  tasks.Run(count(told, "b"));
  RunFrames(4);
  EXPECT_EQ(told, (Story{"a1", "b1", "a2", "b2", "a3", "b3"}));
}

TEST(TaskTest, ResultsAndFailuresReachTheOneWhoAwaits) {
  auto divide = [](int a, int b) -> Task<int> {
    co_await NextFrame();
    if (b == 0) throw std::domain_error("by zero");
    co_return a / b;
  };
  Story told;
  Tasks tasks;
  tasks.Run([](Story& story, auto half) -> Task<> {
    int result = co_await half(6, 2);
    story.push_back(std::to_string(result));
    try {
      co_await half(1, 0);
    } catch (const std::domain_error& failure) {
      story.push_back(failure.what());
    }
  }(told, divide));
  RunFrames(2);
  EXPECT_EQ(told, (Story{"3", "by zero"}));
}

TEST(TaskTest, AFailureThatNobodyAwaitsIsLogged) {
  Story told;
  Subscriptions subscriptions;
  Log::OnLine().Subscribe(subscriptions, [&](const LogLine& line) { told.push_back(line.Text); });
  Tasks tasks;
  tasks.Run([]() -> Task<> {
    co_await NextFrame();
    throw std::runtime_error("the bridge broke");
  }());
  RunFrames(1);
  ASSERT_EQ(told.size(), 1u);
  EXPECT_NE(told[0].find("the bridge broke"), std::string::npos);
  EXPECT_NE(told[0].find("TaskTest.cpp"), std::string::npos);
}

/// An owner whose task uses it while it is ended.
struct Fader {
  explicit Fader(Story& told) : Told(told) {}
  ~Fader() { Told.push_back("owner gone"); }

  Task<> Inner() {
    Witness inner{Told, "inner"};
    co_await Delay(100);
    Told.push_back("never");
  }
  Task<> Outer() {
    Witness outer{Told, "outer"};
    try {
      co_await Inner();
    } catch (const Cancelled&) {
      Told.push_back("cancelled");
    }
    co_await NextFrame();
    Told.push_back("never");
  }

  Story& Told;
  Tasks Running;
};

TEST(TaskTest, TasksUnwindBeforeTheirOwnerGoes) {
  Story told;
  {
    Fader fader(told);
    fader.Running.Run(fader.Outer());
    RunFrames(2);
    EXPECT_TRUE(told.empty());
  }
  RunFrames(2);
  EXPECT_EQ(told, (Story{"owner gone", "inner gone", "cancelled", "outer gone"}));
}

TEST(TaskTest, ATaskThatEndsItsOwnerRunsOnToItsNextWait) {
  Story told;
  auto owner = std::make_unique<Tasks>();
  owner->Run([](Story& story, std::unique_ptr<Tasks>& own) -> Task<> {
    Witness witness{story, "task"};
    co_await NextFrame();
    own.reset();
    story.push_back("still here");
    co_await NextFrame();
    story.push_back("never");
  }(told, owner));
  RunFrames(3);
  EXPECT_EQ(told, (Story{"still here", "task gone"}));
}

TEST(TaskTest, AConditionMayEndTheTaskThatWaitsForIt) {
  Story told;
  Tasks tasks;
  bool isOver = false;
  TaskHandle task = tasks.Run([](Story& story, Tasks& own, bool& over) -> Task<> {
    Witness witness{story, "task"};
    auto wait = Until([&own, &over, text = std::string("a text that lies on the heap")] {
      if (over) own.StopAll();
      return text.empty();
    });
    co_await wait;
  }(told, tasks, isOver));
  RunFrames(2);
  EXPECT_TRUE(task.IsRunning());
  isOver = true;
  RunFrames(1);
  EXPECT_FALSE(task.IsRunning());
  EXPECT_EQ(told, (Story{"task gone"}));
}

TEST(TaskTest, ATokenEndsEveryWaitThatNamesIt) {
  Story told;
  Tasks tasks;
  CancelSource life;
  CancelSource attack;
  auto wait = [](Story& story, std::string name, CancelToken token) -> Task<> {
    Witness witness{story, name};
    co_await NextFrame(token);
    co_await Delay(100, token);
  };
  tasks.Run(wait(told, "attack", attack.Token()));
  tasks.Run(wait(told, "life", life.Token()));
  tasks.Run(wait(told, "free", {}));
  RunFrames(2);
  attack.Cancel();
  EXPECT_EQ(told, (Story{"attack gone"}));
  life.Cancel();
  EXPECT_EQ(told, (Story{"attack gone", "life gone"}));
  tasks.Run(wait(told, "late", life.Token()));
  EXPECT_EQ(told.back(), "late gone");
}

TEST(TaskTest, AnEndedOwnerTakesNoNewTasks) {
  Story told;
  Tasks tasks;
  tasks.StopAllAndRejectNew();
  tasks.Run([](Story& story) -> Task<> {
    Witness witness{story, "task"};
    co_await NextFrame();
  }(told));
  EXPECT_EQ(told, (Story{"task gone"}));
}

TEST(TaskTest, ACompletionLetsWhoWaitsGoOnAtOnceAndEndsHimWhenItGoes) {
  Story told;
  Tasks tasks;
  auto wait = [](Story& story, const Completion& completion) -> Task<> {
    Witness witness{story, "waiter"};
    co_await completion.Wait();
    story.push_back("over");
  };
  {
    Completion ended, dropped;
    tasks.Run(wait(told, ended));
    tasks.Run(wait(told, dropped));
    EXPECT_EQ(told, Story());
    ended.Complete();
    EXPECT_EQ(told, (Story{"over", "waiter gone"}));
    tasks.Run(wait(told, ended));
    EXPECT_EQ(told.size(), 4u);
  }
  EXPECT_EQ(told, (Story{"over", "waiter gone", "over", "waiter gone", "waiter gone"}));
}

}  // namespace
}  // namespace Engine
