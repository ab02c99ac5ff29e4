#include <gtest/gtest.h>

#include <random>

#include "shared/rules/RandomService.h"

namespace Backend::Shared::Services {

struct RandomServiceTest : testing::Test {
  ProfileRandomState State;
  SharedProfile Profile{.RegistrationTicks = 638'000'000'000'000'000};
  RandomService Random{State, Profile};

  std::string NextFrom(int64_t seed) {
    State.Seed = seed;
    return Random.Next().ToString();
  }
};

TEST_F(RandomServiceTest, BeginsWithTheTimeOfRegistration) {
  EXPECT_EQ(State.Seed, Profile.RegistrationTicks);
  Random.Next();
  EXPECT_GE(State.Seed, 0);
  EXPECT_LT(State.Seed, 4294967296);
}

TEST_F(RandomServiceTest, DrawsTheSameValuesEverywhere) {
  EXPECT_EQ(NextFrom(0), "0.2360679728444665670394897461");
  EXPECT_EQ(State.Seed, 1013904223);
  Random.Next();
  EXPECT_EQ(State.Seed, 1196435762);
  Random.Next();
  EXPECT_EQ(State.Seed, 3519870697);

  // The seeds before those that give exactly one half, and a tie at the last place.
  auto before = [](uint32_t seed) { return int64_t((seed - 1013904223u) * 4276115653u); };
  EXPECT_EQ(NextFrom(before(2147483648u)), "0.5");
  EXPECT_EQ(NextFrom(before(8)), "0.0000000018626451492309570312");

  State.Seed = 1013904223;
  EXPECT_EQ(Random.NextInt(0, 10), 2);
  State.Seed = 1013904223;
  EXPECT_EQ(Random.NextInt(0, 100), 27);
  EXPECT_EQ(Random.NextInt(5, 5), 5);
}

TEST_F(RandomServiceTest, WholeNumbersAgreeWithTheDecimalOnes) {
  std::mt19937 numbers(1);
  for (int i = 0; i < 1000; i++) {
    int64_t seed = numbers();
    int32_t min = int32_t(numbers() % 2000) - 1000;
    int32_t max = min + int32_t(numbers() % 100000) - 1000;
    State.Seed = seed;
    int64_t expected = min + (Random.Next() * Decimal(max - min)).Floor().ToInteger();
    State.Seed = seed;
    EXPECT_EQ(Random.NextInt(min, max), expected) << seed << " " << min << " " << max;
  }
}

TEST_F(RandomServiceTest, PicksByWeightWithOneDraw) {
  struct Weighted {
    char Name;
    Decimal Weight;
  };
  auto pick = [&](const std::vector<Weighted>& source) {
    State.Seed = 0;  // the next random number is 0.236...
    const Weighted* picked = Random.GetByWeightFromList(source, &Weighted::Weight);
    EXPECT_EQ(State.Seed, 1013904223);
    return picked ? picked->Name : '-';
  };
  EXPECT_EQ(pick({{'a', 1}, {'b', 0}, {'c', 3}}), 'a');
  EXPECT_EQ(pick({{'a', 1}, {'b', 0}, {'c', 4}}), 'c');
  EXPECT_EQ(pick({{'a', 0}}), '-');
  EXPECT_EQ(pick({}), '-');
}

}  // namespace Backend::Shared::Services
