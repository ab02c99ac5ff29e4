/*
 * Checks a pool that keeps component instances by the path of their template. Pop gives out a
 * waiting instance or makes a new one, and Push takes it back to wait in line. The cases follow
 * instances through reuse, scene changes, prewarming and the end of the pool. The fixture writes
 * the one template and an empty scene into a temporary folder.
 */
#include "core/pool/ComponentsPoolService.h"

#include <gtest/gtest.h>

#include "engine/scene/ComponentClasses.h"
#include "engine/scene/PartField.h"
#include "engine/scene/SceneClasses.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"
#include "TemporaryFolder.h"

namespace Core {
namespace {

// The template carries this component; Cloud is registered too, but serves as the wrong type to
// ask for.
struct Spark : Component {
  RECORD()
};
DESCRIBE(Spark)
struct Cloud : Component {
  RECORD()
};
DESCRIBE(Cloud)

const std::string Path = "Prefabs/Spark";
constexpr Quaternion Upright{1, 0, 0, 0};

class ComponentsPoolServiceTest : public testing::Test {
protected:
  ComponentsPoolServiceTest() {
    AddSceneClasses();
    ComponentClasses::Add<Spark>();
    ComponentClasses::Add<Cloud>();
    _content.Write("Prefabs/Spark.template.json", R"({ "name": "Spark", "components": { "Spark": {} } })");
    _content.Write("Scenes/Hub.scene.json", "{}");
    Assets::Open({_content.Path});
  }
  ~ComponentsPoolServiceTest() override {
    Scenes::Clear();
    Assets::Close();
  }

  static void ChangeScene() {
    // Loading moves on with the frames, so they have to run until it is done.
    auto load = Scenes::Load("Hub");
    while (!load->IsDone()) Frame::Run(0.01);
  }

  ResourcesService Resources;
  // The pool is built from Resources and must stay declared after it, so that it is also destroyed
  // before it.
  ComponentsPoolService Pool{Resources};

private:
  TemporaryFolder _content;
};

TEST_F(ComponentsPoolServiceTest, WhatWasGivenBackFirstComesOutFirst) {
  Transform& hand = SceneObject::Make("Hand").GetTransform();
  hand.SetPosition({5, 0, 0});
  // The position is meant in the world: the parent stands at x = 5, yet the instance ends up at
  // (1, 2, 3).
  Spark& first = Pool.Pop<Spark>(Path, {1, 2, 3}, Upright, &hand);
  Spark& second = Pool.Pop<Spark>(Path, {1, 2, 3}, Upright);
  EXPECT_EQ(first.GetTransform().Position(), Vector3(1, 2, 3));
  Pool.Push(Path, first);
  // With false as the last argument the instance waits without being switched off.
  Pool.Push(Path, second, false);
  EXPECT_FALSE(first.GetObject().IsActive());
  EXPECT_EQ(first.GetTransform().Parent(), nullptr);
  EXPECT_TRUE(second.GetObject().IsActive());

  // The instance goes below the hand again, and world x = 7 under a parent at 5 is 2 in local
  // terms.
  EXPECT_EQ(&Pool.Pop<Spark>(Path, {7, 0, 0}, Upright, &hand), &first);
  EXPECT_TRUE(first.GetObject().IsActive());
  EXPECT_EQ(first.GetTransform().LocalPosition(), Vector3(2, 0, 0));
  EXPECT_EQ(&Pool.Pop<Spark>(Path, {}, Upright), &second);
}

TEST_F(ComponentsPoolServiceTest, PooledInstancesSurviveScenesAndOthersDoNot) {
  Handle<Spark> pooled = Pool.Pop<Spark>(Path, {}, Upright);
  Handle<Spark> out = Pool.Pop<Spark>(Path, {}, Upright);
  Pool.Push(Path, *pooled);
  // The handles tell which instance is left: the waiting one is kept, the one in use goes down
  // with its scene.
  ChangeScene();
  EXPECT_TRUE(pooled);
  EXPECT_FALSE(out);
  // This takes the waiting instance out without switching it on. From here on it belongs to the
  // scene, so the next change destroys it.
  Pool.Pop<Spark>(Path, {}, Upright, nullptr, false);
  EXPECT_FALSE(pooled->GetObject().IsActive());
  ChangeScene();
  EXPECT_FALSE(pooled);
}

TEST_F(ComponentsPoolServiceTest, PrewarmingTopsThePoolUp) {
  Spark& first = Pool.Pop<Spark>(Path, {}, Upright);
  Pool.Push(Path, first);
  // One instance is waiting, so two are made to reach 3. Asking for 2 afterwards adds none.
  Pool.Prewarm<Spark>(Path, 3);
  Pool.Prewarm<Spark>(Path, 2);
  int made = 0;
  // The comma makes the visitor return false after counting, which lets the visit go on to the
  // next root.
  Scenes::VisitRoots([&](SceneObject& root) { return made += root.Find<Spark>() != nullptr, false; });
  EXPECT_EQ(made, 3);
  EXPECT_EQ(&Pool.Pop<Spark>(Path, {}, Upright), &first);
}

TEST_F(ComponentsPoolServiceTest, NoInstanceServesTwoAndNoneOutlivesThePool) {
  Spark& spark = Pool.Pop<Spark>(Path, {}, Upright);
  Pool.Push(Path, spark);
  // The second Push of a waiting instance is ignored; otherwise two callers could be given the
  // same one.
  Pool.Push(Path, spark);
  // A request for the wrong type throws but leaves the instance in line, as the next Pop shows.
  EXPECT_THROW(Pool.Pop<Cloud>(Path, {}, Upright), std::bad_cast);
  EXPECT_EQ(&Pool.Pop<Spark>(Path, {}, Upright), &spark);
  EXPECT_NE(&Pool.Pop<Spark>(Path, {}, Upright), &spark);

  Handle<Spark> destroyed = Pool.Pop<Spark>(Path, {}, Upright);
  Pool.Push(Path, *destroyed);
  // An instance destroyed while it waits must not be handed out.
  destroyed->GetObject().Destroy();
  EXPECT_NE(&Pool.Pop<Spark>(Path, {}, Upright), destroyed.Get());

  Handle<Spark> pooled = Pool.Pop<Spark>(Path, {}, Upright), late = Pool.Pop<Spark>(Path, {}, Upright);
  Pool.Push(Path, *pooled);
  Pool.Dispose();
  // What comes back after Dispose is destroyed instead of kept. The frame lets both destructions
  // take effect before the handles are asked.
  Pool.Push(Path, *late);
  Frame::Run(0.01);
  EXPECT_FALSE(pooled || late);
  EXPECT_THROW(Pool.Pop<Spark>("Prefabs/None", {}, Upright), std::runtime_error);
}

}  // namespace
}  // namespace Core
