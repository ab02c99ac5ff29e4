#include "units/feedback/BloodDecal.h"

#include "Battlefield.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Template.h"

namespace Features::Death {
namespace {

/// A decal without a fade-in, which lies on things of the layer "Plants".
class BloodDecalTest : public Player::Battlefield {
protected:
  float Cutoff() { return std::get<float>(*_decal.GetObject().Get<Renderer>().Values.Find(PropertyId("_Cutoff"))); }

  BloodDecal& _decal = Instantiate(*Assets::Load<BloodDecal>("SuddenBlood"), {{0, 50, 0}, NoRotation});
};

TEST_F(BloodDecalTest, LiesOnItsOwnLayersAndShowsWithoutAFadeIn) {
  SceneObject& slope = SceneObject::Make("Slope");
  slope.SetLayer(Layers::Number("Plants"));
  slope.GetTransform().SetPose({0, 48, 0}, FromEuler({0, 0, 10}));
  slope.Add<BoxCollider>().SetSize({20, 0.1f, 20});
  EXPECT_EQ(Cutoff(), 1);
  _decal.Play(nullptr, 90);
  Run(0.1f);
  EXPECT_FLOAT_EQ(Cutoff(), 0.4f);
  EXPECT_NEAR(_decal.GetTransform().Position().y, 48.1f, 0.03f);
  EXPECT_GT(glm::dot(_decal.GetTransform().Up(), slope.GetTransform().Up()), 0.999f);
  EXPECT_GT(_decal.GetTransform().Forward().x, 0.98f);
  Run(1.1f);
  EXPECT_EQ(Cutoff(), 1);
}

TEST_F(BloodDecalTest, ASecondPlayReplacesTheFirstAndItsCallback) {
  std::string stopped;
  _decal.Play([&] { stopped += "first"; }, 0);
  Run(0.6f);
  _decal.Play([&] { stopped += "second"; }, 0);
  Run(0.6f);
  EXPECT_EQ(stopped, "");
  Run(0.6f);
  EXPECT_EQ(stopped, "second");
}

}  // namespace
}  // namespace Features::Death
