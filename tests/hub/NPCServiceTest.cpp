/*
 * Checks that people who cannot be placed in the town are left out one by one, while the others
 * still get their units. It builds an NPCService from a small list of people and spawn points and
 * looks at who has come.
 */
#include "hub/NPCService.h"

#include "Battlefield.h"

namespace Features::Hub {
namespace {

struct NPCServiceTest : Player::Battlefield {};

TEST_F(NPCServiceTest, WhoeverCannotComeKeepsNobodyElseAway) {
  // The smith has a unit type that doesn't exist and the beggar a spawn point missing from
  // `places`. The guard comes last, so giving up at the first failure would lose him too.
  const NPCService::NPCsConfig people{{{"smith", "Unheard-of", "forge", nullptr},
                                       {"beggar", "Knight", "nowhere", nullptr},
                                       {"guard", "Knight", "gate", nullptr}}};
  Network::Shared::Configs::Hub::HubSpawnConfig places;
  places.SpawnPoints = {{"forge", {3, 0, 0}, {}}, {"gate", {6, 0, 0}, {}}};
  NPCService town(people, Get<Units::UnitsService>(), places);
  EXPECT_EQ(town.NPCs(), std::vector<Units::UnitId>{"guard"});
  EXPECT_EQ(Get<Units::UnitsService>().GetUnitInstance("guard").Position().x, 6);
}

}  // namespace
}  // namespace Features::Hub
