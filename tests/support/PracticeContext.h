#pragma once
#include "core/container/Service.h"
#include "Fighters.h"
#include "items/ground/LootGenerationService.h"
#include "units/dialogs/DialogsController.h"
#include "units/looks/UnitLooksService.h"
#include "wiring/contexts/DefaultFeatures.h"
#include "wiring/contexts/SceneContext.h"
#include "wiring/ProjectContext.h"
#include "world/map/IMapService.h"
#include "world/portals/TownPortalService.h"
#include "world/spawn/NPCServiceStub.h"
#include "world/spawn/PlayerSpawnService.h"

namespace Wiring {

using namespace Features;

/// Puts the hero onto the practice field, and somebody to talk to beside him.
class PracticeSpawnService : public World::PlayerSpawnService {
public:
  PracticeSpawnService(const PlayerConfig& playerConfig, Units::UnitsService& unitsService,
                       const Core::ResourcesService& resourcesService, Player::INPCService& npcService)
      : PlayerSpawnService(playerConfig, unitsService, resourcesService) {
    SpawnPlayer({-7.5f, 0, -1}, {0, 60, 0});
    unitsService.Spawn("trainee", "Trainee", {-10.8f, 0, 3.2f}, {0, 150, 0});
    npcService.AddNpc("trainee");
  }
};

/// The player sees the whole field.
class PracticeMap : public Minimap::IMapService {
public:
  const Engine::Bounds& Bounds() const override { return _bounds; }
  const Texture& Minimap() const override { return _none; }
  bool IsKnown() const override { return true; }

private:
  Engine::Bounds _bounds{Vector3(0), Vector3(20)};
  Texture _none;
};

/// Sends enemies as soon as the hero has heard what the trainee has to say, and more of them each time.
class PracticeFight {
public:
  PracticeFight(EngineWrappers::WorldUpdate& worldUpdate, Fighters& fighters, Dialogs::DialogsController& dialogs,
                const Player::HeroUnitSelectionService& heroes) {
    fighters.Join(heroes.SelectedHeroId());
    worldUpdate.OnUpdate.Subscribe(_subscriptions, [&fighters] { fighters.Think(); });
    dialogs.DialogWithUnitComplete.Subscribe(_subscriptions,
                                             [&fighters](const Units::UnitId&) { fighters.AddWanted("Imp Imp Imp"); });
  }

private:
  Subscriptions _subscriptions;
};

/// The practice field with a player. It takes the place of the town, so that the game begins there, and whoever falls
/// comes back to it.
class PracticeContext : public SceneContext {
public:
  PracticeContext(Core::Container& globalContainer, Core::ContextParameters parameters)
      : SceneContext("Practice", "", globalContainer, std::move(parameters)) {}

  static std::unique_ptr<Core::Context> Make(Core::ContextType type, Core::Container& globalContainer,
                                             Core::ContextParameters parameters) {
    if (type != Core::ContextType::Hub)
      return ProjectContext::MakeContext(type, globalContainer, std::move(parameters));
    return std::make_unique<PracticeContext>(globalContainer, std::move(parameters));
  }

private:
  void AddFeatures(FeatureList& features) override {
    features.Add<Units::UnitLooksService>();
    features.Add<World::NPCServiceStub, Player::INPCService>();
    features.Add<PracticeSpawnService, World::PlayerSpawnService>();
    features.Add<PracticeMap, Minimap::IMapService>();
    features.Add<TownPortal::ClosedTownPortalService, TownPortal::TownPortalService>();
    features.Add<Fighters>();
    features.Add<PracticeFight>();
    features.Add<Items::Generation::LootGenerationService>();
    AddDefaultFeatures(features);
  }
};

}  // namespace Wiring
