#include <gtest/gtest.h>

#include "engine/render/particles/ParticleSystem.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Frame.h"

namespace Engine {
namespace {

class ParticleTest : public testing::Test {
protected:
  ParticleTest() : Root(SceneObject::Make("Effect")), System(Root.Add<ParticleSystem>()) {
    System.Duration = 1;
    System.Looping = false;
    System.Rate = 10;
    System.StartLifetime = 0.5f;
  }
  ~ParticleTest() override { Scenes::Clear(); }

  static void Run(float seconds) {
    for (float time = 0; time < seconds - 0.01f; time += 0.05f) Frame::Run(0.05);
  }

  SceneObject& Root;
  ParticleSystem& System;
};

TEST_F(ParticleTest, EmitsForItsDurationAndEndsWithItsLastParticle) {
  System.Bursts = {{0, 7}};
  Run(0.3f);
  EXPECT_EQ(System.ParticleCount(), 7 + 3);
  Run(0.9f);  // the emission is over, its last particles live
  EXPECT_TRUE(System.IsPlaying());
  Run(0.5f);
  EXPECT_FALSE(System.IsPlaying());
}

TEST_F(ParticleTest, TheEmissionLastsUntilItsLastBurst) {
  System.Duration = 0.2f;
  System.Rate = 0;
  System.Bursts = {{0, 1}, {0.6f, 3}};
  Run(0.55f);
  EXPECT_EQ(System.ParticleCount(), 0);
  EXPECT_TRUE(System.IsPlaying());
  Run(0.15f);
  EXPECT_EQ(System.ParticleCount(), 3);
  Run(0.6f);
  EXPECT_FALSE(System.IsPlaying());
}

TEST_F(ParticleTest, ABurstComesInEveryRound) {
  System.Looping = true;
  System.Duration = 0.98f;  // does not fit the frames, so that each new round begins within one
  System.Rate = 0;
  System.Bursts = {{0, 3}};
  for (int round = 0; round < 3; round++) {
    Run(0.3f);
    EXPECT_EQ(System.ParticleCount(), 3);
    Run(0.6f);
    EXPECT_EQ(System.ParticleCount(), 0);
    Run(0.1f);
  }
}

TEST_F(ParticleTest, IsSeenFromItsFirstFrameOn) {
  System.WorldSpace = true;
  System.Bursts = {{0, 3}};
  Root.GetTransform().SetPosition({50, 0, 0});
  Run(0.05f);
  EXPECT_NEAR(System.WorldBounds().Center.x, 50, 3);
}

TEST_F(ParticleTest, StopLetsParticlesFinishHereAndBelow) {
  auto& below = SceneObject::Make("Sparks", &Root.GetTransform()).Add<ParticleSystem>();
  below.StartLifetime = 0.5f;
  Run(0.3f);
  System.Stop();
  EXPECT_TRUE(below.IsPlaying());
  Run(0.6f);
  EXPECT_FALSE(System.IsPlaying());
  EXPECT_FALSE(below.IsPlaying());
  System.Play();
  EXPECT_TRUE(below.IsPlaying());
}

TEST_F(ParticleTest, PlaysFromNothingWheneverItsObjectBecomesActive) {
  Run(0.3f);
  Root.SetActive(false);
  EXPECT_FALSE(System.IsPlaying());
  Root.SetActive(true);
  EXPECT_EQ(System.ParticleCount(), 0);
  EXPECT_TRUE(System.IsPlaying());

  System.PlayOnActivation = false;
  Root.SetActive(false);
  Root.SetActive(true);
  EXPECT_FALSE(System.IsPlaying());
}

TEST_F(ParticleTest, EmitsNothingFromAFigureThatIsNotThere) {
  System.Shape.Kind = EmissionKind::Figure;
  Run(0.3f);
  EXPECT_EQ(System.ParticleCount(), 0);
}

}  // namespace
}  // namespace Engine
