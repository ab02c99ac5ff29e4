#include "ContactSheet.h"
#include "PlayedGame.h"
#include "PracticeContext.h"
#include "ui/dialogs/AcceptWindow.h"
#include "units/combat/DeathService.h"
#include "units/hero/Party.h"

namespace Wiring {
namespace {

/// Takes a picture of the fight twice a second, when pictures are wanted, and lays them side by side.
class Film {
public:
  explicit Film(const char* folder) : _folder(folder) {}

private:
  void Roll() {
    constexpr int Frames = 25, Pictures = 12;
    if (!_folder || _frame++ % Frames != 0) return;
    Graphics::DrawFrame();
    _sheet.Add(Graphics::Read());
    if (_frame / Frames % Pictures != Pictures - 1) return;
    _sheet.Write(std::filesystem::path(_folder) / fmt::format("followers-{:02}.png", _frame / Frames / Pictures));
    _sheet = Empty;
  }

  inline static const ContactSheet Empty{3, {300, 120}, {680, 480}};
  const char* _folder;
  ContactSheet _sheet = Empty;
  int _frame = 0;
  FrameStep _step{Phase::Draw, "Film", [this] { Roll(); }};
};

class PracticeFieldTest : public PlayedGame {
protected:
  PracticeFieldTest() : PlayedGame(&PracticeContext::Make) {}

  /// Listens to the trainee, who then sends friends and enemies.
  void Talk() {
    WalkTo(Get<Units::UnitsService>().GetUnitInstance("trainee").Position(), 1.6f);
    Run(0.2f);
    Tap("Interaction");
    auto isTalking = [this] { return Get<UIBuilder::UIBuilderService>().IsAnyWindowOpened(); };
    EXPECT_TRUE(isTalking());
    Run(1.5f);
    TakePicture("practice-2-talk");
    ASSERT_TRUE(RunUntil([&] { return !isTalking(); }, 60));
    Run(0.5f);
  }
};

TEST_F(PracticeFieldTest, TheHeroTalksFightsTenEnemiesDiesAndComesBack) {
  TakePicture("practice-1-start");
  Talk();

  auto& hero = Get<Units::UnitsService>().GetRuntimeStats("Hero");
  auto& health = hero[Units::RuntimeStatId::Health];
  auto& fighters = Get<Fighters>();
  WalkTo({0, 0, 0}, 0.5f);  // where those who rise again see him
  Press("Attack");
  int frame = 0;
  EXPECT_TRUE(RunUntil(
      [&] {
        if (health.Value() < 0.3f * health.MaxValue()) health.Set(health.MaxValue());  // as if he drank a potion
        if (frame++ % 25 == 0 && frame < 1000) TakePicture(fmt::format("practice-3-fight-{:03}", frame));
        return fighters.Deaths() >= 10;
      },
      120));
  Release();

  Get<Player::AttackController>().DamageUnit(
      {.Attacker = {}, .Target = "Hero", .Damage = 1e6f});  // his friends look after him
  ASSERT_FALSE(hero.Alive().Value());
  auto findWindow = [] { return Scenes::FindFirst<UniversalAccept::AcceptWindow>(); };
  Run(1);
  TakePicture("practice-4-death");
  EXPECT_FALSE(findWindow());
  ASSERT_TRUE(RunUntil(findWindow));
  Run(0.5f);
  TakePicture("practice-5-window");
  Tap("Accept");
  EXPECT_TRUE(
      RunUntil([this] { return IsHeroThere() && Get<Units::UnitsService>().GetUnitInstance("Hero").IsAlive(); }));
  Run(1);
  TakePicture("practice-6-back");
}

TEST_F(PracticeFieldTest, FollowersShareTheEnemiesKeepUpAndComeBack) {
  Talk();
  Get<Fighters>().AddWanted("Skeleton Skeleton Skeleton");
  auto& units = Get<Units::UnitsService>();
  std::vector<Player::Party::Member> followers = Get<Player::Party>().Mercenaries();
  ASSERT_EQ(followers.size(), 3u);
  auto distance = [&](const auto& follower) {
    return glm::distance(units.GetUnitInstance(follower.Id).Position(), Hero().Position());
  };
  auto isHoldingOut = [&](const Units::UnitId& id) {
    auto& health = units.GetRuntimeStats(id)[Units::RuntimeStatId::Health];
    health.Set(health.MaxValue());
  };

  Film film(_pictures);
  int apart = 0, together = 0, blows = 0;
  Subscriptions subscriptions;
  Get<Player::AttackController>().UnitAttacked.Subscribe(subscriptions, [&](const Player::Wound& wound) {
    blows += int(std::ranges::count(followers, wound.Attacker, &Player::Party::Member::Id));
  });
  for (Vector3 place : {Vector3(0, 0, 1), {4, 0, -3}, {-4, 0, -3}, {-4, 0, 4}}) {
    WalkTo(place, 0.5f);
    Press("Attack");
    for (int i = 0; i < 100; i++) {
      Run(0.05f);
      isHoldingOut("Hero");
      std::set<Units::UnitId> targets;
      size_t fighting = 0;
      for (const auto& follower : followers) {
        isHoldingOut(follower.Id);
        EXPECT_LT(distance(follower), 12);
        Units::UnitId target = units.GetUnitController(follower.Id).AttackTargetId();
        if (target.IsNone()) continue;
        fighting++;
        targets.insert(target);
      }
      if (fighting == 3) (targets.size() > 1 ? apart : together)++;
    }
    Release();
  }
  EXPECT_GT(apart, 2 * together);
  EXPECT_GT(blows, 10);

  // Enemies respawn after three seconds and would draw the followers away again.
  Get<EngineWrappers::WorldUpdate>().OnUpdate.Subscribe(subscriptions, [&] {
    for (const Units::UnitId& id : std::vector(units.Units()))
      if (units.GetInfo(id).TeamId != Teams::TeamId::King && units.GetUnitInstance(id).IsAlive())
        Get<Death::DeathService>().KillUnit({{}, id});
  });
  WalkTo(Hero().Position() + Vector3(0, 0, -3), 0.5f);
  Run(4);
  for (const auto& follower : followers) {
    float angle = 60 * float(Get<Player::Party>().SlotOf(follower.Id).value());
    Vector3 place = Hero().Position() - FromAxis(Up, angle) * Hero().Forward() * 3.0f;
    Units::UnitInstance unit = units.GetUnitInstance(follower.Id);
    EXPECT_LT(glm::distance(unit.Position(), place), 0.6f) << follower.Id.View() << " is not back in formation";
    EXPECT_LT(glm::length(unit.View.Agent().Velocity()), 0.1f) << follower.Id.View() << " does not stop";
  }
}

}  // namespace
}  // namespace Wiring
