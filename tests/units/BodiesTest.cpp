#include <gtest/gtest.h>

#include "engine/animation/AnimationClasses.h"
#include "engine/assets/Assets.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/PhysicsClasses.h"
#include "engine/scene/SceneClasses.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Frame.h"
#include "TemporaryFolder.h"
#include "units/bodies/CharacterControllerPush.h"
#include "units/bodies/RigidbodyController.h"
#include "units/UnitClasses.h"

namespace Features::Units {
namespace {

class BodiesTest : public testing::Test {
protected:
  BodiesTest() {
    AddSceneClasses();
    AddPhysicsClasses();
    AddAnimationClasses();
    AddUnitClasses();
    _content.Write("Doll.template.json", R"({ "name": "Doll",
    "components": { "Animator": {}, "BoxCollider": {}, "RigidBody": {},
      "RigidbodyController": { "DefaultRigidbody": ".", "DefaultCollider": ".", "Root": "Trunk", "RootCollider": "Trunk" } },
    "children": [{ "name": "Trunk", "position": [0, 5, 0], "components": { "SphereCollider": {}, "RigidBody": {} },
      "children": [{ "name": "Arm", "position": [1, 0, 0],
        "components": { "SphereCollider": {}, "RigidBody": {}, "Joint": { "ConnectedBody": ".." } } }] }] })");
    Assets::Open({_content.Path});
  }
  ~BodiesTest() override {
    Scenes::Clear();
    Assets::Close();
  }

  static void Run(float seconds) {
    for (float time = 0; time < seconds; time += 0.02f) Frame::Run(0.02);
  }
  static SceneObject& MakeBox(const char* name, Vector3 position) {
    SceneObject& object = SceneObject::Make(name);
    object.GetTransform().SetPosition(position);
    object.Add<BoxCollider>();
    return object;
  }

  TemporaryFolder _content;
};

TEST_F(BodiesTest, AFigureFallsLimpAndComesBackUnderControl) {
  RigidbodyController& doll =
      Instantiate(*Assets::Load<RigidbodyController>("Doll"), Placement(Vector3(0), {1, 0, 0, 0}));
  Transform& trunk = *doll.GetTransform().Find("Trunk");
  const auto& arm = trunk.Find("Arm")->GetObject().Get<Joint>();
  Run(0.5f);
  EXPECT_EQ(trunk.LocalPosition().y, 5);
  EXPECT_FALSE(arm.ConnectedBody());

  doll.Enable(true);
  Run(0.5f);
  EXPECT_LT(trunk.LocalPosition().y, 4.5f);
  EXPECT_EQ(arm.ConnectedBody(), &trunk.GetObject().Get<RigidBody>());
  EXPECT_FALSE(doll.GetObject().Get<Animator>().IsEnabled());

  doll.Enable(false);
  float height = trunk.LocalPosition().y;
  Run(0.5f);
  EXPECT_EQ(trunk.LocalPosition().y, height);
}

TEST_F(BodiesTest, AUnitPushesLooseThingsButNotWhatItStepsOn) {
  auto& body = SceneObject::Make("Unit").Add<BodyCollider>();
  body.GetObject().Add<CharacterControllerPush>();
  auto& crate = MakeBox("Crate", {0, 0, 3}).Add<RigidBody>();
  crate.SetGravity(false);
  body.Bumped.Raise(&crate.GetObject().Get<Collider>(), Normalize({0, -1, 1}));
  EXPECT_EQ(crate.Velocity(), Vector3(0));
  body.Bumped.Raise(&crate.GetObject().Get<Collider>(), {0, 0, 1});
  EXPECT_EQ(crate.Velocity(), Vector3(0, 0, 2));
  body.Bumped.Raise(&MakeBox("Wall", {5, 0, 0}).Get<Collider>(), {1, 0, 0});
}

}  // namespace
}  // namespace Features::Units
