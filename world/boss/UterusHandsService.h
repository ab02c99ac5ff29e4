#pragma once
#include "core/frame/WorldUpdate.h"
#include "units/combat/AttackController.h"
#include "units/hero/Party.h"
#include "world/boss/UterusHands.h"

namespace Features::Bosses {

/// Drives the hands that the boss sends out: they crawl over the ground and hold the first of the hero's party whom
/// they touch.
class UterusHandsService {
public:
  UterusHandsService(EngineWrappers::WorldUpdate& worldUpdate, Units::UnitsService& unitsService,
                     const Player::Party& party, Player::AttackController& attackController);

  /// Lets hands crawl from where they stand, in the direction that they look. Damage and hold are the owner's doing.
  void AddHands(const Units::UnitId& ownerUnitId, UterusHands& hands, float holdTime, float speed, float damage);

private:
  Units::UnitsService& _unitsService;
  const Player::Party& _party;
  Player::AttackController& _attackController;
  Subscriptions _subscriptions;
};

}  // namespace Features::Bosses
