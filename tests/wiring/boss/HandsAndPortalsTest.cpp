/*
 * Plays the boss's crawling hands and its portals in a bare hall and checks them by running the
 * game for measured times. The fixture gives its own context factory to PlayedGame, so the Hub
 * becomes the hall; Prepare then stops the AI and spawns the boss, and has to run again after a
 * change of scene. Send and OpenPortal feed the two services directly. The waits in the tests
 * follow from the fixture's constants and must be reckoned anew if these change.
 */
#include "ai/tree/AIService.h"
#include "core/context/HubParameters.h"
#include "engine/physics/BoxCollider.h"
#include "PlayedGame.h"
#include "PracticeContext.h"
#include "ui/dialogs/AcceptWindow.h"
#include "units/combat/DeathService.h"
#include "units/hero/Party.h"
#include "world/boss/UterusHandsService.h"
#include "world/boss/UterusPortalsService.h"
#include "world/boss/UterusPortalView.h"

namespace Wiring {
namespace {

using Bosses::UterusHands;
using Units::RuntimeStatId;
using Units::UnitId;

class HallSpawnService : public World::PlayerSpawnService {
public:
  HallSpawnService(const PlayerConfig& playerConfig, Units::UnitsService& unitsService,
                   const Core::ResourcesService& resourcesService)
      : PlayerSpawnService(playerConfig, unitsService, resourcesService) {
    SpawnPlayer({0, 0, -4}, {});
  }
};

/// The hall of the boss, and nobody at home. It takes the place of the town, so that the game begins there.
class BareHallContext : public SceneContext {
public:
  BareHallContext(Core::Container& globalContainer, Core::ContextParameters parameters)
      : SceneContext("Uterus", "", globalContainer, std::move(parameters)) {}

  // Only a request for the Hub is answered with the hall, any other type goes on to
  // ProjectContext. Switching to the Hub in the last test therefore builds the hall again.
  static std::unique_ptr<Core::Context> Make(Core::ContextType type, Core::Container& globalContainer,
                                             Core::ContextParameters parameters) {
    if (type != Core::ContextType::Hub)
      return ProjectContext::MakeContext(type, globalContainer, std::move(parameters));
    return std::make_unique<BareHallContext>(globalContainer, std::move(parameters));
  }

private:
  void AddFeatures(FeatureList& features) override {
    features.AddRecord(Core::MercenaryFormationParameters{});
    features.Add<Units::UnitLooksService>();
    features.Add<HallSpawnService, World::PlayerSpawnService>();
    features.AddOnDemand<Bosses::UterusHandsService>();
    features.AddOnDemand<Bosses::UterusPortalsService>();
    features.Add<PracticeMap, Minimap::IMapService>();
    features.Add<TownPortal::ArenaTownPortalService, TownPortal::TownPortalService>();
    features.Add<World::NPCServiceStub, Player::INPCService>();
    RegisterDefaultFeatures(features);
  }
};

class HandsAndPortalsTest : public PlayedGame {
protected:
  // Hands sent from 5 units away need at most 5 / 4 = 1.25 seconds to reach their victim, and then
  // hold him for 2.
  static constexpr float HoldSeconds = 2, Speed = 4, Damage = 10, WaveSeconds = 5;

  HandsAndPortalsTest() : PlayedGame(&BareHallContext::Make) {}

  void SetUp() override {
    PlayedGame::SetUp();
    Prepare();
  }
  /// Somebody who sends the hands, and nobody who moves by himself.
  void Prepare() {
    Get<AI::AIService>().UpdateAI.Set(false);
    Units().Spawn("boss", "MotherMaw", {0, 0, 13}, {0, 180, 0});
    _mercenary = Get<Player::Party>().Mercenaries().at(0).Id;
  }

  Units::UnitsService& Units() { return Get<Units::UnitsService>(); }
  Vector3 PlaceOf(const UnitId& id) { return Units().GetUnitInstance(id).Position(); }
  float Health(const UnitId& id) { return Units().GetRuntimeStats(id)[RuntimeStatId::Health].Value(); }
  float MoveSpeed(const UnitId& id) { return Units().GetStats(id)[Units::StatId::MoveSpeed].Value(); }

  /// Hands that begin at a place and crawl towards another one.
  Handle<UterusHands> Send(Vector3 from, Vector3 towards) {
    const auto* model = Assets::Load<UterusHands>("Prefabs/Effects/MawHands");
    // The second place gives a direction and no goal: hands sent from z = 10 towards z = 0 are
    // expected beyond z = -9.8 later on.
    UterusHands& hands = Instantiate(*model, {from, LookRotation(OnGround(towards - from))});
    Get<Bosses::UterusHandsService>().AddHands("boss", hands, HoldSeconds, Speed, Damage);
    return hands;
  }
  UnitId OpenPortal(Vector3 point, float maxOffset, int enemies) {
    Bosses::UterusPortalsService::PortalLevel level;
    level.EnemiesSpawnedAfterOpen = enemies;
    level.EnemiesSpawned = std::min(enemies, 1);
    level.SpawnRate = WaveSeconds;
    level.Units = {{1, "MawSpawn", "Melee"}};
    // The id is read from the place right behind the units counted before, so the portal has to
    // enter the list ahead of its enemies and before AddPortalUnit returns.
    size_t before = Units().Units().size();
    Get<Bosses::UterusPortalsService>().AddPortalUnit("MawPortal", level, point, maxOffset);
    return Units().Units().at(before);
  }

  UnitId _mercenary;
};

TEST_F(HandsAndPortalsTest, WhoeverIsCaughtStandsStillAndWalksAgain) {
  float health = Health("Hero"), speed = MoveSpeed("Hero");
  Vector3 place = PlaceOf("Hero");
  auto hands = Send(place + Vector3(0, 0, 5), place);
  ASSERT_TRUE(RunUntil([&] { return MoveSpeed("Hero") < speed; }, 2));
  float wounded = Health("Hero");
  TakePicture("hands-1-catch");
  EXPECT_LT(wounded, health);

  // From 4 units away these arrive after about a second, while the first pair still holds. The
  // health may not fall below what the first catch left.
  auto others = Send(place + Vector3(0, 0, 4), place);  // he can't be held twice
  Press("JoystickRect");
  Run(0.04f);
  Fingers::Move(Fingers::Source::Screen, 1, _finger + Vector2(0, 80));
  // 0.04 + 1.7 seconds lie within the hold of 2, and the 0.8 below lead past its end. The finger
  // stays down all the while, so the hero walks off as soon as he is free.
  Run(HoldSeconds - 0.3f);
  EXPECT_LT(glm::distance(PlaceOf("Hero"), place), 0.1f);
  EXPECT_GE(Health("Hero"), wounded);
  TakePicture("hands-2-hold");
  EXPECT_LT(glm::distance(hands->GetTransform().Position(), place), 0.3f);
  Run(0.8f);
  TakePicture("hands-3-sink");
  EXPECT_EQ(MoveSpeed("Hero"), speed);
  EXPECT_GT(glm::distance(PlaceOf("Hero"), place), 1);
  Release();
  Run(1);
  TakePicture("hands-4-gone");
  EXPECT_TRUE(RunUntil([&] { return !hands; }, 4));
  EXPECT_TRUE(others) << "they crawl on";
  EXPECT_TRUE(RunUntil([&] { return !others; }, 10)) << "but not for ever";
}

TEST_F(HandsAndPortalsTest, HandsLetGoOfWhoeverHasLeft) {
  float speed = MoveSpeed(_mercenary);
  auto hands = Send(PlaceOf(_mercenary) + Vector3(-3, 0, -1), PlaceOf(_mercenary));
  ASSERT_TRUE(RunUntil([&] { return MoveSpeed(_mercenary) < speed; }, 2));
  // The newcomer bears the id of the one who was caught. Neither the hold nor its end may touch
  // him, so his speed is compared at once and again when the hands are gone.
  Units().Despawn(_mercenary);
  Units().Spawn(_mercenary, "Footman", {5, 0, 0}, {});
  EXPECT_EQ(MoveSpeed(_mercenary), speed);
  EXPECT_TRUE(RunUntil([&] { return !hands; }, HoldSeconds + 4));
  EXPECT_EQ(MoveSpeed(_mercenary), speed);
}

TEST_F(HandsAndPortalsTest, HandsEndAtAWallAndAfterTheirWayAndAreSpentByAnEnemy) {
  SceneObject::Make("Wall").Add<BoxCollider>().GetTransform().SetPosition({-6, 0, 4});
  Units().Spawn("imp", "Imp", {0, 0, 2}, {});
  float health = Health("Hero");
  auto atWall = Send({-6, 0, 8}, {-6, 0, 0});
  auto spent = Send({0, 0, 7}, PlaceOf("Hero"));
  auto free = Send({8, 0, 10}, {8, 0, 0});
  // In 2.5 seconds hands crawl 10 units, which would bring the first pair from z = 8 to z = -2.
  // Finding it still beyond z = 4 shows that the wall has stopped it.
  Run(2.5f);
  EXPECT_GT(atWall->GetTransform().Position().z, 4);
  EXPECT_TRUE(RunUntil([&] { return !atWall; }, 3));
  EXPECT_TRUE(free);
  EXPECT_TRUE(RunUntil([&] { return free->GetTransform().Position().z < -9.8f; }));
  Run(0.3f);
  Hero().SetPosition(free->GetTransform().Position() + free->GetTransform().Forward());  // they sink already
  EXPECT_TRUE(RunUntil([&] { return !free && !spent; }, 4));
  EXPECT_EQ(Health("Hero"), health);
  EXPECT_EQ(Health("imp"), Units().GetRuntimeStats("imp")[RuntimeStatId::Health].MaxValue());
}

TEST_F(HandsAndPortalsTest, PortalsStandOnTheGroundAndSendNobodyOnceTheyHaveFallen) {
  UnitId beside = OpenPortal({0, 0, -24}, 0, 0);  // the point lies behind the wall
  EXPECT_TRUE(Navigation::Nearest(PlaceOf(beside), 0.5f));

  size_t before = Units().Units().size();
  UnitId portal = OpenPortal({0, 0, 0}, 0, 2);
  // The portal itself and its first two enemies.
  EXPECT_EQ(Units().Units().size(), before + 3);
  Run(0.3f);
  TakePicture("portal-1-opens");
  Vector3 place = PlaceOf(portal);
  Press("JoystickRect");
  Run(0.04f);
  Fingers::Move(Fingers::Source::Screen, 1, _finger + Vector2(0, 80));  // the hero runs into it
  Run(1);
  Release();
  // 0.3 + 0.04 + 1 + 3.8 = 5.14 seconds since the opening, just past the first wave at 5, which
  // brings min(2, 1) = 1 more enemy.
  Run(WaveSeconds - 1.2f);
  TakePicture("portal-2-open");
  EXPECT_LT(glm::distance(PlaceOf(portal), place), 0.2f);
  EXPECT_EQ(Units().Units().size(), before + 4);

  // Taken while the portal lives, because the view is watched beyond its death: it stays active
  // while the portal closes and is switched off afterwards.
  Handle view = Units().GetUnitView(portal).GetObject().Get<Bosses::UterusPortalView>();
  Get<Death::DeathService>().KillUnit({"Hero", portal});
  Run(0.3f);
  TakePicture("portal-3-closes");
  EXPECT_TRUE(view->GetObject().IsActive());
  // 6.3 seconds since the fall are more than a whole wave, so a portal that still sent enemies
  // would raise the count. The expected sum still includes the fallen portal.
  Run(WaveSeconds + 1);
  EXPECT_FALSE(view->GetObject().IsActive());
  EXPECT_EQ(Units().Units().size(), before + 4);
}

/// While hands crawl, hold and sink, and portals open and close.
TEST_F(HandsAndPortalsTest, TheHeroLeavesAndDiesAtAnyMoment) {
  float speed = MoveSpeed("Hero");
  for (bool dies : {false, true}) {
    // After 0.3 seconds the hands have crawled about 1.2 of their 5 units, after 1.5 they hold the
    // hero, and after 3.2 the hold is over. The second value tells whether he should be slowed at
    // that moment.
    for (auto [moment, isHeld] : {std::pair(0.3f, false), {1.5f, true}, {3.2f, false}}) {
      SCOPED_TRACE(moment);
      Vector3 place = PlaceOf("Hero");
      auto hands = Send(place + Vector3(0, 0, 5), place);
      Send(PlaceOf(_mercenary) + Vector3(-5, 0, -1), PlaceOf(_mercenary));
      UnitId portal = OpenPortal({0, 0, 7}, 3, 2);  // out of the way of the hands
      Run(moment - 0.2f);
      // In the later two rounds the portal falls 0.2 seconds before the scene ends, so it is
      // caught while closing.
      if (moment > 1) Get<Death::DeathService>().KillUnit({"Hero", portal});
      Run(0.2f);
      ASSERT_TRUE(hands);
      EXPECT_EQ(MoveSpeed("Hero") < speed, isHeld);
      // The handle turns false when the old hero is destroyed. IsHeroThere alone might still be
      // answered by him, before the new scene has come.
      Handle body = &Hero();
      if (dies) {
        Get<Player::AttackController>().DamageUnit({.Attacker = "boss", .Target = "Hero", .Damage = 1e6f});
        ASSERT_TRUE(RunUntil([] { return Scenes::FindFirst<UniversalAccept::AcceptWindow>(); }));
        Run(0.5f);
        Tap("Accept");
      } else {
        _game->SwitchContext(Core::ContextType::Hub, {});
      }
      ASSERT_TRUE(RunUntil([&] { return !body && IsHeroThere(); }));
      EXPECT_FALSE(hands) << "they outlive the scene";
      Run(0.5f);
      Prepare();
    }
  }
}

}  // namespace
}  // namespace Wiring
