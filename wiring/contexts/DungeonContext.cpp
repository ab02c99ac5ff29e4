/*
 * Opens a dungeon scene. LoadScene preloads the room templates of the chosen dungeon and loads the
 * scene; after that, BuildServices in the base class calls ForgetLastScene and then AddFeatures.
 * LoadScene and AddFeatures both ask ChooseDungeon, which works from the parameters and the
 * configs alone, so the preloaded rooms belong to the dungeon that the services see.
 */
#include "wiring/contexts/DungeonContext.h"

#include "analytics/DungeonAnalytics.h"
#include "backend/IBackendService.h"
#include "core/context/CurrentDungeonConfig.h"
#include "core/context/HubParameters.h"
#include "engine/assets/Assets.h"
#include "items/ground/LootGenerationService.h"
#include "quests/goals/ObjectiveTrackers.h"
#include "quests/scripts/QuestScriptsService.h"
#include "shared/data/configs/DungeonsConfigs.h"
#include "units/looks/UnitLooksService.h"
#include "wiring/contexts/DefaultFeatures.h"
#include "world/dungeon/DungeonChestsService.h"
#include "world/dungeon/DungeonEntranceController.h"
#include "world/dungeon/DungeonInfoService.h"
#include "world/dungeon/DungeonItemsSpawnService.h"
#include "world/dungeon/DungeonMapService.h"
#include "world/dungeon/DungeonPlayerSpawnService.h"
#include "world/dungeon/DungeonTownPortalService.h"
#include "world/spawn/NPCServiceStub.h"

namespace Wiring {

using namespace Features;
using Network::Shared::Configs::Generation::Dungeon::DungeonGenerationConfig;
using Network::Shared::Configs::Generation::Dungeon::DungeonGenerationConfigs;

Engine::Task<Core::LoadingScreen> DungeonContext::LoadScene() {
  const auto& all = GetContainer().Resolve<DungeonGenerationConfigs>().Data;
  auto dungeon = std::ranges::find(all, ChooseDungeon().Id, &DungeonGenerationConfig::Id);
  // An id that no config has leaves rooms null: the end iterator is not dereferenced, the preload
  // is skipped and the scene still loads.
  const auto* rooms =
      dungeon == all.end() ? nullptr : Engine::Assets::Load<Dungeon::DungeonTemplates>(dungeon->TemplatesPath.View());
  if (rooms) rooms->Prepare();  // preloads them while the scene loads
  return SceneContext::LoadScene();
}

void DungeonContext::ForgetLastScene() {
  // HubContext and UterusContext don't override this method, so opening them sends only the base
  // operation and not the portal one below.
  SceneContext::ForgetLastScene();
  GetContainer().Resolve<Network::IBackendService>().ProcessSharedOperation(
      Backend::Shared::Operations::TownPortalClosedOperation());
}

void DungeonContext::AddFeatures(FeatureList& features) {
  features.AddRecord(Core::MercenaryFormationParameters{.PartyChangeEnabled = false});
  // Registers the resolved choice, not the raw parameter: when no dungeon is named, services get
  // the id of the default one instead of an empty config.
  features.AddRecord(ChooseDungeon());

  features.Add<Units::UnitLooksService>();  // first, so that units are dressed as they spawn
  features.Add<Dungeon::DungeonGeneratorService>();
  // Adding this as World::PlayerSpawnService marks the list as having a hero. It must stay above
  // RegisterDefaultFeatures, or the hero services there would only be registered on demand.
  features.Add<Dungeon::DungeonPlayerSpawnService, World::PlayerSpawnService>();
  features.Add<Dungeon::DungeonEnemySpawnService>();
  features.Add<Dungeon::DungeonItemsSpawnService>();
  features.Add<Items::Generation::LootGenerationService>();
  features.Add<Dungeon::DungeonChestsService>();
  features.Add<Dungeon::DungeonMapService, Minimap::IMapService>();
  features.Add<Dungeon::DungeonMinimapRenderService>();
  features.Add<Dungeon::DungeonInfoService>();
  features.Add<Dungeon::DungeonEntranceController>();
  features.Add<Dungeon::DungeonTownPortalService, TownPortal::TownPortalService>();
  features.Add<World::NPCServiceStub, Player::INPCService>();
  features.AddRecord(Quests::DungeonQuestScripts());
  RegisterDefaultFeatures(features);

  features.Add<Analytics::DungeonAnalytics>();  // last: it reports the hero's state on entering
  features.Add<Quests::KillEnemiesObjectiveTracker>();
  features.Add<Quests::OpenChestObjectiveTracker>();
  features.Add<Quests::SummonMercenaryObjectiveTracker>();
  features.Add<Quests::UpgradeMercenaryObjectiveTracker>();
  features.Add<Quests::InteractionObjectiveTracker>();
  features.Add<Quests::TalkObjectiveTracker>();
  features.Add<Quests::CompleteDungeonObjectiveTracker>();
  features.Add<Quests::ReceiveDungeonItemObjectiveTracker>();
  features.Add<Quests::QuestScriptsService>();  // last: scripts need everything else in the scene
}

Core::CurrentDungeonConfig DungeonContext::ChooseDungeon() {
  auto dungeon = Parameters().Get<Core::CurrentDungeonConfig>();
  // A config equal to a default-constructed one means that no dungeon was named. A named one is
  // returned without a lookup, so callers must cope with an unknown id, as LoadScene does.
  if (dungeon != Core::CurrentDungeonConfig()) return dungeon;
  const auto& all = GetContainer().Resolve<DungeonGenerationConfigs>().Data;
  // The member pointer serves as the predicate, so this finds the first config with Default set.
  // If the second of three configs is flagged, its id is returned; if none is, the first one's.
  // The list must not be empty then, as front() needs an element.
  auto standard = std::ranges::find_if(all, &DungeonGenerationConfig::Default);
  return {.Id = (standard == all.end() ? all.front() : *standard).Id};
}

}  // namespace Wiring
