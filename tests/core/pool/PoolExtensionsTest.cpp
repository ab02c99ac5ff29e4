/*
 * Checks how pooled effects play, come back by themselves and behave below a moving unit. An
 * effect is popped, handed to PlayAndPushEffect and then followed in steps of 0.05 seconds until
 * the pool should have it again. The other cases disturb that path by a switched-off parent, a
 * scene change or an early stop. The last two cover the rotation lock and the shape of a wave.
 */
#include "core/pool/PoolExtensions.h"

#include <gtest/gtest.h>

#include "core/effects/AOEEffect.h"
#include "core/effects/EffectClasses.h"
#include "engine/render/RenderClasses.h"
#include "engine/scene/SceneClasses.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"
#include "TemporaryFolder.h"

namespace Core {
namespace {

class PoolExtensionsTest : public testing::Test {
protected:
  PoolExtensionsTest() {
    AddSceneClasses();
    AddEffectClasses();
    // Both templates hold the same particles and differ only in the container component, so one
    // text serves for both.
    _content.Write("Prefabs/Effects/Flash.template.json", Effect("EffectReferenceContainer"));
    _content.Write("Prefabs/Effects/Wave.template.json", Effect("MeleeAOEEffect"));
    _content.Write("Scenes/Hub.scene.json", "{}");
    Assets::Open({_content.Path});
    // The render classes may follow the opening of the assets, since no template is read before
    // the first Pop.
    AddRenderClasses();
  }
  ~PoolExtensionsTest() override {
    Scenes::Clear();
    Assets::Close();
  }

  /// A burst that lives for a fifth of a second.
  static std::string Effect(const std::string& container) {
    return R"({ "name": "Flash", "components": {
      "ParticleSystem": { "Duration": 0.1, "Looping": false, "Rate": 0, "Bursts": [{ "Time": 0, "Count": 5 }],
                          "StartLifetime": { "Least": 0.2, "Most": 0.2 } },
      ")" + container +
           R"(": { "ParticleSystem": "." } } })";
  }

  static void Run(float seconds) {
    // The margin of 0.01 absorbs rounding in the sum: 0.15 seconds give three steps, at 0, 0.05
    // and 0.1.
    for (float time = 0; time < seconds - 0.01f; time += 0.05f) Frame::Run(0.05);
  }

  /// Whether the pool gives this very effect again.
  bool IsPooled(const EffectReferenceContainer& effect) {
    // Asking takes an instance out of the pool, so the same question twice in a row gives
    // different answers. It also sees just the instance that is next in line.
    return &Pool.Pop<EffectReferenceContainer>(Path, Vector3(0), Upright) == &effect;
  }

  EffectReferenceContainer& Make(Transform* parent = nullptr) {
    return Pool.Pop<EffectReferenceContainer>(Path, Vector3(0), Upright, parent);
  }

  static constexpr const char* Path = "Prefabs/Effects/Flash";
  static constexpr Quaternion Upright{1, 0, 0, 0};

  ResourcesService Resources;
  ComponentsPoolService Pool{Resources};

private:
  TemporaryFolder _content;
};

TEST_F(PoolExtensionsTest, AnEffectPlaysAndReturns) {
  EffectReferenceContainer& effect = Make();
  PlayAndPushEffect(Pool, Path, effect);
  // At 0.15 seconds the emission of 0.1 is over, but particles that live for 0.2 are still in the
  // air, so the effect must stay out.
  Run(0.15f);
  EXPECT_TRUE(effect.GetObject().IsActive());
  EXPECT_EQ(effect.ParticleSystem().ParticleCount(), 5);
  Run(0.3f);
  EXPECT_FALSE(effect.GetObject().IsActive());
  EXPECT_TRUE(IsPooled(effect));
}

TEST_F(PoolExtensionsTest, AnEffectBelowSomethingSwitchedOffReturnsToo) {
  SceneObject& unit = SceneObject::Make("Unit");
  EffectReferenceContainer& effect = Make(&unit.GetTransform());
  PlayAndPushEffect(Pool, Path, effect);
  Run(0.1f);
  // Only the parent is switched off, not the effect itself, and it must still find its way back.
  unit.SetActive(false);
  Run(0.1f);
  EXPECT_TRUE(IsPooled(effect));
}

TEST_F(PoolExtensionsTest, AnEffectThatEndsWithItsSceneIsNotPooled) {
  Handle<EffectReferenceContainer> effect = Make();
  PlayAndPushEffect(Pool, Path, *effect);
  Frame::Run(0.05);
  auto load = Scenes::Load("Hub");
  while (!load->IsDone()) Frame::Run(0.05);
  // This runs well past the effect's normal end, so a return that was still pending would show.
  // The next Pop must then give a living instance, not the destroyed one.
  Run(0.5f);
  EXPECT_FALSE(effect);
  EXPECT_TRUE(Make().GetObject().IsActive());
}

TEST_F(PoolExtensionsTest, AnEffectThatIsStoppedEarlyComesBackOnce) {
  std::string complaints;
  Subscriptions subscriptions;
  Log::OnLine().Subscribe(subscriptions, [&](const LogLine& line) { complaints += line.Text; });
  EffectReferenceContainer& effect = Make();
  PlayAndPushEffect(Pool, Path, effect);
  Run(0.1f);
  // Now both the running play and the stop could return the effect.
  StopAndPushEffect(Pool, Path, effect);
  Run(1);
  EXPECT_TRUE(IsPooled(effect));
  // The line above took the effect out, so a second hit would mean that it had been queued twice.
  EXPECT_FALSE(IsPooled(effect));
  EXPECT_EQ(complaints, "");
}

TEST_F(PoolExtensionsTest, ALockedEffectFollowsItsUnitWithoutTurning) {
  SceneObject& unit = SceneObject::Make("Unit");
  EffectReferenceContainer& effect = Make(&unit.GetTransform());
  effect.SetLockRotation(true);
  float yaw = 0;
  // The unit moves to x = 3 and turns by 90 degrees in each frame. After two frames it looks along
  // -z, while the locked effect still looks along +z.
  FrameStep crowd(Phase::Crowd, "crowd", [&] { unit.GetTransform().SetPose({3, 0, 0}, FromEuler({0, yaw += 90, 0})); });
  Frame::Run(0.05);
  Frame::Run(0.05);
  EXPECT_EQ(effect.GetTransform().Position(), Vector3(3, 0, 0));
  EXPECT_NEAR(effect.GetTransform().Forward().z, 1, 1e-4f);
  effect.SetLockRotation(false);
  // The unit now stands at 270 degrees, so an effect that turns with it has a forward z near 0.
  Frame::Run(0.05);
  EXPECT_LT(effect.GetTransform().Forward().z, 0.5f);
}

TEST_F(PoolExtensionsTest, ABlowShapesItsWave) {
  auto& wave = Pool.Pop<AOEEffect>("Prefabs/Effects/Wave", Vector3(0), Upright);
  wave.Setup(90, 4);
  // The blow is 90 degrees wide in all, which the shape takes as 45 to each side.
  EXPECT_EQ(wave.ParticleSystem().Shape.Angle, 45);
  EXPECT_EQ(wave.ParticleSystem().StartSpeed.Most, 4);
}

}  // namespace
}  // namespace Core
