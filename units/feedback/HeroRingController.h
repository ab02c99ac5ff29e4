#pragma once
#include "core/frame/WorldUpdate.h"
#include "core/resources/ResourcesService.h"
#include "engine/render/particles/ParticleSystem.h"
#include "units/interaction/HeroUnitSelectionService.h"
#include "units/teams/TeamsService.h"

namespace Features::Player {

/// Lets the player find the hero in a crowd: the more enemies are around him, the clearer a ring shines at his feet.
class HeroRingController {
public:
  HeroRingController(EngineWrappers::WorldUpdate& worldUpdate, const HeroUnitSelectionService& heroUnitSelectionService,
                     const Teams::TeamsService& teamsService, const Core::ResourcesService& resourcesService);

private:
  void OnUpdate();

  const HeroUnitSelectionService& _heroUnitSelectionService;
  const Teams::TeamsService& _teamsService;
  Handle<ParticleSystem> _ring;
  Subscriptions _subscriptions;
};

}  // namespace Features::Player
