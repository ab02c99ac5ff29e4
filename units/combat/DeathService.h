#pragma once
#include "units/combat/AttackController.h"

namespace Features::Death {

using Player::Kill;
using Units::UnitId;

/// How a unit becomes a corpse: it falls, or lies there at once, as in a dungeon that was left and entered again.
enum class Corpse { Falls, Lies };

/// Turns a unit without health into a corpse, and revives a corpse whose Alive flag is set again.
class DeathService {
public:
  DeathService(Units::UnitsService& unitsService, Player::AttackController& attackController);

  /// The unit is already a corpse, and its killer may be gone.
  Event<Kill> UnitDied;
  /// The unit was revived.
  Event<UnitId> UnitRespawned;

  void KillUnit(Kill kill, Corpse corpse = Corpse::Falls);

private:
  struct Life {
    Subscriptions Changes;
    Tasks Fade;  // of the colour between life and death
  };

  void OnUnitSpawned(const UnitId& unitId);
  void OnUnitDespawned(const UnitId& unitId) { _lives.erase(unitId); }
  void OnUnitDamaged(const Player::Wound& wound);
  void RestoreRevivedUnit(const UnitId& unitId);
  void KeepDown(const UnitId& unitId);
  void PlayDeath(const Units::UnitInstance& unit, Corpse corpse);
  void FadeTo(const UnitId& unitId, const Color& color, bool atOnce);
  static Task<> AnimateColor(Handle<Units::UnitReferenceContainer> view, Color to);

  Units::UnitsService& _unitsService;
  std::unordered_map<UnitId, std::unique_ptr<Life>> _lives;
  Subscriptions _subscriptions;
};

}  // namespace Features::Death
