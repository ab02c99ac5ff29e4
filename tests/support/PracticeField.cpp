/*
 * Opens the scene "Practice" and registers four configurations in the container that the base
 * class has filled with services. The configurations go in before the first Get, since resolving a
 * service is what builds it.
 */
#include "PracticeField.h"

#include "engine/scene/Scenes.h"
#include "units/combat/DeathService.h"
#include "units/combat/RegenerationService.h"
#include "units/combat/TeamsBattlesService.h"
#include "units/looks/UnitLooksService.h"

namespace Features {

PracticeField::PracticeField() {
  auto load = Scenes::Load("Practice");
  // Loading goes on only while frames run. At most 1000 frames of 0.02 s, 20 s of game time, keep
  // a scene that never finishes from hanging the test.
  for (int frame = 0; frame < 1000 && !load->IsDone(); frame++) Frame::Run(0.02);
  if (!load->IsDone()) throw std::runtime_error("the practice field does not open");

  auto units = LoadConfig<Units::UnitsService::UnitsConfig>("UnitsConfig");
  // A copy, so the skeleton's own entry stays as it is and the King's team gets an archer with the
  // same data.
  Units::UnitData archer = *std::ranges::find(units.Data, Text("SkeletonArcher"), &Units::UnitData::UnitType);
  archer.UnitType = "Archer";
  archer.TeamId = Teams::TeamId::King;
  units.Data.push_back(archer);
  _container.RegisterInstance(std::move(units));
  _container.RegisterInstance(LoadConfig<Network::Shared::Configs::Teams::TeamsConfig>("TeamsConfig"));
  _container.RegisterInstance(LoadConfig<Units::UnitsService::RuntimeStatsConfigs>("RuntimeStatsConfigs"));
  _container.RegisterInstance(LoadConfig<Units::UnitsService::StatsConfig>("StatsConfig"));
  // Services are built on first request, so these are requested here to be at work from the first
  // frame of a test.
  Get<Units::UnitLooksService>();
  Get<Player::RegenerationService>();
  Get<Death::DeathService>();
  Get<Teams::TeamsBattlesService>();
}

}  // namespace Features
