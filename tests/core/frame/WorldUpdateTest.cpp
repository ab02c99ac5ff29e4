#include "core/frame/WorldUpdate.h"

#include <gtest/gtest.h>

#include "core/container/Service.h"
#include "engine/assets/Assets.h"
#include "engine/platform/Application.h"
#include "engine/scene/Scenes.h"
#include "TemporaryFolder.h"

using Features::EngineWrappers::WorldUpdate;

namespace Core {

std::string Told;

/// Lets a test leave the context from wherever the engine happens to call the game.
struct Exit {
  std::function<void(const std::string& from)> Reached;
};

/// Passes on who steps on its object.
struct Doorstep : Component {
  Event<> Entered;

private:
  void TriggerEntered(Component&) override { Entered.Raise(); }
};

/// A service that subscribes to every phase of the frame, waits in a task, and has an object in the scene.
class Traveller {
public:
  Traveller(WorldUpdate& world, Exit& exit) : _exit(exit), _body(SceneObject::Make("Traveller")) {
    world.OnUpdate.Subscribe(_subscriptions, this, &Traveller::OnUpdate);
    world.OnLateUpdate.Subscribe(_subscriptions, this, &Traveller::OnLateUpdate);
    _body->Add<Doorstep>().Entered.Subscribe(_subscriptions, this, &Traveller::OnEntered);
    _tasks.Run(Travel());
  }
  ~Traveller() { Told += _body ? "object left behind " : "gone "; }

private:
  void Pass(const std::string& from) {
    Told += from + " ";
    _exit.Reached(from);
  }
  void OnEntered() { Pass("trigger"); }
  void OnUpdate() { Pass("update"); }
  void OnLateUpdate() { Pass("late"); }
  Task<> Travel() {
    while (true) {
      co_await NextFrame();
      Pass("task");
    }
  }

  Exit& _exit;
  Handle<SceneObject> _body;
  Subscriptions _subscriptions;
  Tasks _tasks;
};

/// Waits for the first service's phases to tell whether a service after it still hears them.
class Companion {
public:
  explicit Companion(WorldUpdate& world) {
    world.OnLateUpdate.Subscribe(_subscriptions, this, &Companion::OnLateUpdate);
  }

private:
  void OnLateUpdate() { Told += "companion "; }
  Subscriptions _subscriptions;
};

class WorldUpdateTest : public testing::Test {
protected:
  WorldUpdateTest() : World(SceneObject::Make("World Update").Add<WorldUpdate>()) {
    World.GetObject().MakePersistent();
    Told.clear();
  }
  ~WorldUpdateTest() override { Scenes::Clear(); }

  WorldUpdate& World;
};

TEST_F(WorldUpdateTest, TheSceneCanBeChangedFromInsideServicesThatEndWithIt) {
  TemporaryFolder content;
  content.Write("Scenes/Next.scene.json", "{}");
  Assets::Open({content.Path});
  const std::pair<std::string, std::string> cases[] = {{"trigger", "trigger gone "},
                                                       {"update", "trigger update gone "},
                                                       {"task", "trigger update task gone "},
                                                       {"late", "trigger update task late companion gone "}};
  for (auto& [from, expected] : cases) {
    Told.clear();
    Exit exit;
    auto context = std::make_unique<Container>();
    context->RegisterInstance(World);
    context->RegisterInstance(&exit, typeid(exit));
    context->Register<Traveller>();
    context->Register<Companion>();
    context->Resolve<Traveller>();
    context->Resolve<Companion>();
    exit.Reached = [&, from = from](const std::string& place) {
      if (place != from || !context) return;
      context->Dispose();
      Frame::Retire(std::move(context));
      Scenes::Load("Next");
    };
    FrameStep trigger(Phase::Physics, "a step on the doorstep", [] {
      if (Doorstep* doorstep = Scenes::FindFirst<Doorstep>()) doorstep->GetObject().RaiseTriggerEntered(*doorstep);
    });
    Frame::Run(0.02);
    Frame::Run(0.02);
    EXPECT_EQ(Told, expected) << "left from " << from;
  }
  Assets::Close();
}

TEST_F(WorldUpdateTest, AFailingHandlerSilencesNobody) {
  Subscriptions subscriptions;
  int updates = 0;
  World.OnUpdate.Subscribe(subscriptions, [] { throw std::runtime_error("a broken handler"); });
  World.OnUpdate.Subscribe(subscriptions, [&] { updates++; });
  Frame::Run(0.01);
  Frame::Run(0.01);
  EXPECT_EQ(updates, 2);
}

TEST_F(WorldUpdateTest, FocusIsToldOnceEachWay) {
  Subscriptions subscriptions;
  std::string told;
  World.OnAppFocus.Subscribe(subscriptions, [&](bool hasFocus) { told += hasFocus ? "back " : "away "; });
  for (bool hasFocus : {false, false, true, true}) Application::SetFocus(hasFocus);
  EXPECT_EQ(told, "away back ");
}

}  // namespace Core

template struct Core::Service<Core::Traveller>;
template struct Core::Service<Core::Companion>;
