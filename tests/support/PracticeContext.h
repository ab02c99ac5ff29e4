#pragma once
#include "backend/IBackendService.h"
#include "core/container/Service.h"
#include "core/context/HubParameters.h"
#include "Fighters.h"
#include "items/ground/LootGenerationService.h"
#include "shared/data/Operations.h"
#include "shared/rules/mercenaries/MercenariesService.h"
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

/// Sends three mercenaries to the hero as soon as he has heard what the trainee has to say, and enemies, more of them
/// each time.
class PracticeFight {
public:
  using MercenariesService = Backend::Shared::Services::Mercenaries::MercenariesService;
  using ProfileMercenariesState = Backend::Shared::Data::UserProfile::Features::ProfileMercenariesState;

  PracticeFight(EngineWrappers::WorldUpdate& worldUpdate, Fighters& fighters, Dialogs::DialogsController& dialogs,
                Network::IBackendService& backend, MercenariesService& mercenaries, ProfileMercenariesState& profile)
      : _backend(backend), _mercenaries(mercenaries), _profile(profile) {
    worldUpdate.OnUpdate.Subscribe(_subscriptions, [&fighters] { fighters.Update(); });
    dialogs.DialogWithUnitComplete.Subscribe(_subscriptions, [this, &fighters](const Units::UnitId&) {
      if (fighters.Count() == 0) CallMercenaries();
      fighters.AddWanted("Imp Imp Imp");
    });
  }

private:
  /// The last one takes the place of him who was there from the beginning.
  void CallMercenaries() {
    _profile.SlotsCount = 3;
    for (auto [kind, slot] : {std::pair("footman", 1), {"brawler", 5}, {"poacher", 0}}) {
      Text id = _mercenaries.AddMercenary(kind, nullptr);
      _backend.ProcessSharedOperation(Backend::Shared::Operations::TakeItemOperation{"nothing"});  // flushes callbacks
      _backend.ProcessSharedOperation(Backend::Shared::Operations::AddMercenaryToTeamOperation{id, slot});
    }
  }

  Network::IBackendService& _backend;
  MercenariesService& _mercenaries;
  ProfileMercenariesState& _profile;
  Subscriptions _subscriptions;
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

/// The practice field with a player. It takes the place of the town, so that the game begins there, and the hero
/// respawns there.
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
    features.AddRecord(Core::MercenaryFormationParameters{.PartyChangeEnabled = true});
    features.Add<Units::UnitLooksService>();
    features.Add<World::NPCServiceStub, Player::INPCService>();
    features.Add<PracticeSpawnService, World::PlayerSpawnService>();
    features.Add<PracticeMap, Minimap::IMapService>();
    features.Add<TownPortal::ArenaTownPortalService, TownPortal::TownPortalService>();
    features.Add<Fighters>();
    features.Add<PracticeFight>();
    features.Add<Items::Generation::LootGenerationService>();
    RegisterDefaultFeatures(features);
  }
};

}  // namespace Wiring
