#include "core/context/Context.h"

#include <gtest/gtest.h>

#include "core/container/Service.h"
#include "core/context/ContextLoadingQueue.h"
#include "engine/tasks/Frame.h"

namespace Core {
namespace {

std::string Journal;

struct EagerTask : LoadingTask {
  void Run() override {
    Journal += "eager ";
    OnComplete();
    OnComplete();
  }
};
struct PatientTask : LoadingTask {
  static inline PatientTask* Waiting = nullptr;
  void Run() override {
    Journal += "patient ";
    Waiting = this;
  }
  void Finish() { OnComplete(); }
};

TEST(ContextLoadingQueueTest, RunsTasksOneAfterAnother) {
  Journal.clear();
  Container container;
  std::vector<float> progress;
  ContextLoadingQueue queue(container);
  queue.WithTask<EagerTask>().WithTask<PatientTask>().WithTask<EagerTask>().WithTask<EagerTask>();
  queue.WithProgressCallback([&](float share) { progress.push_back(share); }).WithCallback([] { Journal += "done"; });
  queue.Run();
  EXPECT_EQ(Journal, "eager patient ");
  PatientTask::Waiting->Finish();
  EXPECT_EQ(Journal, "eager patient eager eager done");
  EXPECT_EQ(progress, (std::vector<float>{0, 0.25f, 0.5f, 0.75f, 1, 1}));
  Frame::Settle();
}

TEST(ContextParametersTest, HoldOneValueOfEachType) {
  ContextParameters parameters;
  parameters.Append(3).Append(std::string("Default"));
  EXPECT_EQ(parameters.Get<int>(), 3);
  EXPECT_EQ(parameters.Get<float>(), 0);
  EXPECT_THROW(parameters.Append(4), std::invalid_argument);
}

/// A service that leaves its own context.
struct Portal {
  explicit Portal(Context& context) : Home(context) {}
  ~Portal() { Journal += "gone "; }
  void Dispose() { Journal += "disposed "; }
  void Enter() {
    Home.Unload();
    Journal += Name;  // still in memory
  }
  Context& Home;
  std::string Name = "entered ";
};

struct TestContext : Context {
  using Context::Context;
  Task<LoadingScreen> LoadScene() override { co_return LoadingScreen(); }
  void BuildServices() override {}
};

TEST(ContextTest, CanBeLeftFromInsideItsOwnServices) {
  Journal.clear();
  Container global;
  TestContext context(global, {});
  context.GetContainer().RegisterInstance<Context>(context);
  context.GetContainer().Register<Portal>();
  context.GetContainer().Resolve<Portal>().Enter();
  EXPECT_EQ(Journal, "disposed entered ");
  Frame::Settle();
  EXPECT_EQ(Journal, "disposed entered gone ");
}

}  // namespace
}  // namespace Core
