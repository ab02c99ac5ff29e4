#pragma once
#include "units/interaction/CustomInteractablesService.h"
#include "units/sound/SoundService.h"

namespace Features::Portals {

/// Puts up portals, and does what each is there for when the hero steps through it.
class PortalsService {
public:
  PortalsService(Player::CustomInteractablesService& customInteractablesService, Sounds::SoundService& soundService);

  /// A portal of a type that the configuration describes; one that it does not know is left out, with a line in the
  /// log. It can be used once.
  void SpawnPortal(const Text& portalType, Vector3 position, Quaternion rotation, std::function<void()> interacted);

private:
  void Use(const Text& id);

  Player::CustomInteractablesService& _customInteractablesService;
  Sounds::SoundService& _soundService;
  std::unordered_map<Text, std::function<void()>> _portals;  // by id, what follows when somebody uses it
  Subscriptions _subscriptions;
};

}  // namespace Features::Portals
