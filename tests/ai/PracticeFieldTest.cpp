#include <gtest/gtest.h>

#include "ai/tree/UnitAIRoot.h"
#include "engine/assets/TextureData.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/platform/GraphicsContext.h"
#include "engine/render/Graphics.h"
#include "engine/tasks/Clock.h"
#include "ThinkingField.h"

namespace Features {
namespace {

/// Takes pictures of the fight for somebody who wants to see it.
class Painter {
public:
  explicit Painter(std::filesystem::path folder) : _folder(std::move(folder)) { Graphics::Start({1280, 720}, false); }
  ~Painter() { Graphics::Stop(); }

  void TakePicture() {
    Graphics::DrawFrame();
    WritePng(Graphics::Read(), _folder / fmt::format("practice-{:02}.png", _count++));
  }

private:
  GraphicsContext _context;
  std::filesystem::path _folder;
  int _count = 0;
};

/// What a unit has done lately.
struct Deeds {
  Vector3 Place{0};
  float Time = 0;  // of the last one
};

/// Long enough for every behaviour to meet every other, under the sanitizers. To see others fight for twenty seconds:
/// PICTURES=FOLDER FIGHTERS="Footman Wolf Brute".
TEST(PracticeFieldTest, SixtyUnitsFightForTenMinutesAndNobodyStandsAbout) {
  Subscriptions subscriptions;
  Log::OnLine().Subscribe(subscriptions, [](const LogLine& line) {
    if (line.Kind != LogKind::Information) ADD_FAILURE() << line.Text;
  });
  ThinkingField field;
  auto& fighters = field.Get<Fighters>();
  auto& units = field.Get<Units::UnitsService>();
  for (int i = 0; i < 5; i++)
    fighters.AddWanted(
        "Footman Footman Archer Archer Footman Archer "
        "Skeleton SkeletonArcher ImpRange Wraith DemonWolf Brute");
  std::optional<Painter> painter;
  if (const char* pictures = std::getenv("PICTURES")) painter.emplace(pictures);

  std::unordered_map<Units::UnitId, Deeds> deeds;
  for (int frame = 0; frame < 600 * 20; frame++) {
    field.Fight(0.05f, 0.05f);
    if (painter && frame % 10 == 0) painter->TakePicture();
    if (frame == 20 * 20) painter.reset();
    if (Random::Range(0, 100) == 0) fighters.Replace(size_t(Random::Range(0, int(fighters.Count()))));

    for (const Units::UnitId& unitId : units.Units()) {
      auto unit = units.GetUnitInstance(unitId);
      const auto& mind = dynamic_cast<AI::UnitAIRoot&>(units.GetUnitController(unitId)).Blackboard;
      Vector3 place = unit.Position();
      Deeds& last = deeds[unitId];
      bool isBusy = !unit.IsAlive() || !mind.Enemy.HasEnemy() || mind.Enemy.AttackInProgress ||
                    mind.Skill.SkillInProgress || !mind.Owner.Controller.MovementEnabled ||
                    glm::distance(place, last.Place) > 0.2f;
      if (isBusy || last.Time == 0) last = {place, Clock::Time()};
      bool isWalking = !mind.Owner.Unit.View.Agent().IsStopped;  // friends may stand in its way for a while
      if (Clock::Time() - last.Time < (isWalking ? 20 : 5)) continue;
      ADD_FAILURE() << mind.Describe();
      last.Time = Clock::Time();
    }
  }
  EXPECT_GT(fighters.Deaths(), 100);
}

}  // namespace
}  // namespace Features
