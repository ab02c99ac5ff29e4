#include "world/dungeon/DungeonLayout.h"

#include <gtest/gtest.h>

namespace Features::Dungeon {
namespace {

/// One room after the other: type, cell, whether it lies on a branch and ends it, distance, mask of neighbours.
std::string Describe(const DungeonLayout& layout) {
  std::string text;
  for (const Room& room : layout.Rooms())
    text +=
        fmt::format("{}{},{}:{}{}{}/{} ", "REX"[static_cast<int>(room.Type)], room.Position.x, room.Position.y,
                    room.Branch ? 'b' : '-', room.End ? 'e' : '-', room.DistanceFromStart, layout.NeighbourMask(room));
  return text + fmt::format("{:.4f}", layout.Turn());
}

TEST(DungeonLayoutTest, ASeedGivesTheSameRoomsForever) {
  struct {
    int32_t Seed;
    double First, Second;
    const char* Rooms;
  } layouts[] = {
      {0, 0.7262432699679598, 0.8173253595909687,
       "E0,3:--0/2 X4,1:-e6/1 R1,3:--1/10 R2,3:--2/13 R2,2:--3/3 R3,2:--4/10 R4,2:--5/12 R2,4:be0/4 9.2861"},
      {42, 0.6681064659115423, 0.14090729837348093,
       "E0,3:--0/4 X4,0:-e7/8 R0,2:--1/7 R1,2:--2/14 R1,1:--3/13 R1,0:--4/3 R2,0:--5/10 R3,0:--6/10 R2,2:b-0/9 "
       "R2,3:b-1/6 R3,3:b-2/9 R3,4:be3/4 R0,1:be0/3 -24.3465"},
      {12345, 0.06674693481379511, 0.07015950887937075,
       "E0,0:--0/2 X4,4:-e8/4 R1,0:--1/10 R2,0:--2/10 R3,0:--3/10 R4,0:--4/9 R4,1:--5/5 R4,2:--6/5 R4,3:--7/13 "
       "R3,3:b-0/10 R2,3:b-1/10 R1,3:b-2/3 R1,4:be3/4 -9.8794"},
      {1985356477, 0.00039830571059058686, 0.7221367418403443,
       "E0,0:--0/1 X4,3:-e7/8 R0,1:--1/7 R0,2:--2/6 R1,2:--3/13 R1,3:--4/6 R2,3:--5/10 R3,3:--6/10 R1,1:b-0/11 "
       "R2,1:b-1/12 R2,0:be2/1 3.3457"},
  };
  DungeonGenerationConfig fiveByFive;
  for (auto& [seed, first, second, rooms] : layouts) {
    SeededRandom random(seed);
    EXPECT_DOUBLE_EQ(random.Draw(), first) << seed;
    EXPECT_DOUBLE_EQ(random.Draw(), second) << seed;
    EXPECT_EQ(Describe(DungeonLayout(fiveByFive, seed)), rooms) << seed;
  }
  SeededRandom smallest(std::numeric_limits<int32_t>::min());
  for (int i = 0; i < 1000; i++) EXPECT_LT(std::abs(smallest.Draw() - 0.5), 0.5 + 1e-12);
}

}  // namespace
}  // namespace Features::Dungeon
