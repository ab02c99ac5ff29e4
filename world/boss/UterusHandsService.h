#pragma once
#include "units/combat/AttackController.h"
#include "units/hero/Party.h"
#include "units/sound/SoundService.h"
#include "world/boss/UterusHands.h"

namespace Features::Bosses {

/// Drives the hands that the boss sends out: they crawl over the ground and hold the first of the hero's party whom
/// they touch.
class UterusHandsService {
public:
  UterusHandsService(const Units::UnitsService& unitsService, const Player::Party& party,
                     Player::AttackController& attackController, Sounds::SoundService& soundService);

  /// Starts the hands crawling forward from their position. The damage is attributed to the owner.
  void AddHands(const Units::UnitId& ownerUnitId, UterusHands& hands, float holdTime, float speed, float damage);

private:
  // These coroutines run in the hands' own tasks, so they stop when the hands are destroyed.
  Task<> Crawl(UterusHands& hands, float speed);
  Task<> Hold(UterusHands& hands, Units::UnitId unitId, float seconds);
  static Task<> Vanish(UterusHands& hands);

  const Units::UnitsService& _unitsService;
  const Player::Party& _party;
  Player::AttackController& _attackController;
  Sounds::SoundService& _soundService;
  std::unordered_set<Units::UnitId> _heldUnits;
  Subscriptions _subscriptions;
};

}  // namespace Features::Bosses
