/*
 * Checks the states of an instanced animator by setting parameters and running frames. The fixture
 * registers the classes, opens a temporary folder together with the built assets, and instantiates
 * a fighter from a template in that folder. Parameters take effect when a frame runs, so each step
 * sets them first and then asks StateAfter for the state reached.
 */
#include "engine/animation/AnimatorInstanced.h"

#include <gtest/gtest.h>

#include "engine/animation/AnimationClasses.h"
#include "engine/assets/Assets.h"
#include "engine/base/Subscriptions.h"
#include "engine/scene/SceneClasses.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"
#include "engine/tasks/Frame.h"
#include "TemporaryFolder.h"

namespace Engine {
namespace {

class AnimatorInstancedTest : public testing::Test {
protected:
  // Sits on the fighter's object and counts the hit events among those the animation sends; other
  // names add nothing.
  struct BlowCounter : Component, IAnimationEvents {
    void OnAnimationEvent(const std::string& name) override { Blows += name == "AttackHitEvent"; }
    int Blows = 0;
  };

  AnimatorInstancedTest() {
    AddSceneClasses();
    AddAnimationClasses();
    // The "." refers to the Animator on the same object, while the prototype comes from the built
    // assets.
    _content.Write("Fighter.template.json", R"({ "name": "Fighter",
        "components": { "Animator": {}, "AnimatorInstanced": { "Animator": ".", "Prototype": "Animators/Imp" } } })");
    Assets::Open({_content.Path, "build/assets"});
    _fighter = &Instantiate(*Assets::Load<AnimatorInstanced>("Fighter"));
  }
  ~AnimatorInstancedTest() override {
    Scenes::Clear();
    Assets::Close();
  }

  void SetWalking(bool isWalking) { _fighter->SetBool(_fighter->GetPropertyId("Walking"), isWalking); }
  std::string StateAfter(int frames) {
    while (frames-- > 0) Frame::Run(0.02);
    return _fighter->CurrentState();
  }

  TemporaryFolder _content;
  AnimatorInstanced* _fighter;
};

TEST_F(AnimatorInstancedTest, EachAttackLandsOneBlowAndLastsUntilAParameterChanges) {
  auto& counter = _fighter->GetObject().Add<BlowCounter>();
  for (auto [trigger, state] : {std::pair("attack", "Attack"),
                                {"attack2", "Attack2"},
                                {"attack3", "Attack3"},
                                {"attackRange", "AttackRange"}}) {
    counter.Blows = 0;
    // A cancel still set from before would end the new attack at once.
    _fighter->ResetTrigger("cancelAttack");
    _fighter->SetTrigger(trigger);
    EXPECT_EQ(StateAfter(1), state);
    // Walking is false already, so writing it again must not end the attack. It holds for 200
    // frames of 0.02, which is 4 seconds, and still lands a single blow.
    SetWalking(false);  // no change
    EXPECT_EQ(StateAfter(200), state);
    EXPECT_EQ(counter.Blows, 1) << state;
    _fighter->SetTrigger("cancelAttack");
    EXPECT_EQ(StateAfter(1), "Idle");
  }
  SetWalking(true);
  EXPECT_EQ(StateAfter(1), "Walk");
  _fighter->SetTrigger("attack");
  EXPECT_EQ(StateAfter(5), "Attack");
  // This time the value really changes, which ends the attack without a cancel.
  SetWalking(false);
  EXPECT_EQ(StateAfter(1), "Idle");
}

TEST_F(AnimatorInstancedTest, ResetRestartsTheStateSilentlyButEndsADeath) {
  Subscriptions subscriptions;
  // The subscriber fails the test when called, so both resets below have to stay silent.
  _fighter->ResetComplete().Subscribe(subscriptions, [] { ADD_FAILURE() << "ResetComplete"; });
  _fighter->SetAnimatorController(nullptr);  // refused
  _fighter->SetTrigger("attack2");
  StateAfter(1);
  _fighter->SetTrigger("died");
  // The death was asked for but no frame has run yet. Reset drops the waiting trigger and the
  // attack starts over.
  _fighter->Reset();
  EXPECT_EQ(StateAfter(1), "Attack2");
  _fighter->SetTrigger("died2");
  EXPECT_EQ(StateAfter(200), "Death2");
  // One death can still give way to another.
  _fighter->SetTrigger("died");
  EXPECT_EQ(StateAfter(1), "Death");
  // A death is not restarted like other states: after Reset the fighter stands idle.
  _fighter->Reset();
  EXPECT_EQ(StateAfter(1), "Idle");
}

}  // namespace
}  // namespace Engine
