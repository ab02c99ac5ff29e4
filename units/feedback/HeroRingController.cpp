#include "units/feedback/HeroRingController.h"

#include "core/container/Service.h"
#include "engine/render/particles/ParticleSystem.h"
#include "engine/scene/Template.h"

namespace Features::Player {

HeroRingController::HeroRingController(const HeroUnitSelectionService& heroUnitSelectionService,
                                       const Core::ResourcesService& resourcesService) {
  auto hero = heroUnitSelectionService.Hero();
  const auto* ring = resourcesService.LoadResource<ParticleSystem>("Prefabs/Effects/HeroRing");
  if (hero && ring) Instantiate(*ring, hero->View.GetTransform());
}

}  // namespace Features::Player

template struct Core::Service<Features::Player::HeroRingController>;
