#pragma once
#include "units/combat/AttackController.h"

namespace Features::Death {

using Units::UnitId;

/// Turns a unit without health into a corpse, and a corpse whose life was switched on again into a unit.
class DeathService {
public:
  DeathService(Units::UnitsService& unitsService, Player::AttackController& attackController);

  /// The killer, the dead unit and the skill that did it. The killer is none when nobody saw the death, and may be gone
  /// otherwise. The unit is already a corpse.
  Event<UnitId, UnitId, Text> UnitDied;
  /// The unit stands again.
  Event<UnitId> UnitRespawned;

  /// In its final state the unit lies dead at once, as in a dungeon that was left and entered again.
  void KillUnit(const UnitId& attackerId, const UnitId& targetId, const Text& skillId, bool forceFinalState);

private:
  struct Life {
    Subscriptions Changes;
    Tasks Fade;  // of the colour between life and death
  };

  void OnUnitSpawned(const UnitId& unitId);
  void OnUnitDespawned(const UnitId& unitId) { _lives.erase(unitId); }
  void OnUnitDamaged(const UnitId& attackerId, const UnitId& targetId, float damage, const Text& skillId,
                     Player::DamageType type);
  void RestoreRevivedUnit(const UnitId& unitId);
  void KeepDown(const UnitId& unitId);
  void PlayDeath(const Units::UnitInstance& unit, bool forceFinalState);
  void FadeTo(const UnitId& unitId, const Color& color, bool atOnce);
  static Task<> AnimateColor(Handle<Units::UnitReferenceContainer> view, Color to);

  Units::UnitsService& _unitsService;
  std::unordered_map<UnitId, std::unique_ptr<Life>> _lives;
  Subscriptions _subscriptions;
};

}  // namespace Features::Death
