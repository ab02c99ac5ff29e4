#include "engine/animation/Animator.h"

#include <gtest/gtest.h>

#include "engine/base/Json.h"
#include "engine/scene/Scenes.h"

namespace Engine {
namespace {

/// Records which animation events reached the model, and may act on them.
class Ear : public Component, public IAnimationEvents {
public:
  void OnAnimationEvent(const std::string& name) override {
    Heard += name + " ";
    if (Then) Then();
  }
  std::string Heard;
  std::function<void()> Then;
};

/// A clip in which one arm moves up by its length in a second.
AnimationClip Lift(float length) {
  AnimationClip clip;
  clip.Length = length;
  clip.Bones.push_back({"Arm", {{0, length}, {Vector3(0), Vector3(0, length, 0)}}, {}, {}});
  return clip;
}

class AnimatorTest : public testing::Test {
protected:
  AnimatorTest()
      : _controller(ParseAnimatorController(R"({
          "start": "Idle",
          "parameters": { "Walking": false, "speed": 1.0, "attack": "trigger", "cancelAttack": "trigger" },
          "states": { "Idle": { "length": 1, "loop": true }, "Fall": { "clip": "m#Lift" }, "Walk": { "clip": "m#Lift", "loop": true,
                                                                    "events": [[0.5, "Step"]] },
                      "Attack": { "clip": "m#Lift", "exit": "Complete",
                                  "events": [[0.4, "Hit"], [0.9, "Complete"]] },
                      "Grow": { "length": 1, "fields": [{ "field": "scale", "keys": [[0, 1], [1, 3]] }] },
                      "Beat": { "length": 1, "loop": true, "fields": [{ "field": "scale", "keys": [[0, 1], [1, 3]] }] } },
          "transitions": [ { "from": "*", "to": "Attack", "when": ["attack"], "fade": 0.25 },
                           { "from": "Attack", "to": "Idle", "when": ["cancelAttack"] },
                           { "from": "Attack", "to": "Idle", "when": ["clip ended"] },
                           { "from": "Idle", "to": "Walk", "when": ["Walking", "speed > 0.5"] },
                           { "from": "Walk", "to": "Idle", "when": ["!Walking"] } ] })",
                                            [this](const std::string&) { return &_lift; })),
        _figure(SceneObject::Make("Figure")),
        _arm(SceneObject::Make("Arm", &_figure.GetTransform()).GetTransform()),
        _ear(_figure.Add<Ear>()),
        _animator(_figure.Add<Animator>()) {
    _animator.SetController(&_controller);
  }
  ~AnimatorTest() override { Scenes::Clear(); }

  void Trigger(const char* name) { _animator.SetTrigger(AnimatorController::IdOf(name)); }
  void Set(const char* name, float value) { _animator.Set(AnimatorController::IdOf(name), value); }
  std::string Heard() { return std::exchange(_ear.Heard, {}); }

  AnimationClip _lift = Lift(1);
  AnimatorController _controller;
  SceneObject& _figure;
  Transform& _arm;
  Ear& _ear;
  Animator& _animator;
};

TEST_F(AnimatorTest, HitAndCompletionComeOnceEachAndToTheRightAttack) {
  Trigger("attack");
  _animator.Advance(0.02f);
  EXPECT_EQ(_animator.State(), "Attack");
  for (int i = 0; i < 46; i++) _animator.Advance(0.02f);
  EXPECT_EQ(Heard(), "Hit Complete ");

  Trigger("attack");  // another one right behind it
  _animator.Advance(0.02f);
  EXPECT_EQ(Heard(), "");
  _animator.Advance(0.5f);
  EXPECT_EQ(Heard(), "Hit ");

  Trigger("attack");  // cut short by the next one, which completes for both
  _animator.Advance(0.02f);
  EXPECT_EQ(Heard(), "");
  Trigger("cancelAttack");
  _animator.Advance(0.02f);
  EXPECT_EQ(Heard(), "Complete ");
  EXPECT_EQ(_animator.State(), "Idle");
}

TEST_F(AnimatorTest, NoEventIsLostInALongFrame) {
  Trigger("attack");
  _animator.Advance(0);
  _animator.Speed = 10;
  _animator.Advance(0.3f);
  EXPECT_EQ(Heard(), "Hit Complete ");
  _animator.Speed = 1;
  Set("Walking", 1);
  _animator.Advance(0.02f);
  _animator.Advance(0.02f);
  EXPECT_EQ(_animator.State(), "Walk");
  _animator.Advance(0.55f);
  _animator.Advance(0.55f);
  _animator.Advance(0.55f);
  EXPECT_EQ(Heard(), "Step Step ");
}

TEST_F(AnimatorTest, PlayRaisesWhatStandsAtItsPointButNothingBefore) {
  _animator.Play("Attack", 0.4f);
  _animator.Advance(0);
  EXPECT_EQ(Heard(), "Hit ");
  _animator.Advance(0.1f);
  EXPECT_EQ(Heard(), "");
  _animator.Play("Attack", 0.5f);
  _animator.Advance(0.5f);
  EXPECT_EQ(Heard(), "Complete ");
}

TEST_F(AnimatorTest, TriggersWaitUntilSomethingUsesThem) {
  Trigger("cancelAttack");
  _animator.Advance(0.1f);
  EXPECT_EQ(_animator.State(), "Idle");
  Trigger("attack");
  _animator.ResetTrigger(AnimatorController::IdOf("cancelAttack"));
  _animator.Advance(0);
  _animator.Advance(0.1f);
  EXPECT_EQ(_animator.State(), "Attack");
}

TEST_F(AnimatorTest, StatesBlendAndTheLastPoseStays) {
  Set("Walking", 1);
  _animator.Advance(0);
  _animator.Advance(0.8f);
  EXPECT_NEAR(_arm.LocalPosition().y, 0.8f, 1e-4f);
  Trigger("attack");
  _animator.Advance(0);
  EXPECT_NEAR(_arm.LocalPosition().y, 0.8f, 1e-4f);
  _animator.Advance(0.125f);  // half way: one arm comes from 0.925, the other from 0.125
  EXPECT_NEAR(_arm.LocalPosition().y, 0.525f, 1e-4f);

  _animator.Play("Fall", 1);
  _animator.Advance(0);
  EXPECT_NEAR(_arm.LocalPosition().y, 1, 1e-4f);
}

TEST_F(AnimatorTest, RebindingTakesUpTheSkeletonAndBeginsAnew) {
  Set("Walking", 1);
  _animator.Advance(0);
  _animator.Advance(0.5f);
  _ear.Then = [&] { _animator.Rebind(); };
  _animator.Advance(1.1f);
  EXPECT_EQ(_animator.State(), "Idle");
  EXPECT_EQ(_arm.LocalPosition(), Vector3(0));
}

TEST_F(AnimatorTest, StatesMoveFieldsOfTheirParts) {
  _animator.Play("Grow");
  _animator.Advance(0.5f);
  EXPECT_NEAR(_figure.GetTransform().LocalScale().x, 2, 0.01f);
  _animator.Advance(1);
  EXPECT_NEAR(_figure.GetTransform().LocalScale().x, 3, 0.01f);

  _animator.Play("Beat");
  _animator.Advance(2.5f);
  EXPECT_NEAR(_figure.GetTransform().LocalScale().x, 2, 0.01f) << "a loop begins again";
}

TEST_F(AnimatorTest, LegsWalkOnBelowACastAndKeepStep) {
  SceneObject& foot = SceneObject::Make("Foot", &_figure.GetTransform());
  AnimationClip walk = Lift(1), cast = Lift(1);
  walk.Bones.push_back({"Foot", {{0, 1}, {Vector3(0), Vector3(1, 0, 0)}}, {}, {}});
  cast.Bones.push_back({"Foot", {{0}, {Vector3(0)}}, {}, {}});
  AnimatorController controller =
      ParseAnimatorController(R"({ "start": "Walk",
          "parameters": { "Walking": false, "pace": 1.0, "cast": "trigger" },
          "legs": { "state": "Walk", "while": "Walking", "below": "Arm" },
          "states": { "Walk": { "clip": "m#Walk", "loop": true, "pace": "pace", "events": [[0.5, "Step"]] },
                      "Cast": { "clip": "m#Cast", "upper": true } },
          "transitions": [{ "from": "*", "to": "Cast", "when": ["cast"] },
                          { "from": "Cast", "to": "Walk", "when": ["clip ended"] }] })",
                              [&](const std::string& path) { return path == "m#Walk" ? &walk : &cast; });
  _animator.SetController(&controller);
  auto expect = [&](float arm, float leg) {
    EXPECT_NEAR(_arm.LocalPosition().y, arm, 1e-4f);
    EXPECT_NEAR(foot.GetTransform().LocalPosition().x, leg, 1e-4f);
  };
  Set("Walking", 1);
  Set("pace", 0.5f);
  _animator.Advance(0.4f);
  expect(0.2f, 0.2f);
  Trigger("cast");
  _animator.Advance(0);
  _animator.Advance(0.2f);
  expect(0.2f, 0.3f);
  EXPECT_EQ(Heard(), "");
  _animator.Advance(0.5f);
  expect(0.7f, 0.55f);
  EXPECT_EQ(Heard(), "Step ") << "of the legs";
  Set("Walking", 0);
  _animator.Advance(0.2f);
  expect(0.9f, 0);  // he stands, as the cast has it
  Set("Walking", 1);
  _animator.Advance(0.1f);
  float leg = foot.GetTransform().LocalPosition().x;
  _animator.Advance(0.05f);  // the cast is over
  EXPECT_EQ(_animator.State(), "Walk");
  EXPECT_GE(foot.GetTransform().LocalPosition().x, leg) << "the walk goes on where the legs are";
}

TEST_F(AnimatorTest, TheNextBlowWaitsForTheEndOfThisOneAndTheDeadStayDead) {
  AnimatorController controller = ParseAnimatorController(R"({ "start": "Idle",
      "parameters": { "attack": "trigger", "died": "trigger" },
      "states": { "Idle": { "length": 1 }, "Dead": { "length": 1, "final": true },
                  "Attack": { "length": 1, "exit": "Complete", "events": [[0.5, "Complete"]] } },
      "transitions": [{ "from": "*", "to": "Dead", "when": ["died"] },
                      { "from": "*", "to": "Attack", "when": ["attack", "!recovering"], "fade": 0.1 },
                      { "from": "*", "to": "Idle", "when": ["clip ended"] }] })",
                                                          [](const std::string&) { return nullptr; });
  _animator.SetController(&controller);
  Trigger("attack");
  _animator.Advance(0);
  _animator.Advance(0.6f);
  Trigger("attack");
  _animator.Advance(0.3f);
  EXPECT_EQ(Heard(), "Complete ") << "the second one has not begun";
  _animator.Advance(0.2f);
  _animator.Advance(0.6f);
  EXPECT_EQ(Heard(), "Complete ");

  Trigger("died");
  Trigger("attack");
  for (int i = 0; i < 3; i++) _animator.Advance(0.6f);
  EXPECT_EQ(_animator.State(), "Dead");
  _animator.Rebind();
  EXPECT_EQ(_animator.State(), "Idle");
}

TEST(AnimatorControllerTest, SaysWhatIsWrong) {
  auto error = [](const char* text) -> std::string {
    try {
      ParseAnimatorController(text, [](const std::string&) { return nullptr; });
    } catch (const JsonError& failure) {
      return failure.what();
    }
    return "";
  };
  EXPECT_NE(error(R"({ "start": "Run", "states": { "Idle": {} } })").find("no state \"Run\""), std::string::npos);
  EXPECT_NE(error(R"({ "start": "Idle", "states": { "Idle": { "clip": "x" } } })").find("no clip x"),
            std::string::npos);
  EXPECT_NE(error(R"({ "start": "Idle", "states": { "Idle": {} },
                       "transitions": [{ "from": "Idle", "to": "Idle", "when": ["speed > x"] }] })")
                .find("no parameter \"speed\""),
            std::string::npos);
}

}  // namespace
}  // namespace Engine
