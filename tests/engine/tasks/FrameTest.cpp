#include "engine/tasks/Frame.h"

#include <gtest/gtest.h>

#include "engine/tasks/Clock.h"

namespace Engine {
namespace {

TEST(FrameTest, RunsItsPhasesInOrderAndPhysicsInFixedSteps) {
  std::string told;
  std::vector<std::unique_ptr<FrameStep>> steps;
  auto tell = [&](Phase phase, char letter) {
    steps.push_back(std::make_unique<FrameStep>(phase, "tell", [&told, letter] { told += letter; }));
  };
  tell(Phase::SceneChange, 's');
  tell(Phase::Draw, 'd');
  tell(Phase::Update, 'u');
  tell(Phase::Physics, 'p');
  tell(Phase::FixedUpdate, 'f');
  tell(Phase::Input, 'i');
  Frame::Run(0.05);
  EXPECT_EQ(told, "ifpfpuds");
  told.clear();
  Frame::Run(0.011);
  EXPECT_EQ(told, "ifpuds");
}

TEST(FrameTest, ALongFrameDoesNotJump) {
  float before = Clock::Time();
  Frame::Run(20);
  EXPECT_NEAR(Clock::Delta(), 1.0f / 3, 1e-5f);
  EXPECT_NEAR(Clock::Time() - before, 1.0f / 3, 1e-4f);
  EXPECT_EQ(Clock::RealDelta(), 20);
}

TEST(FrameTest, AFailingStepKeepsNoOtherFromRunning) {
  int runs = 0;
  FrameStep bad(Phase::Update, "bad step", [] { throw std::runtime_error("broken"); });
  FrameStep good(Phase::Update, "good step", [&] { runs++; });
  Frame::Run(0.1);
  Frame::Run(0.1);
  EXPECT_EQ(runs, 2);
}

/// Something with a frame step of its own that can be left from inside that step.
struct Context {
  Context(std::string& told, char name) : Told(told), Name(name) {}
  ~Context() { Told += Name; }
  std::string& Told;
  char Name;
  std::unique_ptr<FrameStep> Step;
};

TEST(FrameTest, RetiredThingsLastUntilTheEndOfTheFrame) {
  std::string told;
  auto first = std::make_unique<Context>(told, 'a');
  auto second = std::make_unique<Context>(told, 'b');
  first->Step = std::make_unique<FrameStep>(Phase::Update, "leave", [&] {
    Frame::Retire(std::move(first));
    Frame::Retire(std::move(second));
    told += "left ";
  });
  FrameStep draw(Phase::Draw, "draw", [&] { told += "drawn "; });
  FrameStep objects(Phase::Destruction, "objects", [&] { told += "objects "; });
  FrameStep scenes(Phase::SceneChange, "scenes", [&] { told += " scenes"; });
  Frame::Run(0.1);
  EXPECT_EQ(told, "left drawn objects ba scenes");
}

}  // namespace
}  // namespace Engine
