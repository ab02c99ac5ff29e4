/*
 * Loads small scenes from JSON and checks which root objects stand after each step. A load is only
 * asked for at first; frames carry it out, so the tests run frames until it reports that it is
 * done. Loads of the main scene queue up, scenes can stand beside it, and persistent objects
 * outlast them.
 */
#include "SceneTest.h"

namespace Engine {
namespace {

using Lines = std::vector<std::string>;

class ScenesTest : public SceneTest {
protected:
  ScenesTest() {
    Write("Scenes/Hub.scene.json", R"({ "children": [ { "name": "Gate", "components": { "Teller": {} } },
                                                      { "name": "Well", "components": { "Teller": {} } } ] })");
    Write("Scenes/Stage.scene.json", R"({ "children": [ { "name": "Stage", "components": { "Teller": {} } } ] })");
  }

  static Lines Names() {
    Lines names;
    Scenes::VisitRoots([&](SceneObject& root) {
      names.push_back(root.Name());
      // Returning false lets the visit go on to the next root.
      return false;
    });
    return names;
  }
  static void Finish(const SceneLoad& load) {
    // The limit of 100 frames turns a load that never ends into a failed test instead of a hang.
    for (int i = 0; i < 100 && !load.IsDone(); i++) RunFrames(1);
    ASSERT_TRUE(load.IsDone());
    EXPECT_EQ(load.Progress(), 1);
  }
};

TEST_F(ScenesTest, ALoadEndsTheOldSceneAndWakesTheNewOneAsAWhole) {
  SceneObject::Make("Old");
  SceneObject::Make("Clock").MakePersistent();
  auto load = Scenes::Load("Hub");
  // Nothing has changed yet: the old scene stays until a frame runs.
  EXPECT_EQ(Names(), (Lines{"Old", "Clock"}));
  RunFrames(1);
  EXPECT_EQ(Names(), (Lines{"Clock"}));
  EXPECT_EQ(Scenes::MainName(), "");
  // Made while no main scene has a name, it is kept and stands before the objects of Hub when that
  // arrives. The next load takes it away.
  SceneObject::Make("Message");
  Finish(*load);
  EXPECT_EQ(Scenes::MainName(), "Hub");
  EXPECT_EQ(Names(), (Lines{"Message", "Gate", "Well", "Clock"}));
  // Both objects are created before either is enabled, so an Enabled hook can count on the whole
  // scene.
  EXPECT_EQ(Told(), (Lines{"Created Gate", "Created Well", "Enabled Gate", "Enabled Well"}));

  Finish(*Scenes::Load("Hub"));
  EXPECT_EQ(Names(), (Lines{"Gate", "Well", "Clock"}));
  EXPECT_THROW(Scenes::Load("Nowhere"), std::runtime_error);
  RunFrames(2);
  // The name that was not found threw at once and left the running scene untouched.
  EXPECT_EQ(Names(), (Lines{"Gate", "Well", "Clock"}));
}

TEST_F(ScenesTest, TwoLoadsInOneFrameFollowEachOther) {
  auto hub = Scenes::Load("Hub");
  auto stage = Scenes::Load("Stage");
  Finish(*stage);
  // The first load is carried through or closed as done, never left waiting, although the second
  // replaces its scene.
  EXPECT_TRUE(hub->IsDone());
  EXPECT_EQ(Scenes::MainName(), "Stage");
  EXPECT_EQ(Names(), (Lines{"Stage"}));
}

TEST_F(ScenesTest, WhoWaitsForASceneHearsThatItCannotBeBuilt) {
  // Door is not a listed component, and Bare has components on the scene itself; either makes the
  // building fail.
  Write("Scenes/Torn.scene.json", R"({ "children": [ { "name": "Gate", "components": { "Door": {} } } ] })");
  Write("Scenes/Bare.scene.json", R"({ "components": { "Teller": {} } })");
  for (const char* name : {"Torn", "Bare"}) {
    auto load = Scenes::Load(name);
    // Already queued behind the failing load, this one must still come through.
    auto next = Scenes::Load("Hub");
    EXPECT_THROW(Finish(*load), std::runtime_error) << name;
    Finish(*next);
  }
}

TEST_F(ScenesTest, ScenesOfOneNameCanStandBesideTheMainOne) {
  Finish(*Scenes::Load("Hub"));
  Handle<Scene> first = Scenes::LoadBeside("Stage");
  EXPECT_FALSE(first->IsLoaded());
  RunFrames(1);
  ASSERT_TRUE(first->IsLoaded());
  Handle<Scene> second = Scenes::LoadBeside("Stage");
  // The handle chooses which of the two scenes named Stage goes; the name alone could not.
  Scenes::Unload(first);
  RunFrames(1);
  EXPECT_FALSE(first);
  EXPECT_EQ(Names(), (Lines{"Gate", "Well", "Stage"}));
  Finish(*Scenes::Load("Hub"));
  // A new main scene also ends those beside it.
  EXPECT_FALSE(second);
  EXPECT_EQ(Names(), (Lines{"Gate", "Well"}));
}

TEST_F(ScenesTest, AnObjectThatMovesBackEndsWithTheScene) {
  Handle<SceneObject> spark = SceneObject::Make("Spark");
  spark->MakePersistent();
  Finish(*Scenes::Load("Hub"));
  ASSERT_TRUE(spark);
  // This undoes MakePersistent, so the next load takes the object along with the scene.
  spark->MoveToMainScene();
  Finish(*Scenes::Load("Hub"));
  EXPECT_FALSE(spark);
}

}  // namespace
}  // namespace Engine
