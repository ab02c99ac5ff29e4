#include "units/feedback/HeroRingController.h"

#include "core/container/Service.h"
#include "engine/scene/Template.h"

namespace Features::Player {

HeroRingController::HeroRingController(EngineWrappers::WorldUpdate& worldUpdate,
                                       const HeroUnitSelectionService& heroUnitSelectionService,
                                       const Teams::TeamsService& teamsService,
                                       const Core::ResourcesService& resourcesService)
    : _heroUnitSelectionService(heroUnitSelectionService), _teamsService(teamsService) {
  auto hero = heroUnitSelectionService.Hero();
  const auto* ring = resourcesService.LoadResource<ParticleSystem>("Prefabs/Effects/HeroRing");
  if (!hero || !ring) return;
  _ring = Instantiate(*ring, hero->View.GetTransform());
  worldUpdate.OnUpdate.Subscribe(_subscriptions, this, &HeroRingController::OnUpdate);
  OnUpdate();
}

void HeroRingController::OnUpdate() {
  constexpr float Reach = 8, Crowd = 5;
  auto hero = _heroUnitSelectionService.Hero();
  if (hero && _ring) _ring->StartColor.A = Clamp01(float(_teamsService.EnemiesWithin(*hero, Reach).size()) / Crowd);
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::HeroRingController>;
