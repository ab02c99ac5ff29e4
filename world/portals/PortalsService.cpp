#include "world/portals/PortalsService.h"

#include "core/container/Service.h"
#include "engine/base/Random.h"
#include "engine/scene/PartField.h"
#include "ui/sound/InterfaceSounds.h"
#include "world/portals/PortalView.h"

namespace Features::Portals {

namespace {

constexpr const char* PortalSound = "Sounds/Portal";

}  // namespace

PortalsService::PortalsService(Player::CustomInteractablesService& customInteractablesService,
                               Sounds::SoundService& soundService)
    : _customInteractablesService(customInteractablesService), _soundService(soundService) {
  customInteractablesService.Interacted.Subscribe(_subscriptions, [this](const Text& id, const Text&) { Use(id); });
}

void PortalsService::SpawnPortal(const Text& portalType, Vector3 position, Quaternion rotation,
                                 std::function<void()> interacted) {
  Text id = Random::Guid();
  _customInteractablesService.Add(id, portalType, position, rotation);
  if (!_customInteractablesService.Find(id)) return;
  _soundService.PlaySound(PortalSound, position);
  _portals.emplace(id, std::move(interacted));
}

void PortalsService::Use(const Text& id) {
  auto portal = _portals.extract(id);
  if (!portal) return;                      // something else, such as a chest
  Sounds::PlayInterfaceSound(PortalSound);  // an interface sound survives the scene change
  // The callback usually ends the scene, and this service with it.
  _customInteractablesService.Remove(id);
  if (portal.mapped()) portal.mapped()();
}

}  // namespace Features::Portals

DESCRIBE(Features::TownPortal::PortalView)
template struct Core::Service<Features::Portals::PortalsService>;
