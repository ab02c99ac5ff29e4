#include "Battlefield.h"
#include "ui/sound/SoundSettings.h"
#include "units/sound/MovementSoundsController.h"

namespace Features::Player {
namespace {

class MovementSoundsTest : public Battlefield {
protected:
  MovementSoundsTest() { _container.Register<Sounds::MovementSoundsController>(); }
  ~MovementSoundsTest() override { Sounds::SoundSettings::EnableSound.Set(true); }

  struct Sound {
    const AudioClip* Clip = nullptr;
    Vector3 Place{0};
  };
  /// The sounds played since the last call.
  static std::optional<Sound> Listen() {
    std::optional<Sound> heard;
    Scenes::VisitRoots([&](SceneObject& root) {
      if (root.Name() != "Sound" || root.IsDestroyed()) return false;
      heard = {root.Get<AudioSource>().Clip, root.GetTransform().Position()};
      root.Destroy();
      return true;
    });
    return heard;
  }
  std::optional<Sound> Step(const char* unit) {
    Get<UnitsService>().GetUnitView(unit).AnimationEvents().OnAnimationEvent("Sounds/StepLeft");
    return Listen();
  }
};

TEST_F(MovementSoundsTest, AStepIsHeardWhereItFalls) {
  Spawn("before", "Knight", {1, 0, 0});
  Get<Sounds::MovementSoundsController>();
  Spawn("after", "Knight", {2, 0, 0});
  EXPECT_EQ(Step("before")->Place, Vector3(1, 0, 0));
  EXPECT_EQ(Step("after")->Place, Vector3(2, 0, 0));

  Sounds::SoundSettings::EnableSound.Set(false);
  EXPECT_FALSE(Step("after"));
}

TEST_F(MovementSoundsTest, ABlowSoundsOtherwiseWhenItMeetsSomebody) {
  Spawn("hero", "Knight", {0, 0, 0});
  Spawn("imp", "Imp", {0, 0, 2});
  auto& sounds = Get<UnitsService>().GetUnitView("hero").AttachedSounds;
  auto strike = [&](const char* target) {
    Tasks tasks;
    tasks.Run(Get<AttackController>().Attack("hero", target));
    Run(1.2f);
    std::optional<Sound> heard = Listen();
    return heard ? heard->Clip : nullptr;
  };
  EXPECT_FALSE(strike("imp"));  // with bare hands
  sounds.emplace_back(Units::UnitSoundType::Attack).Sounds = {"Sounds/Swing1"};
  EXPECT_EQ(strike("imp"), Assets::Load<AudioClip>("Sounds/Swing1"));  // the weapon knows no other
  sounds.emplace_back(Units::UnitSoundType::AttackHit).Sounds = {"Sounds/HitMetal1"};
  EXPECT_EQ(strike("imp"), Assets::Load<AudioClip>("Sounds/HitMetal1"));
  EXPECT_EQ(strike(nullptr), Assets::Load<AudioClip>("Sounds/Swing1"));
}

}  // namespace
}  // namespace Features::Player
