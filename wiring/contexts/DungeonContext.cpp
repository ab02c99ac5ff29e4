#include "wiring/contexts/DungeonContext.h"

#include "backend/IBackendService.h"
#include "core/context/CurrentDungeonConfig.h"
#include "core/context/HubParameters.h"
#include "shared/data/configs/DungeonsConfigs.h"
#include "units/looks/UnitLooksService.h"
#include "wiring/contexts/DefaultFeatures.h"

namespace Wiring {

using namespace Network::Shared::Configs::Generation::Dungeon;

void DungeonContext::AddFeatures(FeatureList& features) {
  GetContainer().Resolve<Network::IBackendService>().ProcessSharedOperation(
      Backend::Shared::Operations::TownPortalClosedOperation());
  features.AddRecord(Core::MercenaryFormationParameters{.PartyChangeEnabled = false});
  features.AddRecord(ChooseDungeon());
  features.Add<Features::Units::UnitLooksService>();  // everybody comes dressed
  AddDefaultFeatures(features);
}

Core::CurrentDungeonConfig DungeonContext::ChooseDungeon() {
  auto dungeon = Parameters().Get<Core::CurrentDungeonConfig>();
  if (dungeon != Core::CurrentDungeonConfig()) return dungeon;
  const auto& all = GetContainer().Resolve<DungeonGenerationConfigs>().Data;
  auto standard = std::ranges::find_if(all, &DungeonGenerationConfig::Default);
  return {.Id = (standard == all.end() ? all.front() : *standard).Id};
}

}  // namespace Wiring
