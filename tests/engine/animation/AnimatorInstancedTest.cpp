#include "engine/animation/AnimatorInstanced.h"

#include <gtest/gtest.h>

#include "engine/animation/AnimationClasses.h"
#include "engine/assets/Assets.h"
#include "engine/scene/SceneClasses.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Frame.h"
#include "TemporaryFolder.h"

namespace Engine {
namespace {

TEST(AnimatorInstancedTest, APlainFighterNeedsNoMoreThanAFileOfClips) {
  AddSceneClasses();
  AddAnimationClasses();
  TemporaryFolder content;
  content.Write("Prefabs/Fighter.template.json", R"({ "name": "Fighter",
      "components": { "Animator": {}, "AnimatorInstanced": { "Animator": ".", "Clips": "Motions/Human" } } })");
  Assets::Open({content.Path, "build/assets"});
  auto& fighter = Instantiate(*Assets::Load<AnimatorInstanced>("Prefabs/Fighter"));
  const Animator& animator = fighter.GetObject().Get<Animator>();
  auto stateAfter = [&](int frames) {
    while (frames-- > 0) Frame::Run(0.02);
    return animator.State();
  };
  EXPECT_EQ(stateAfter(0), "Idle");
  fighter.SetTrigger("attack");
  fighter.SetBool(fighter.GetPropertyId("Walking"), true);
  EXPECT_EQ(stateAfter(1), "Attack");
  EXPECT_EQ(stateAfter(200), "Walk");
  fighter.SetAnimatorController(nullptr);  // refused
  fighter.SetTrigger("died");
  EXPECT_EQ(stateAfter(1), "Death");
  Scenes::Clear();
  Assets::Close();
}

}  // namespace
}  // namespace Engine
