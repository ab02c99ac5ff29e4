/*
 * Follows components from creation to destruction: the order of their hooks, what destruction does
 * to handles, how long tasks live and how transforms change parents. Teller writes down each hook
 * and can run code inside it, which lets the tests make, move or destroy objects at awkward
 * moments. Reading the record empties it, so each expectation covers just what happened since the
 * last reading. Destroy marks an object, and the end of the frame removes it.
 */
#include "SceneTest.h"

namespace Engine {

DESCRIBE(Teller)

namespace {

using Lines = std::vector<std::string>;
class ComponentTest : public SceneTest {};

TEST_F(ComponentTest, HooksComeAtTheirTime) {
  SceneObject& lamp = SceneObject::Make("Lamp");
  lamp.Add<Teller>();
  EXPECT_EQ(Told(), (Lines{"Created Lamp", "Enabled Lamp"}));
  RunFrames(2);
  EXPECT_EQ(Told(), (Lines{"Start Lamp", "Update Lamp", "LateUpdate Lamp", "Update Lamp", "LateUpdate Lamp"}));
  lamp.SetActive(false);
  RunFrames(1);
  // Switching the object on and the component off with no frame between still tells both hooks at
  // once, but no update. Start does not come again.
  lamp.SetActive(true);
  lamp.Get<Teller>().SetEnabled(false);
  RunFrames(1);
  EXPECT_EQ(Told(), (Lines{"Disabled Lamp", "Enabled Lamp", "Disabled Lamp"}));
  lamp.Destroy();
  RunFrames(1);
  // The component was already disabled, so no second Disabled precedes this.
  EXPECT_EQ(Told(), (Lines{"Destroyed Lamp"}));
}

TEST_F(ComponentTest, AnInactiveObjectIsCreatedButWaitsWithTheRest) {
  SceneObject& room = SceneObject::Make("Room");
  room.SetActive(false);
  SceneObject& lamp = SceneObject::Make("Lamp", &room.GetTransform());
  lamp.Add<Teller>();
  RunFrames(1);
  EXPECT_EQ(Told(), (Lines{"Created Lamp"}));
  // IsSwitchedOn asks for the lamp's own switch, IsActive for those of its parents as well.
  EXPECT_TRUE(lamp.IsSwitchedOn());
  EXPECT_FALSE(lamp.IsActive());
  EXPECT_EQ(Scenes::FindFirst<Teller>(), nullptr);
  room.SetActive(true);
  RunFrames(1);
  EXPECT_EQ(Told(), (Lines{"Enabled Lamp", "Start Lamp", "Update Lamp", "LateUpdate Lamp"}));
  EXPECT_EQ(Scenes::FindFirst<Teller>(), &lamp.Get<Teller>());
}

TEST_F(ComponentTest, WhatIsMadeDuringTheUpdatesStartsInTheSameFrame) {
  SceneObject::Make("Maker").Add<Teller>().Then = [isMade = false](const std::string& hook) mutable {
    // The exchange lets only the first Update make a Spark; otherwise each later frame would add
    // one more.
    if (hook == "Update" && !std::exchange(isMade, true)) SceneObject::Make("Spark").Add<Teller>();
  };
  Told();
  RunFrames(1);
  // Spark is too late for this frame's Update but still gets Start and then LateUpdate, so
  // LateUpdate may come before the first Update.
  EXPECT_EQ(Told(), (Lines{"Start Maker", "Update Maker", "Created Spark", "Enabled Spark", "Start Spark",
                           "LateUpdate Maker", "LateUpdate Spark"}));
}

TEST_F(ComponentTest, AFailingHookKeepsNoOtherFromRunning) {
  SceneObject::Make("Bad").Add<Teller>().Then = [](const std::string& hook) {
    if (hook == "Update") throw std::runtime_error("broken lamp");
  };
  SceneObject::Make("Good").Add<Teller>();
  RunFrames(1);
  Lines told = Told();
  EXPECT_EQ(std::ranges::count(told, "Update Good"), 1);
  // The exception ends only that one call: the same component still gets its LateUpdate in this
  // frame.
  EXPECT_EQ(std::ranges::count(told, "LateUpdate Bad"), 1);
}

TEST_F(ComponentTest, ADestroyedObjectIsThereUntilTheFrameEnds) {
  SceneObject& room = SceneObject::Make("Room");
  Handle<SceneObject> lamp = SceneObject::Make("Lamp", &room.GetTransform());
  Handle<Teller> teller = lamp->Add<Teller>();
  Handle<Transform> place = lamp->GetTransform();
  // This step runs in the Draw phase of the frame below, after Destroy was called, and must still
  // find all three handles filled.
  FrameStep draw(Phase::Draw, "look", [&] { EXPECT_TRUE(lamp && teller && place); });
  room.Destroy();
  // Destroying twice is allowed and changes nothing.
  room.Destroy();
  EXPECT_TRUE(room.IsDestroyed());
  RunFrames(1);
  EXPECT_FALSE(lamp || teller || place);
  EXPECT_THROW(lamp->SetActive(true), std::logic_error);
}

TEST_F(ComponentTest, AHookMayTakeAPartOutOfADyingObject) {
  for (std::string saving : {"Disabled", "Destroyed"}) {
    SceneObject& room = SceneObject::Make("Room");
    Handle<SceneObject> lamp = SceneObject::Make("Lamp", &room.GetTransform());
    lamp->Add<Teller>();
    // The room's hook moves the lamp out while the room is being taken down. Both hooks are tried,
    // since either may be the last chance to save a child.
    room.Add<Teller>().Then = [&](const std::string& hook) {
      if (hook == saving) lamp->MakePersistent();
    };
    room.Destroy();
    RunFrames(1);
    ASSERT_TRUE(lamp) << saving;
    EXPECT_TRUE(lamp->IsActive()) << saving;
    // Drops the hooks of the frame that ended the room; the next one must bring updates alone,
    // with no new Start or Disabled.
    Told();
    RunFrames(1);
    EXPECT_EQ(Told(), (Lines{"Update Lamp", "LateUpdate Lamp"})) << saving;
    lamp->Destroy();
    RunFrames(1);
  }
}

TEST_F(ComponentTest, WhatAHookPutsIntoADyingObjectEndsWithIt) {
  SceneObject& room = SceneObject::Make("Room");
  SceneObject& guest = SceneObject::Make("Guest");
  guest.Add<Teller>().Then = [&](const std::string& hook) {
    // By now the room is already marked as destroyed, so Late is born into a dying parent. It gets
    // Created and Destroyed but never Enabled.
    if (hook == "Destroyed") SceneObject::Make("Late", &room.GetTransform()).Add<Teller>();
  };
  room.Destroy();
  guest.Destroy();
  RunFrames(1);
  Lines told = Told();
  EXPECT_EQ(Lines(told.end() - 3, told.end()), (Lines{"Destroyed Guest", "Created Late", "Destroyed Late"}));
  // A further frame finds nothing left over.
  RunFrames(1);
  EXPECT_EQ(Told(), Lines());
}

/// Destroys another object in its destructor.
struct Heir : Component {
  Handle<SceneObject> Other;
  // Other must still lead to an object when this runs: using an empty handle throws, and an
  // exception leaving a destructor ends the program.
  ~Heir() { Other->Destroy(); }
};

TEST_F(ComponentTest, ADestructorMayDestroyWhatGoesWithIt) {
  SceneObject& room = SceneObject::Make("Room");
  SceneObject& first = SceneObject::Make("First", &room.GetTransform());
  // First and Second both go with the room, so this destructor asks for the end of an object that
  // is already on its way out.
  SceneObject::Make("Second", &room.GetTransform()).Add<Heir>().Other = first;
  room.Destroy();
  RunFrames(1);
  // A later, ordinary destruction shows that the one before left the removal in working order.
  Handle<SceneObject> lamp = SceneObject::Make("Lamp");
  lamp->Destroy();
  RunFrames(1);
  EXPECT_FALSE(lamp);
}

TEST_F(ComponentTest, TasksEndWithTheActivityOrTheLifeOfTheirObject) {
  SceneObject& lamp = SceneObject::Make("Lamp");
  Component& component = lamp.Add<Teller>();
  // The handle is a parameter because a coroutine keeps copies of its parameters in its own frame.
  auto wait = [](Handle<SceneObject> object) -> Task<> {
    co_await NextFrame();
    object->SetActive(false);  // ends the task that does it
    co_await Delay(100);
  };
  TaskHandle active = component.TasksWhileActive().Run(wait(lamp));
  TaskHandle alive = component.TasksWhileAlive().Run(wait(lamp));
  // After the first wait the tasks switch the lamp off. That ends the one bound to activity, while
  // the other goes on into its long delay.
  RunFrames(2);
  EXPECT_FALSE(active.IsRunning());
  EXPECT_TRUE(alive.IsRunning());
  // On an inactive object such a task is not left running, not even up to its first wait.
  EXPECT_FALSE(component.TasksWhileActive().Run(wait(lamp)).IsRunning());
  lamp.SetActive(true);
  EXPECT_TRUE(component.TasksWhileActive().Run(wait(lamp)).IsRunning());
  lamp.Destroy();
  RunFrames(1);
  EXPECT_FALSE(alive.IsRunning());
}

TEST_F(ComponentTest, WhatComponentsHoldDoesNotEndWithTheServiceThatMadeThem) {
  LifetimeScope service;
  Component* component = nullptr;
  {
    LifetimeScope::Opened building(service);
    component = &SceneObject::Make("Lamp").Add<Teller>();
    // This call is made while the service's scope is open, so the task holder must belong to the
    // component and not to that scope, or End would stop its tasks.
    component->TasksWhileAlive();
  }
  service.End();
  auto wait = []() -> Task<> { co_await Delay(100); };
  EXPECT_TRUE(component->TasksWhileAlive().Run(wait()).IsRunning());
}

TEST_F(ComponentTest, ATransformMovesBetweenParentsAsAsked) {
  Transform& room = SceneObject::Make("Room").GetTransform();
  Transform& lamp = SceneObject::Make("Lamp").GetTransform();
  room.SetPose({1, 0, 0}, FromEuler({0, 90, 0}));
  room.SetLocalScale(Vector3(2));
  lamp.SetPose({1, 0, 4}, FromEuler({0, 45, 0}));
  uint32_t revision = lamp.Revision();

  lamp.SetParent(&room);
  EXPECT_LT(glm::distance(lamp.Position(), Vector3(1, 0, 4)), 1e-5f);
  // The lamp is 4 along z from the room. Turned back by 90 degrees about y that is -4 along x, and
  // the room's scale of 2 halves it to -2.
  EXPECT_LT(glm::distance(lamp.LocalPosition(), Vector3(-2, 0, 0)), 1e-5f);
  EXPECT_NEAR(ToEuler(lamp.Rotation()).y, 45, 1e-3f);
  EXPECT_NEAR(lamp.Scale().x, 1, 1e-5f);

  // Keep::Local leaves the numbers as they are, so the old local position is now the place in the
  // world.
  lamp.SetParent(nullptr, Keep::Local);
  EXPECT_LT(glm::distance(lamp.Position(), Vector3(-2, 0, 0)), 1e-5f);
  EXPECT_NE(lamp.Revision(), revision);
  lamp.SetParent(&room, Keep::Local);
  revision = lamp.Revision();
  room.SetPosition({0, 5, 0});
  // Moving the parent changes the child's revision too, though none of its local values changed.
  // Whoever caches by revision relies on this.
  EXPECT_NE(lamp.Revision(), revision);
  // The lamp is already a child of the room, so this would close a circle.
  EXPECT_THROW(room.SetParent(&lamp), std::logic_error);
}

}  // namespace
}  // namespace Engine
