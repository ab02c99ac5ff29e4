#include "DungeonScene.h"
#include "engine/assets/Assets.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/navigation/Navigation.h"

namespace Features::Dungeon {
namespace {

class DungeonContentTest : public testing::Test, protected DungeonScene {};

TEST_F(DungeonContentTest, EveryRoomThatIsAskedForExists) {
  for (const DungeonGenerationConfig& config : Get<DungeonGenerationConfigs>().Data) {
    const auto* rooms = Assets::Load<DungeonTemplates>(config.TemplatesPath.View());
    ASSERT_TRUE(rooms) << config.Id.View();
    for (int seed = 0; seed < 1000; seed++) {
      DungeonLayout layout(config, seed);
      for (const Room& room : layout.Rooms()) {
        int mask = layout.NeighbourMask(room);
        auto set = std::ranges::find(rooms->RoomsPrefabs, room.Type, &DungeonTemplates::RoomTemplates::Type);
        EXPECT_FALSE(set->Templates[static_cast<size_t>(mask)].IsNoneOrEmpty())
            << config.Id.View() << " " << seed << ": " << EnumName(room.Type) << " " << mask;
      }
    }
  }
}

TEST_F(DungeonContentTest, AWayLeadsToEverythingInADungeon) {
  for (const DungeonGenerationConfig& config : Get<DungeonGenerationConfigs>().Data)
    for (int seed = 0; seed < 10; seed++)
      Visit({.Id = config.Id, .Seed = seed},
            [&](const DungeonGeneratorService& rooms, const DungeonEnemySpawnService& enemies) {
              Vector3 start = rooms.PlayerSpawnPoint().Position();
              auto expectWay = [&](Vector3 place, const char* what) {
                constexpr float Near = 1.5f;  // from where one can use it
                NavPath path;
                Navigation::FindPath(start, place, path);
                EXPECT_TRUE(!path.Corners.empty() && glm::distance(path.Corners.back(), place) < Near)
                    << config.Id.View() << " " << seed << ": no way to " << what;
              };
              for (const Room& room : rooms.DungeonRooms()) {
                if (room.Type == RoomType::Exit) {
                  expectWay(room.View->GetTransform().Position(), "the exit");
                  expectWay(room.View->TownPortalPosition(), "the portal home");
                }
                if (const Transform* deeper = room.View->NextDungeonEntrance())
                  expectWay(deeper->Position(), "the portal on");
                if (const Transform* chest = room.View->Chest()) expectWay(chest->Position(), "a chest");
                for (const auto& thing : room.View->CustomInteractablesPositions())
                  expectWay(thing->Position(), "a place for quests");
              }
              int power = 0;
              for (const auto& enemy : enemies.ScheduledSpawns()) {
                expectWay(enemy.Position, "an enemy");
                power += Get<Units::UnitsService>().GetUnitTypeInfo(enemy.UnitType).Power;
              }
              EXPECT_GE(power, config.ResultPower);
            });
}

TEST_F(DungeonContentTest, EveryThirdRoomOfTheMainWayAndEverySecondOfASideWayStaysEmpty) {
  for (int seed = 0; seed < 3; seed++)
    Visit({.Id = "mine_4", .Seed = seed}, [&](const DungeonGeneratorService& rooms, DungeonEnemySpawnService& enemies) {
      enemies.MixInUnitsToSpawn("Imp", 300, "Melee");  // enough for every room that may have any
      std::set<const Room*> occupied;
      for (const auto& enemy : enemies.ScheduledSpawns())
        occupied.insert(&*std::ranges::min_element(rooms.DungeonRooms(), {}, [&](const Room& room) {
          return glm::distance(room.View->GetTransform().Position(), enemy.Position);
        }));
      // An x is a room with enemies. The room at the end of a way always has some.
      auto expect = [&](const Branch& branch, std::string pattern) {
        std::string found;
        for (const Room* room : branch.Rooms) found += occupied.contains(room) ? 'x' : '.';
        pattern.resize(found.size());
        if (!branch.Rooms.empty() && branch.Rooms.back()->End) pattern.back() = 'x';
        EXPECT_EQ(found, pattern) << "seed " << seed;
      };
      expect(rooms.MainBranch(), ".xx.xx.xx.xx.xx.xx");
      ASSERT_FALSE(rooms.MainBranch().ChildBranches.empty());
      for (const Branch& side : rooms.MainBranch().ChildBranches) expect(side, ".x.x.x.x.x.x");
    });
}

TEST_F(DungeonContentTest, ATemplateWithoutARoomViewIsNamedInTheLog) {
  const DungeonGenerationConfig& config = Get<DungeonGenerationConfigs>().Data.front();
  auto& rooms = const_cast<DungeonTemplates&>(*Assets::Load<DungeonTemplates>(config.TemplatesPath.View()));
  const auto intact = rooms.RoomsPrefabs;
  for (auto& set : rooms.RoomsPrefabs) std::ranges::fill(set.Templates, Text("Prefabs/World/Depths"));
  std::vector<std::string> errors;
  Subscriptions subscriptions;
  Log::OnLine().Subscribe(subscriptions, [&](const LogLine& line) {
    if (line.Kind != LogKind::Information) errors.push_back(line.Text);
  });
  EXPECT_THROW(Visit({.Id = config.Id, .Seed = 1}, [](const auto&, const auto&) {}), std::runtime_error);
  EXPECT_EQ(errors, std::vector<std::string>{"no room view script on Depths"});
  rooms.RoomsPrefabs = intact;
}

TEST_F(DungeonContentTest, ABrokenRunLosesOnlyWhatIsBroken) {
  using Left = CurrentDungeonConfig::LeftDungeon;
  decltype(Left::Units) units = std::vector(4, decltype(Left::Units)::value_type());
  for (auto& unit : units) unit.UnitTypeId = "Imp", unit.Health = 5;
  units[0].UnitId = "good";
  units[1].UnitId = "unknown", units[1].UnitTypeId = "Dragon";
  units[2].UnitId = "lost", units[2].Position = {500, 0, 500};
  units[3].UnitId = "good";
  decltype(Left::ScheduledUnits) plan = std::vector(2, decltype(Left::ScheduledUnits)::value_type());
  for (auto& unit : plan) unit.UnitTypeId = "Imp";
  plan[0].UnitId = "late";
  plan[1].UnitId = "lost too", plan[1].Position = {-500, 0, 0};
  CurrentDungeonConfig run{.Id = "cellar_1",
                           .Seed = 1,
                           .Spawned = std::make_shared<const decltype(units)>(units),
                           .Scheduled = std::make_shared<const decltype(plan)>(plan)};
  Visit(run, [&](const DungeonGeneratorService&, const DungeonEnemySpawnService& enemies) {
    EXPECT_EQ(Get<Units::UnitsService>().Units(), std::vector<Units::UnitId>{"good"});
    ASSERT_EQ(enemies.ScheduledSpawns().size(), 1u);
    EXPECT_EQ(enemies.ScheduledSpawns()[0].Id, "late");
  });
}

TEST_F(DungeonContentTest, ARestoredRunGetsOnlyTheMissingEnemiesOfAQuest) {
  using Left = CurrentDungeonConfig::LeftDungeon;
  decltype(Left::Units) units{
      {"living", "Imp", "Melee", {}, 5}, {"dead", "Imp", "Melee", {}, 0}, {"other", "Brute", "Melee", {}, 5}};
  decltype(Left::ScheduledUnits) plan{{"late", "Imp", "Melee", {}}};
  CurrentDungeonConfig run{.Id = "cellar_1",
                           .Seed = 1,
                           .Spawned = std::make_shared<const decltype(units)>(units),
                           .Scheduled = std::make_shared<const decltype(plan)>(plan)};
  Visit(run, [&](const DungeonGeneratorService&, DungeonEnemySpawnService& enemies) {
    for (auto [wanted, planned] : {std::pair(1, 1), {2, 1}, {4, 3}, {4, 3}}) {
      enemies.MixInUnitsToSpawn("Imp", wanted, "Melee");
      EXPECT_EQ(int(enemies.ScheduledSpawns().size()), planned) << wanted << " wanted, and one lives";
    }
  });
}

}  // namespace
}  // namespace Features::Dungeon
