#pragma once
#include "units/interaction/CustomInteractablesService.h"
#include "units/sound/SoundService.h"

namespace Features::Portals {

/// Spawns portals, and calls a portal's callback when the hero uses it.
class PortalsService {
public:
  PortalsService(Player::CustomInteractablesService& customInteractablesService, Sounds::SoundService& soundService);

  /// Spawns a portal that can be used once. A type that is not in the configuration is logged and skipped.
  void SpawnPortal(const Text& portalType, Vector3 position, Quaternion rotation, std::function<void()> interacted);

private:
  void Use(const Text& id);

  Player::CustomInteractablesService& _customInteractablesService;
  Sounds::SoundService& _soundService;
  std::unordered_map<Text, std::function<void()>> _portals;  // callbacks by portal id
  Subscriptions _subscriptions;
};

}  // namespace Features::Portals
